/*
 * Draws placeholder rows of two bars each and lets them fade in and out for as long as the
 * component is mounted. One animated value sits on the wrapper around the rows, so they pulse in
 * step and no render is needed per frame.
 */
import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';

import { Color, Radius, Space } from '@/core/theme';

/** Grey rows where a list will stand, so that nothing jumps when it arrives. */
export function Skeleton({ rows = 8, rowHeight = 72 }: { rows?: number; rowHeight?: number }) {
  // The function form builds the value on the first render alone; later renders get the same one,
  // so the effect below doesn't restart.
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: 700, useNativeDriver: Platform.OS !== 'web' });
    // From 1 down to 0.45 and back takes 700 ms each way, 1.4 s a round. Ending at 1, where the
    // value began, lets the next round start without a jump.
    const pulse = Animated.loop(Animated.sequence([to(0.45), to(1)]));
    pulse.start();
    // The loop has no end of its own, so it must be stopped on unmount.
    return () => pulse.stop();
  }, [opacity]);

  return (
    <View testID="skeleton" accessibilityRole="progressbar" accessibilityLabel="Loading" accessible>
      <Animated.View style={{ opacity }}>
        {Array.from({ length: rows }, (_, row) => (
          <View key={row} style={[styles.row, { height: rowHeight }]}>
            <View style={[styles.line, { width: row % 2 ? '48%' : '62%' }]} />
            <View style={[styles.line, styles.second, { width: row % 3 ? '34%' : '44%' }]} />
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: Space.size2x,
    justifyContent: 'center',
    gap: Space.size1_25x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.border,
  },
  line: { height: 14, borderRadius: Radius.small, backgroundColor: Color.border },
  second: { height: 10 },
});
