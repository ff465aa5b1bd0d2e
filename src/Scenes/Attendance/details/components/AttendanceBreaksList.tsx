/*
 * Lists the breaks that were taken during a shift, each under a numbered heading with its
 * rostered, actual and adjusted times. Ranges go through DateTimeHelper with the pattern given in
 * the props, durations through formatBreak, and DetailRows draws the resulting rows.
 */
import { StyleSheet, View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { DATE_STUB, DateTimeHelper } from '@/core/dates';
import type { AttendanceBreak, AttendanceShiftDetails } from '@/core/state/attendance';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { DotLabel } from '../../components/departments';
import { DetailRows } from './DetailRows';

/** "2:05" for two hours and five minutes; it counts the hours of a day. */
export function formatBreak(seconds: number | null | undefined): string {
  // Only a missing duration gets the stub. A break of 0 seconds is a real value and comes out as
  // "0:00".
  if (seconds === null || seconds === undefined) {
    return DATE_STUB;
  }
  // Leftover seconds are dropped, not rounded: 90 seconds are 1 minute and give "0:01", while 7500
  // are 125 minutes and give "2:05". The hours start again at 24, so 86400 seconds read "0:00".
  const minutes = Math.floor(seconds / 60);
  return `${Math.floor(minutes / 60) % 24}:${String(minutes % 60).padStart(2, '0')}`;
}

interface AttendanceBreaksListProps extends Pick<AttendanceShiftDetails, 'DTRBreakStart' | 'DTRBreakEnd'> {
  /** Pattern for times of day. */
  formatTime: string;
  /**
   * The breaks as taken. The planned times come from the shift instead, so each entry shows the
   * same rostered range.
   */
  breaks: AttendanceBreak[];
}

/**
 * An empty list still gets its title, with a count of 0.
 */
export function AttendanceBreaksList({
  formatTime,
  breaks,
  DTRBreakStart,
  DTRBreakEnd,
}: AttendanceBreaksListProps) {
  const { AppCommon, TimesheetEditor } = useScreenTexts();
  return (
    <View>
      <SectionTitle text={`${AppCommon.str_Breaks} (${breaks.length})`} />
      {breaks.map((entry, position) => (
        <View key={position}>
          <DotLabel text={`${AppCommon.str_Break} ${position + 1}`} style={styles.heading} />
          <DetailRows
            data={[
              {
                title: TimesheetEditor.lbl_RosteredTime,
                value: DateTimeHelper.formatRange(DTRBreakStart, DTRBreakEnd, formatTime),
              },
              {
                title: TimesheetEditor.lbl_ActualTime,
                value: DateTimeHelper.formatRange(entry.BreakStart, entry.BreakEnd, formatTime),
              },
              {
                title: TimesheetEditor.lbl_ActualDuration,
                value: formatBreak(entry.ActualDurationSeconds),
              },
              {
                title: TimesheetEditor.lbl_AdjustedTime,
                value: DateTimeHelper.formatRange(entry.DTABreakStart, entry.DTABreakEnd, formatTime),
              },
              {
                title: TimesheetEditor.lbl_AdjustedDuration,
                value: formatBreak(entry.AdjustedDurationSeconds),
              },
            ]}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    justifyContent: 'center',
    minHeight: 28,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.border,
  },
});
