import { StyleSheet, View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { DATE_STUB, DateTimeHelper } from '@/core/dates';
import type { AttendanceBreak, AttendanceShiftDetails } from '@/core/state/attendance';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { DetailRows } from './DetailRows';

/** "2:05" for two hours and five minutes; it counts the hours of a day. */
export function formatBreak(seconds: number | null | undefined): string {
  if (seconds === null || seconds === undefined) {
    return DATE_STUB;
  }
  const minutes = Math.floor(seconds / 60);
  return `${Math.floor(minutes / 60) % 24}:${String(minutes % 60).padStart(2, '0')}`;
}

interface AttendanceBreaksListProps extends Pick<AttendanceShiftDetails, 'DTRBreakStart' | 'DTRBreakEnd'> {
  /** Pattern for times of day. */
  formatTime: string;
  breaks: AttendanceBreak[];
}

export function AttendanceBreaksList({
  formatTime,
  breaks,
  DTRBreakStart,
  DTRBreakEnd,
}: AttendanceBreaksListProps) {
  const { AppCommon, TimesheetEditor } = useScreenTexts();
  const { colors } = useThemeColors();
  return (
    <View>
      <SectionTitle text={`${AppCommon.str_Breaks} (${breaks.length})`} />
      {breaks.map((entry, position) => (
        <View key={position}>
          <View style={styles.heading}>
            <View style={[styles.dot, { backgroundColor: colors.ORANGE }]} />
            <Text isBold>{`${AppCommon.str_Break} ${position + 1}`}</Text>
          </View>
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
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.size1x,
    minHeight: 28,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.border,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
