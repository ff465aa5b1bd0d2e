import { StyleSheet, View } from 'react-native';

import { useThemeColors } from '@/components/theme';
import { useAppSelector } from '@/core/hooks';
import { Color } from '@/core/theme';

import { fillAt, useNow, type Progress } from '../progress';
import { getBreakProgress, getWorkProgress } from '../selectors';
import { Circle } from './Circle';
import { ClockerDimensions } from './ClockerDimensions';

/** A ring moves by less than a point in this time. */
const STEP = 10_000;

export function useFill(progress: Progress): number {
  return fillAt(progress, useNow(progress.runningSince, STEP));
}

/** What has begun shows, however little it is. */
const toShown = (fill: number) => Math.ceil(1000 * fill) / 1000;

/** Of the free place inside both rings. */
export const RING_HOLE = 0.6;

/** The worked share of the shift around the used share of its break. */
export function ProgressRing() {
  const { colors } = useThemeColors();
  const fillWork = useFill(useAppSelector(getWorkProgress));
  const fillBreak = useFill(useAppSelector(getBreakProgress));
  const size = ClockerDimensions.clockerSize;
  const thickness = size / 10;
  return (
    <View style={styles.ring}>
      <Circle
        size={size}
        thickness={thickness}
        progress={toShown(fillWork)}
        color={colors.GREEN}
        trackColor={Color.border}
      />
      <View style={[styles.inner, { top: thickness, left: thickness }]}>
        <Circle
          size={size - 2 * thickness}
          thickness={thickness}
          progress={toShown(fillBreak)}
          color={Color.grey}
          trackColor={Color.lightestGrey}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { ...StyleSheet.absoluteFill },
  inner: { position: 'absolute' },
});
