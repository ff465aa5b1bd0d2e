/*
 * Puts a legend of six counts beside the attendance donut. Both take their numbers from the same
 * attendance object in the store, so they change together, and the colours here have to match
 * those in the donut for the legend to explain it.
 */
import { StyleSheet, View } from 'react-native';

import { useThemeColors } from '@/components/theme';
import { useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { AttendanceDonut } from './AttendanceDonut';
import { ChartLegend } from './ChartLegend';

/** Who is missing and how the day runs. */
export function AttendanceCard() {
  const { Dashboard } = useScreenTexts();
  const { colors } = useThemeColors();
  // Counts may be left out: the donut takes a missing one as 0, and the legend writes 0 for it.
  const attendance = useAppSelector(({ MSSDashboardReducer }) => MSSDashboardReducer.attendance);
  return (
    <View style={styles.row}>
      <ChartLegend
        style={styles.legend}
        data={[
          { label: Dashboard.lbl_NoStart, value: attendance.noStart, color: Color.red },
          { label: Dashboard.lbl_NonRostered, value: attendance.nonRostered, color: colors.ORANGE },
          { label: Dashboard.lbl_LateStart, value: attendance.lateStart, color: colors.ACCENT },
          { label: Dashboard.lbl_Rostered, value: attendance.totalRostered, color: colors.DARK_ACCENT },
          { label: Dashboard.lbl_Working, value: attendance.working, color: colors.GREEN },
          { label: Dashboard.lbl_Finished, value: attendance.totalFinished, color: Color.lightGrey },
        ]}
      />
      <AttendanceDonut {...attendance} />
    </View>
  );
}

/**
 * The legend asks for 120 and grows into what is left, while the donut is 200 across, so the two
 * part once the row is narrower than 320 and the gap.
 */
const styles = StyleSheet.create({
  // On a narrow phone the chart comes below.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.size1x,
  },
  legend: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
});
