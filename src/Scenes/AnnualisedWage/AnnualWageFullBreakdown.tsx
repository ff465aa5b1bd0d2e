/*
 * Shows one breakdown entry in full: its period, its two totals, and then a row for each day with
 * that day's timesheets. It reads everything from the route data and neither loads nor changes
 * anything.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { AnnualWageBreakdownEntry } from '@/core/state/annualisedWage';
import { Color, Space } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';

import { AnnualWageDayRow } from './components/AnnualWageDayRow';
import { AnnualWageHours } from './components/AnnualWageHours';
import { AnnualWageRow } from './components/AnnualWageRow';

/** The timesheets of one part of the period, day by day. */
export function AnnualWageFullBreakdown({ route }: ScreenProps<AnnualWageBreakdownEntry>) {
  // The route must be pushed with an entry, or this line throws. The days keep the order in which
  // the reducer added them, since labels such as '29 FEB' are not integer keys, which JavaScript
  // would move to the front.
  const { period, workHours, leaveHours, timesheets } = route.data!;
  return (
    <ScrollView testID="root" style={styles.page} contentContainerStyle={styles.content}>
      <AnnualWageRow isBold value={period} />
      <AnnualWageHours workHours={workHours} leaveHours={leaveHours} />
      <View style={styles.days}>
        {Object.entries(timesheets).map(([day, ofDay]) => (
          <AnnualWageDayRow key={day} date={day} timesheets={ofDay} />
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { padding: Space.size3x },
  days: { marginTop: 25 },
});
