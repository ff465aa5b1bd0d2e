/*
 * Turns the counts of each attendance section into a donut. Each chart gives `DonutChart` two sets
 * of sections, first the parts and then the whole, and puts the section's own count in the middle.
 * The charts keep no state and are memoised, so they are drawn again when a count or the theme
 * changes.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import type { DashboardAttendance } from '@/core/state/mssDashboard';
import { Color, Radius } from '@/core/theme';

import { DonutChart } from '../charts/DonutChart';
import { DonutChartInnerContent } from '../charts/DonutChartInnerContent';

/**
 * Each count may be left out: the defaults make 0 of `undefined`, though not of `null`.
 */
type Counts<K extends keyof DashboardAttendance> = Partial<Pick<DashboardAttendance, K>>;

const radius = DonutChart.DEFAULT_ARC_RADIUS;
/**
 * Both kinds of arc share the radius and differ in width alone: narrow for the whole, wide for the
 * parts that should stand out.
 */
const narrow = { radius, width: DonutChart.DEFAULT_ARC_WIDTH };
/**
 * The diameter in `SectionButtons` reckons with this doubled width, so a wider arc here needs a
 * larger frame there.
 */
const wide = { radius, width: 2 * DonutChart.DEFAULT_ARC_WIDTH };

/** Who is missing of all who are planned. */
export const NoStartSummaryChart = memo(function NoStartSummaryChart({
  totalRostered = 0,
  noStart = 0,
}: Counts<'totalRostered' | 'noStart'>) {
  // With 20 planned and 5 missing the first set holds 5 in red and 15 transparent. The transparent
  // rest brings the sum to 20, so that red stands for a quarter and not for everything. This
  // relies on `noStart` being a part of `totalRostered`. Nobody missing isn't yet empty: that
  // takes nobody planned as well.
  const { colors } = useThemeColors();
  return (
    <DonutChart
      isEmpty={noStart === 0 && totalRostered === 0}
      data={[
        {
          sections: [
            { ...wide, value: noStart, color: Color.red },
            { ...narrow, value: totalRostered - noStart, color: Color.transparent },
          ],
        },
        {
          max: totalRostered,
          sections: [{ ...narrow, value: totalRostered, color: colors.DARK_ACCENT }],
        },
      ]}
    >
      <DonutChartInnerContent data={[{ value: noStart, color: Color.red }]} />
    </DonutChart>
  );
});

export const NonRosteredSummaryChart = memo(function NonRosteredSummaryChart({
  nonRostered = 0,
  workingNonRostered = 0,
  finishedNonRostered = 0,
}: Counts<'nonRostered' | 'workingNonRostered' | 'finishedNonRostered'>) {
  // Green is for those still working and grey for those who have finished. With 4 and 2 of them
  // the parts make up the whole of 6, which is also the number in the middle.
  const { colors } = useThemeColors();
  return (
    <DonutChart
      isEmpty={nonRostered === 0}
      data={[
        {
          sections: [
            { ...wide, value: workingNonRostered, color: colors.GREEN },
            { ...wide, value: finishedNonRostered, color: Color.lightGrey },
          ],
        },
        { max: nonRostered, sections: [{ ...narrow, value: nonRostered, color: colors.ORANGE }] },
      ]}
    >
      {/* As a ground: letters in this colour can't be read on white. */}
      <View style={[styles.ground, { backgroundColor: colors.ORANGE }]}>
        <Text isBold style={styles.value}>
          {nonRostered}
        </Text>
      </View>
    </DonutChart>
  );
});

export const LateStartSummaryChart = memo(function LateStartSummaryChart({
  lateStart = 0,
  workingLateStart = 0,
  finishedLateStart = 0,
}: Counts<'lateStart' | 'workingLateStart' | 'finishedLateStart'>) {
  // Split like the chart above, but the count can stand as coloured letters, without a ground.
  // Whether it is empty depends on `lateStart` alone, not on the two parts.
  const { colors } = useThemeColors();
  return (
    <DonutChart
      isEmpty={lateStart === 0}
      data={[
        {
          sections: [
            { ...wide, value: workingLateStart, color: colors.GREEN },
            { ...wide, value: finishedLateStart, color: Color.lightGrey },
          ],
        },
        { sections: [{ ...narrow, value: lateStart, color: colors.ACCENT }] },
      ]}
    >
      <DonutChartInnerContent data={[{ value: lateStart, color: colors.ACCENT }]} />
    </DonutChart>
  );
});

/**
 * A least width and not a fixed one, so that short counts get a ground of equal size and a long
 * one can widen it.
 */
const styles = StyleSheet.create({
  ground: { minWidth: 48, paddingHorizontal: 8, borderRadius: Radius.round, alignItems: 'center' },
  value: { fontSize: 24 },
});
