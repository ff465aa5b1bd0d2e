/*
 * Shows one timesheet: its times and shift type on the first line, then its place, then a line for
 * each break. The reducer has already turned times and place into text, so only the break label
 * and the colours are added here.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import type { AnnualWageTimesheetEntry } from '@/core/state/annualisedWage';
import { useScreenTexts } from '@/localisation/l';

/** The service's mark for a shift type of a kind of its own, such as leave. */
const SPECIAL = 1;

/**
 * An empty period, as for a whole day of leave, drops the bar with it, so the type starts the
 * line. A status of 1 takes the accent colour, any other the green.
 */
export function AnnualWageTimesheetRow({ period, type, status, LDR, breaks }: AnnualWageTimesheetEntry) {
  const { colors } = useThemeColors();
  const { AnnualWage } = useScreenTexts();
  return (
    <View testID="root" style={styles.timesheet}>
      <View style={styles.header}>
        {period !== '' && <Text variant="small" isBold>{`${period}  |  `}</Text>}
        <Text variant="small" color={status === SPECIAL ? colors.ACCENT : colors.GREEN} style={styles.type}>
          {type}
        </Text>
      </View>
      <Text variant="small">{LDR}</Text>
      {breaks.map((range, index) => (
        <Text key={index} testID="break" variant="small">
          {`${AnnualWage.lbl_Break}: ${range}`}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  timesheet: { marginBottom: 25 },
  header: { flexDirection: 'row' },
  type: { flex: 1 },
});
