/*
 * Draws values as bubbles along a horizontal axis, one column for each inner array. The first
 * render has no width yet and leaves the view empty; `onLayout` then reports the width, and the
 * drawing follows from it, also after a later change. Within a column the items are painted in
 * their order, so a later one lies over an earlier one.
 */
import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { G, Path } from 'react-native-svg';

import { makeCircle, makeHalfCircle } from './geometry';
import { calculateRelativeValue, getMaxValue } from './values';

export interface Bubble {
  /** Above the axis more than 0. */
  value: number;
  color?: string;
  /** A disc of that very radius under the axis; otherwise a half disc on it, in proportion to the largest. */
  isBelowAxis: boolean;
}

interface BubbleChartProps {
  data?: readonly (readonly Bubble[])[];
  style?: StyleProp<ViewStyle>;
}

/**
 * Heights count from the top down, as usual in SVG: the axis lies at 70 of 90, and each tick rises
 * from there to 55.
 */
const HEIGHT = 90;
const AXIS = 70;
const TICK = 55;
const LARGEST = 60;
/**
 * The centre of the discs under the axis. From a radius of more than 5 they reach past the height
 * of 90, and so need the visible overflow.
 */
const BELOW = 85;
const AXIS_COLOR = '#99968e';

/** Columns of half discs on a common axis, spread evenly over the width. */
export function BubbleChart({ data = [], style }: BubbleChartProps) {
  const [width, setWidth] = useState(0);
  // One maximum for the whole chart and not one per column, so that half discs can be compared
  // across columns.
  const max = getMaxValue(data);
  // Leaves a gap at both ends as wide as those between columns: with a width of 300 and 2 columns
  // the step is 100, and they stand at 100 and 200. Without data the divisor is still 1, and the
  // axis is drawn alone.
  const getX = (column: number) => (width / (data.length + 1)) * (column + 1);
  return (
    <View
      testID="root"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.root, style]}
    >
      {width > 0 && (
        <Svg width={width} height={HEIGHT} style={[styles.drawing]}>
          {data.map((items, column) => (
            <G key={column}>
              {items.map(({ value, color = 'black', isBelowAxis }, i) => (
                <Path
                  key={i}
                  d={
                    isBelowAxis
                      ? makeCircle(getX(column), BELOW, value)
                      : makeHalfCircle(getX(column), AXIS, calculateRelativeValue(value, max, LARGEST))
                  }
                  fill={color}
                  opacity={isBelowAxis ? 1 : 0.8}
                />
              ))}
            </G>
          ))}
          <Path d={`M 0,${AXIS} H ${width}`} stroke={AXIS_COLOR} strokeWidth={1} />
          {data.map((_, column) => (
            <Path
              key={column}
              d={`M ${getX(column)},${AXIS} V ${TICK}`}
              stroke={AXIS_COLOR}
              strokeWidth={1}
            />
          ))}
        </Svg>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  root: { minHeight: HEIGHT, overflow: 'visible' },
  drawing: { overflow: 'visible' },
});
