/*
 * Draws one employee in the list of people who can be offered a shift. The row holds no state: the
 * list tells it whether it is selected, and a press hands the employee back. A pill shows the
 * availability and another the employment type if there is one, and the hours follow below as far
 * as they are known.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/Checkbox';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { StatusPill } from '@/components/StatusPill';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { EmployeeAvailability } from '@/core/codes';
import { NumberExt } from '@/core/helpers/NumberExt';
import { StringExt } from '@/core/helpers/StringExt';
import type { AvailableEmployee } from '@/core/state/attendance';
import { Color, Space } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

interface AvailableEmployeeRowProps {
  employee: AvailableEmployee;
  isSelected: boolean;
  /**
   * Receives the employee, so one handler can serve every row.
   */
  onPress: (employee: AvailableEmployee) => void;
}

/** Somebody to whom the shift can be offered: how free they are then, and how much they work already. */
export const AvailableEmployeeRow = memo(function AvailableEmployeeRow({
  employee,
  isSelected,
  onPress,
}: AvailableEmployeeRowProps) {
  const { EmployeeName, EmployeeCode, EmploymentType } = employee;
  // The whole row acts as the checkbox, for touch as well as for screen readers. The Checkbox
  // inside only shows the state and gets no handler of its own.
  return (
    <Touchable
      testID="employee-info"
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isSelected }}
      onPress={() => onPress(employee)}
      style={styles.row}
    >
      <View style={styles.top}>
        <Checkbox isChecked={isSelected} />
        <EmployeeAvatar employee={employee} />
        <View style={styles.name}>
          <Text testID="employee-name" isBold color={Color.darkGrey}>
            {EmployeeName}
          </Text>
          <Text testID="employee-code" variant="caption" isBold color={Color.darkGrey}>
            {StringExt.withDetail('', EmployeeCode)}
          </Text>
        </View>
        <View style={styles.pills}>
          <AvailabilityPill status={employee.Status} />
          {EmploymentType ? (
            <StatusPill
              text={EmploymentType}
              textColor={Color.grey}
              backgroundColor={Color.white}
              borderColor={Color.grey}
            />
          ) : null}
        </View>
      </View>
      <Hours employee={employee} />
    </Touchable>
  );
});

/**
 * Kept apart from the row so that the texts and theme colours are looked up where they are needed.
 */
function AvailabilityPill({ status }: { status: EmployeeAvailability }) {
  const { Attendance } = useScreenTexts();
  const { colors } = useThemeColors();
  // Built on each render, because the texts and two of the colours come from hooks. A status
  // without an entry here falls through to the grey look below, so a new one needs an entry to get
  // its own text.
  const looks = {
    [EmployeeAvailability.available]: {
      text: Attendance.str_Available,
      backgroundColor: colors.GREEN,
      textColor: Color.white,
    },
    [EmployeeAvailability.unavailable]: {
      text: Attendance.str_Unavailable,
      backgroundColor: Color.red,
      textColor: Color.white,
    },
    [EmployeeAvailability.partial]: {
      text: Attendance.str_Partial,
      backgroundColor: colors.ORANGE,
      textColor: Color.black,
    },
  };
  // Services newer than the app may know more.
  const look = looks[status] ?? {
    text: Attendance.str_Unknown,
    backgroundColor: Color.lightGrey,
    textColor: Color.black,
  };
  return <StatusPill testID="availability-status" {...look} />;
}

/**
 * Shows up to three lines of hours and nothing at all if none of the figures is a number.
 */
function Hours({ employee }: { employee: AvailableEmployee }) {
  const { Attendance } = useScreenTexts();
  const { PeriodHours, MaxHours, MinHours } = employee;
  // Tests the type and not the truth of the value, because 0 has to keep its line. With 12.5 hours
  // this period, a maximum of 0 and no minimum, two lines remain: the first with its hours, the
  // second with a dash. The cast is needed as the type of `hours` isn't narrowed by this filter.
  const lines = [
    { label: Attendance.lbl_ThisPeriod, hours: PeriodHours },
    { label: Attendance.lbl_MaxHours, hours: MaxHours },
    { label: Attendance.lbl_MinHours, hours: MinHours },
  ].filter(({ hours }) => typeof hours === 'number') as { label: string; hours: number }[];
  // Returning null instead of an empty View also avoids the gap that the row would put above it.
  return lines.length > 0 ? (
    <View style={styles.lines}>
      {lines.map(({ label, hours }) => (
        <View key={label} style={styles.line}>
          <Text variant="small" color={Color.grey} style={styles.label}>
            {label}
          </Text>
          <Text variant="small" style={styles.hours}>
            {hours > 0 ? fill(Attendance.str_Hours, NumberExt.trimDecimal(hours, 2)) : '-'}
          </Text>
        </View>
      ))}
    </View>
  ) : null;
}

/**
 * In a line of hours the label and the figure share the width as 1 to 1.5, so the figures begin at
 * 40% in each line and stand below one another.
 */
const styles = StyleSheet.create({
  row: { gap: Space.size1_5x, padding: Space.size2x },
  top: { flexDirection: 'row', alignItems: 'center', gap: Space.size1_5x },
  name: { flex: 1 },
  pills: { alignItems: 'flex-end', gap: Space.size0_5x },
  lines: { gap: Space.size0_5x },
  line: { flexDirection: 'row' },
  label: { flex: 1 },
  hours: { flex: 1.5 },
});
