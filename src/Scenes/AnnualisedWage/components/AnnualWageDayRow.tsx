/*
 * Puts the label of a day at the left and that day's timesheets in a column beside it.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import type { AnnualWageTimesheetEntry } from '@/core/state/annualisedWage';

import { AnnualWageTimesheetRow } from './AnnualWageTimesheetRow';

interface AnnualWageDayRowProps {
  /**
   * A finished label such as '29 FEB', the key of its group in the reducer; it is printed as it is
   * and not parsed.
   */
  date: string;
  timesheets: AnnualWageTimesheetEntry[];
}

export const AnnualWageDayRow = ({ date, timesheets }: AnnualWageDayRowProps) => (
  <View testID="root" style={styles.day}>
    <Text variant="small" isBold>{`${date}: `}</Text>
    <View style={styles.timesheets}>
      {timesheets.map((timesheet, index) => (
        <AnnualWageTimesheetRow key={index} {...timesheet} />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  day: { flexDirection: 'row' },
  timesheets: { flex: 1 },
});
