import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { Color } from '@/core/theme';

import { makeArc } from './geometry';
import { computeChartSum } from './values';

export interface DonutSection {
  color: string;
  /** The inner edge of its band. */
  radius: number;
  /** Of the band. */
  width: number;
  value?: number;
  isCounterClockwise?: boolean;
}

export interface DonutRing {
  sections: readonly DonutSection[];
  /** The value of a full circle; the sum of the sections when it is left out or 0. */
  max?: number;
}

interface DonutChartProps {
  /** Later rings lie over earlier ones. */
  data: readonly DonutRing[];
  isEmpty?: boolean;
  /** Stands in the middle. */
  children?: ReactNode;
}

/** An arc that ends just before it closes stays an arc. */
const GAP = 1e-12;

/** The sections of a ring, one after the other from 12 o'clock on. */
function getArcs({ sections, max }: DonutRing) {
  const drawn = sections.map((section) => ({ ...section, value: Math.max(section.value ?? 0, 0) }));
  const total = max || computeChartSum(drawn);
  let angle = 0;
  return total > 0
    ? drawn.map((section) => {
        const start = angle;
        angle += (section.value / total) * 360;
        return { ...section, start, end: angle - GAP };
      })
    : [];
}

export function DonutChart({ data, isEmpty = false, children }: DonutChartProps) {
  const outer = Math.max(0, ...data.flatMap(({ sections }) => sections.map((one) => one.radius + one.width)));
  const arcs = data.flatMap(getArcs);
  const size = { width: 2 * outer, height: 2 * outer };
  return (
    <View testID="root" style={styles.root}>
      <Svg {...size}>
        {arcs.map(({ color, radius, width, start, end, isCounterClockwise }, i) => (
          <Path
            key={i}
            d={makeArc(outer, outer, radius + width / 2, start, end, isCounterClockwise)}
            stroke={color}
            strokeWidth={width}
            fill="transparent"
          />
        ))}
      </Svg>
      <View style={[styles.middle, size]}>
        <View style={[styles.middle, size, (isEmpty || arcs.length === 0) && styles.empty]}>{children}</View>
      </View>
    </View>
  );
}

/** Callers lay out their rings by these. */
DonutChart.DEFAULT_ARC_RADIUS = 45;
DonutChart.DEFAULT_ARC_WIDTH = 11;

const styles = StyleSheet.create({
  root: { alignItems: 'center', justifyContent: 'center' },
  middle: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  empty: {
    borderRadius: 500,
    backgroundColor: Color.white,
    ...Platform.select({
      android: { borderWidth: 10, borderColor: Color.lightestGrey },
      default: { boxShadow: '0px 5px 6.27px rgba(20, 23, 28, 0.34)' },
    }),
  },
});
