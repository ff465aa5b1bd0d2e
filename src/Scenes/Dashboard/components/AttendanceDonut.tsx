/*
 * Lays the day's counts over one another as five rings of one donut. The rings share one maximum,
 * rostered plus non-rostered, so the same angle means the same number of people in each, and an
 * invisible first section turns a ring to where its people begin. The middle gets the working and
 * the rostered figures.
 */
import { useThemeColors } from '@/components/theme';
import type { DashboardAttendance } from '@/core/state/mssDashboard';
import { Color } from '@/core/theme';

import { DonutChart, type DonutSection } from '../charts/DonutChart';
import { DonutChartInnerContent } from '../charts/DonutChartInnerContent';

const radius = DonutChart.DEFAULT_ARC_RADIUS;
const width = DonutChart.DEFAULT_ARC_WIDTH;

/**
 * Takes its angle without showing: with 12 rostered of 15 in all, the section after it starts at
 * 288 degrees. Its zero radius and width add nothing to the size of the chart.
 */
const gap = (value: number): DonutSection => ({ value, color: Color.transparent, radius: 0, width: 0 });

/**
 * A full turn is everybody who is planned, then everybody who came without being planned. Inside stands who was
 * planned, around it what became of them.
 */
export function AttendanceDonut({
  totalRostered = 0,
  noStart = 0,
  nonRostered = 0,
  working = 0,
  lateStart = 0,
  workingLateStart = 0,
  workingRostered = 0,
  workingNonRostered = 0,
  finishedLateStart = 0,
  finishedRostered = 0,
  finishedNonRostered = 0,
}: Partial<DashboardAttendance>) {
  const { colors } = useThemeColors();
  const { GREEN, ORANGE, ACCENT, DARK_ACCENT } = colors;
  const around = (value: number, color: string): DonutSection => ({
    value,
    color,
    radius: radius + width,
    width,
  });
  // No-starts lead the second ring and late starts follow, so the last ring, behind a gap of the
  // same no-starts, lies over those late ones. The no-start band reaches from 56 to 100, which
  // keeps the chart 200 across even at a count of 0.
  const rings: DonutSection[][] = [
    [{ value: totalRostered, color: DARK_ACCENT, radius, width }],
    [
      { ...around(noStart, Color.red), width: 4 * width },
      around(workingLateStart, GREEN),
      around(finishedLateStart, Color.lightGrey),
      around(workingRostered, GREEN),
      around(finishedRostered, Color.lightGrey),
    ],
    [gap(totalRostered), around(workingNonRostered, GREEN), around(finishedNonRostered, Color.lightGrey)],
    [gap(totalRostered), { value: nonRostered, color: ORANGE, radius: radius + 2 * width, width }],
    [gap(noStart), { value: lateStart, color: ACCENT, radius: radius + 2 * width, width: 2 * width }],
  ];
  return (
    <DonutChart
      data={rings.map((sections) => ({ sections, max: nonRostered + totalRostered }))}
      isEmpty={working === 0 && totalRostered === 0}
    >
      <DonutChartInnerContent
        data={[
          { value: working, color: GREEN },
          { value: totalRostered, color: DARK_ACCENT },
        ]}
      />
    </DonutChart>
  );
}
