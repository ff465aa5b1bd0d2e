/*
 * Draws a tab for each section, with a donut of its counts and a label. The choice belongs to the
 * parent: `chosen` marks the tab, and a press goes back through `onChoose`. The counts come from
 * the dashboard's part of the store, and nothing here loads them, so without them the tabs can be
 * used but have no charts.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { AttendanceSummarySection } from '@/core/codes';
import { useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { DonutChart } from '../charts/DonutChart';
import { LateStartSummaryChart, NonRosteredSummaryChart, NoStartSummaryChart } from './charts';

interface SectionButtonsProps {
  chosen: AttendanceSummarySection;
  onChoose: (section: AttendanceSummarySection) => void;
}

/** The counts of each section, which choose the list below. */
export function SectionButtons({ chosen, onChoose }: SectionButtonsProps) {
  const { Dashboard } = useScreenTexts();
  // `isAttendanceSummaryLoading` is about the list below, and locks all the tabs until its load
  // has ended. `isOldKwDashboard` takes away the tab for late starts.
  const { attendance, hasCounts, isOldKwDashboard, isAttendanceSummaryLoading } = useAppSelector(
    (state) => state.MSSDashboardReducer,
  );
  // Handed to the charts as plain numbers: those are memoised, so another choice or a load that
  // begins doesn't draw them again while the counts stay the same.
  const { totalRostered, noStart, nonRostered, workingNonRostered, finishedNonRostered } = attendance;
  const { lateStart, workingLateStart, finishedLateStart } = attendance;
  // Called as a function and not used as a component. A component declared in here would be a new
  // type on each render, and its chart would be mounted anew each time.
  const draw = (section: AttendanceSummarySection, label: string, chart: ReactNode) => {
    const isChosen = section === chosen;
    return (
      <Touchable
        accessibilityRole="tab"
        accessibilityState={{ selected: isChosen, disabled: isAttendanceSummaryLoading }}
        disabled={isAttendanceSummaryLoading}
        onPress={() => onChoose(section)}
        style={[styles.button, isChosen && styles.inFront]}
      >
        <View style={styles.frame}>
          <View style={[styles.chart, { transform: [{ scale: isChosen ? 0.8 : 0.55 }] }]}>
            {hasCounts && chart}
          </View>
        </View>
        <Text variant="small" isBold={isChosen} numberOfLines={1}>
          {label}
        </Text>
      </Touchable>
    );
  };
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {draw(
        AttendanceSummarySection.noStart,
        Dashboard.lbl_NoStart,
        <NoStartSummaryChart totalRostered={totalRostered} noStart={noStart} />,
      )}
      {draw(
        AttendanceSummarySection.nonRostered,
        Dashboard.lbl_NonRostered,
        <NonRosteredSummaryChart
          nonRostered={nonRostered}
          workingNonRostered={workingNonRostered}
          finishedNonRostered={finishedNonRostered}
        />,
      )}
      {!isOldKwDashboard &&
        draw(
          AttendanceSummarySection.lateStart,
          Dashboard.lbl_LateStart,
          <LateStartSummaryChart
            lateStart={lateStart}
            workingLateStart={workingLateStart}
            finishedLateStart={finishedLateStart}
          />,
        )}
    </View>
  );
}

/** Of the widest chart. */
const diameter = 2 * (DonutChart.DEFAULT_ARC_RADIUS + 2 * DonutChart.DEFAULT_ARC_WIDTH);

/**
 * Scaling doesn't change the room a chart takes in the layout, so the frame sets the height. With
 * a diameter of 100 it is 80 high: the chosen chart fills it at 0.8, and another comes out 55 high
 * at 0.55. Shrinking towards the bottom keeps them on one line. The 0.8 stands in `draw` too, and
 * both have to change together.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingHorizontal: Space.size0_5x,
    paddingVertical: Space.size1_5x,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: Space.size1x },
  inFront: { zIndex: 1 },
  // The chart is drawn at its full size and made smaller; the frame is as high as the largest comes out.
  frame: { height: diameter * 0.8, justifyContent: 'flex-end', alignItems: 'center' },
  chart: { transformOrigin: 'bottom' },
});
