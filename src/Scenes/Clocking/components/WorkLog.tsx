/*
 * Builds the rows of a shift summary: a ring on the left, and beside it lines with time ranges and
 * a total. `WorkLog` takes its lines as children, so the caller decides how many there are. The
 * ring and the total should get the same `Progress`, or they would tell different stories.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { DateTimeHelper, type DateValue } from '@/core/dates';
import { Color, Space } from '@/core/theme';

import type { Progress } from '../progress';
import { Circle } from './Circle';
import { RunningDuration } from './DurationText';
import { useFill } from './ProgressRing';

/** A small ring beside the lines that explain it. */
export function WorkLog({
  progress,
  color,
  children,
}: {
  progress: Progress;
  color: string;
  children: ReactNode;
}) {
  // Follows the clock in steps of ten seconds while the count runs. With 120 of 240 planned
  // seconds it is 0.5.
  const fill = useFill(progress);
  return (
    <View style={styles.root}>
      <Circle size={50} thickness={10} progress={fill} color={color} trackColor={Color.lightGrey} />
      <View style={styles.lines}>{children}</View>
    </View>
  );
}

/**
 * A long label is cut to one line and gives way, so the times keep their full width.
 */
export function WorkLogEntry({
  label,
  startDate,
  endDate,
}: {
  label: string;
  startDate: string;
  endDate: DateValue;
}) {
  return (
    <View style={styles.line}>
      <Text variant="small" numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Text variant="small" style={styles.times}>
        {DateTimeHelper.formatTimeRange(startDate, endDate)}
      </Text>
    </View>
  );
}

/**
 * Only the number inside `RunningDuration` redraws each second, not the line.
 */
export function WorkLogDuration({ label, progress }: { label: string; progress: Progress }) {
  return (
    <View style={styles.line}>
      <Text isBold style={styles.label}>
        {label}
      </Text>
      <RunningDuration isBold progress={progress} />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flexDirection: 'row', gap: Space.size2x },
  lines: { flex: 1, gap: Space.size0_5x },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: Space.size1x },
  label: { flexShrink: 1 },
  times: { flexShrink: 0 },
});
