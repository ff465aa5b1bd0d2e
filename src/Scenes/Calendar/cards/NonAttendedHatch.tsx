/*
 * Fills its parent with faint diagonal stripes by repeating one small tile. Touches go through to
 * what lies around it.
 */
import { StyleSheet, View } from 'react-native';

import { Color, Radius } from '@/core/theme';
import { Defs, Line, Pattern, Rect, Svg } from '@/platform/vector';

const TILE = 16;
/**
 * How far the short lines reach past a corner. With a tile of 16 the last one runs from (12, 20)
 * to (20, 12), straight through the corner (16, 16), and fills what the neighbour's thick stripe
 * would otherwise lose at the tile's edge.
 */
const EDGE = 4;
const NAME = 'diagonalHatch';

const stripe = { stroke: Color.darkBlue, strokeWidth: 6, strokeLinecap: 'square' } as const;

/** Stripes behind a whole card. */
export const NonAttendedHatch = () => (
  <View testID="non-attended-hatch" pointerEvents="none" style={styles.hatch}>
    <Svg width="100%" height="100%">
      <Defs>
        <Pattern id={NAME} patternUnits="userSpaceOnUse" width={TILE} height={TILE}>
          <Line x1={0} y1={TILE} x2={TILE} y2={0} {...stripe} />
          {/* The corners, into which the stripes of the neighbours reach. */}
          <Line x1={-EDGE} y1={EDGE} x2={EDGE} y2={-EDGE} {...stripe} />
          <Line x1={TILE - EDGE} y1={TILE + EDGE} x2={TILE + EDGE} y2={TILE - EDGE} {...stripe} />
        </Pattern>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${NAME})`} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  hatch: { ...StyleSheet.absoluteFill, opacity: 0.25, borderRadius: Radius.small, overflow: 'hidden' },
});
