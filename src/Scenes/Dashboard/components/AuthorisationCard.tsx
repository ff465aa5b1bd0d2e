/*
 * Shows the timesheet counts of the store in one of two forms, chosen by isOldKwDashboard. The old
 * form takes a single record and sets a legend of three lines beside a donut. The new one turns
 * each record into a column of bubbles and puts a legend with the sums of all records below.
 */
import { StyleSheet, View } from 'react-native';

import { useThemeColors } from '@/components/theme';
import { useAppSelector } from '@/core/hooks';
import type { DashboardAuthorisation } from '@/core/state/mssDashboard';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { AuthorisationChart, type AuthorisationBubble } from './AuthorisationChart';
import { ChartLegend } from './ChartLegend';

/**
 * Stands in when the list has no first entry, so the donut and its legend still get numbers.
 */
const nothing: DashboardAuthorisation = { noShows: 0, unauthorised: 0, authorised: 0 };

/** The timesheets that wait for the manager. */
export function AuthorisationCard() {
  const { Dashboard } = useScreenTexts();
  const { colors } = useThemeColors();
  const { ORANGE, GREEN } = colors;
  const { authorisation, isOldKwDashboard } = useAppSelector((state) => state.MSSDashboardReducer);

  // Both forms start their legend with these two lines; the old one adds the authorised count.
  const getLegend = ({ noShows, unauthorised }: Pick<DashboardAuthorisation, 'noShows' | 'unauthorised'>) => [
    { label: Dashboard.lbl_NoShow, value: noShows, color: Color.red },
    { label: Dashboard.lbl_Unauthorised, value: unauthorised, color: ORANGE },
  ];

  if (isOldKwDashboard) {
    // The old form reads the first entry alone; nothing is summed here.
    const counts = authorisation[0] ?? nothing;
    const authorised = { label: Dashboard.lbl_Authorised, value: counts.authorised, color: GREEN };
    return (
      <View style={styles.row}>
        <ChartLegend style={styles.legend} data={[...getLegend(counts), authorised]} />
        <AuthorisationChart.Old {...counts} />
      </View>
    );
  }

  // Adds up one count over the records: no-shows of 2 and 0 give 2, and an empty list gives 0.
  const sum = (name: keyof DashboardAuthorisation) =>
    authorisation.reduce((total, counts) => total + counts[name], 0);
  // With 0 unauthorised and 4 authorised a column is just the dot; with 2 no-shows and 3
  // unauthorised it is two bubbles. A record of zeros gives two entries that the chart filters
  // out, yet the column keeps its place.
  const toColumn = ({ noShows, unauthorised, authorised }: DashboardAuthorisation): AuthorisationBubble[] =>
    unauthorised === 0 && authorised > 0
      ? [{ color: GREEN, isAllAvailable: true }]
      : [
          { value: noShows, color: Color.red },
          { value: unauthorised, color: ORANGE },
        ];
  return (
    <View style={styles.column}>
      <AuthorisationChart.New items={authorisation.map(toColumn)} />
      <ChartLegend data={getLegend({ noShows: sum('noShows'), unauthorised: sum('unauthorised') })} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.size1x },
  legend: { flex: 1 },
  column: { gap: Space.size2x },
});
