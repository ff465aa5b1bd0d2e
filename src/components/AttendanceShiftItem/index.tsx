/*
 * Draws one shift as a row that can be pressed, with the employee, the status and three ranges of
 * time. The rules lie in the attendance helpers: canOpenShift decides whether the row reacts, and
 * isShiftLate supplies the second argument of onPress. Rostered, actual and adjusted times go
 * through the same local range function and then to TimeLine, so they share one pattern.
 */
import { memo } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { AttendanceStatusBadge } from '@/components/AttendanceStatusBadge';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { ForwardArrow } from '@/components/ForwardArrow';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { canOpenShift, isShiftLate } from '@/core/attendance/shifts';
import { DateTimeHelper, type DateValue } from '@/core/dates';
import { StringExt } from '@/core/helpers/StringExt';
import type { AttendanceShift } from '@/core/state/attendance';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface AttendanceShiftItemProps {
  /**
   * The component is wrapped in memo and props are compared by reference, so a shift that is
   * changed in place doesn't redraw its row. Pass a new object instead.
   */
  shift: AttendanceShift;
  /** Pattern for times of day. */
  timeFormat?: string;
  /**
   * isLate is worked out when the row is pressed, not when it is drawn. Pass a stable function:
   * one created anew at each render of the list would make memo useless.
   */
  onPress?: (shift: AttendanceShift, isLate: boolean) => void;
}

/** A shift in the manager's lists: who, how it stands, and its times. */
export const AttendanceShiftItem = memo(function AttendanceShiftItem({
  shift,
  timeFormat = DateTimeHelper.timeFormat,
  onPress,
}: AttendanceShiftItemProps) {
  const { TimesheetEditor } = useScreenTexts();
  // One answer drives the press, the disabled state for screen readers and the arrow, so these
  // three can't disagree.
  const canOpen = canOpenShift(shift);
  const range = (start: DateValue, end: DateValue) => DateTimeHelper.formatRange(start, end, timeFormat);
  // For a shift that can't be opened the arrow turns transparent instead of being left out. It
  // keeps its space that way, and the text is equally wide in every row. The employee code is
  // nested in the text of the name so that it flows on behind it.
  return (
    <Touchable
      testID="attendance-shift"
      disabled={!canOpen}
      accessibilityState={{ disabled: !canOpen }}
      onPress={() => onPress?.(shift, isShiftLate(shift))}
      style={styles.row}
    >
      <EmployeeAvatar employee={shift} />
      <View style={styles.body}>
        <View style={styles.title}>
          <Text testID="attendance-employee-title" isBold style={styles.name}>
            {shift.EmployeeName}{' '}
            <Text variant="caption" color={Color.darkGrey} style={unbroken}>
              {StringExt.withDetail('', shift.EmployeeCode)}
            </Text>
          </Text>
          <AttendanceStatusBadge status={shift.Status} />
        </View>
        <Text variant="small" color={Color.darkGrey} numberOfLines={1} style={styles.role}>
          {shift.Role}
        </Text>
        <TimeLine label={TimesheetEditor.lbl_RosteredTime} value={range(shift.DTRStart, shift.DTREnd)} />
        <TimeLine label={TimesheetEditor.lbl_ActualTime} value={range(shift.DTStart, shift.DTEnd)} />
        <TimeLine label={TimesheetEditor.lbl_AdjustedTime} value={range(shift.DTAStart, shift.DTAEnd)} />
      </View>
      <ForwardArrow imageStyle={canOpen ? styles.arrow : styles.noArrow} />
    </Touchable>
  );
});

/**
 * Label and value are separate texts, which lets the line wrap between the two.
 */
const TimeLine = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.time}>
    <Text variant="small" color={Color.darkGrey}>
      {label}
    </Text>
    <Text variant="small" style={styles.value}>
      {value}
    </Text>
  </View>
);

/** Browsers, unlike phones, break a line after the hyphen of a code. */
const unbroken = Platform.select({ web: { whiteSpace: 'nowrap' } as object });

/**
 * The automatic left margin of value pushes the times to the right edge, whether they stand beside
 * their label or have wrapped below it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    gap: Space.size1_5x,
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1_5x,
  },
  body: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'flex-start', gap: Space.size1x },
  name: { flex: 1 },
  role: { marginBottom: Space.size0_5x },
  // On a narrow phone the times go below their label.
  time: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.size1x },
  value: { marginLeft: 'auto' },
  arrow: { opacity: 0.7 },
  noArrow: { opacity: 0 },
});
