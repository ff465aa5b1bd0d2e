/*
 * Draws a vector glyph picked by a name of the form "set/glyph" and offers typed tables of all
 * such names. The tables are built once from the glyph maps when the module loads, and hang on the
 * component itself, so a caller needs a single import. At render time the name is split again and
 * looked up in the same maps, which keeps names and drawings from drifting apart.
 */
import React, { memo } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { Color } from '@/core/theme';
import { Path, Svg } from '@/platform/vector';

import { ionGlyphMap, kwGlyphMap, mcGlyphMap, type Glyph } from './glyphs';

const sets = { kw: kwGlyphMap, ion: ionGlyphMap, mc: mcGlyphMap };
type IconSet = keyof typeof sets;
const setNames: Record<IconSet, string> = { kw: 'Kestrowane', ion: 'outline', mc: 'material' };

/**
 * Mirrors in types what nameTable does at run time, so the two must change together.
 * "arrow-right-filled" becomes "arrow" plus the capitalised "rightFilled", which gives
 * "arrowRightFilled".
 */
type CamelCase<S extends string> = S extends `${infer Head}-${infer Tail}`
  ? `${Head}${Capitalize<CamelCase<Tail>>}`
  : S;
type NameTable<S extends IconSet> = {
  readonly [K in keyof (typeof sets)[S] & string as CamelCase<K>]: `${S}/${K}`;
};

/** A set and a glyph: "kw/calendar". Take it from `Icon.kw`, `Icon.ion` or `Icon.mc`. */
export type IconName = { [S in IconSet]: `${S}/${keyof (typeof sets)[S] & string}` }[IconSet];

/**
 * Object.fromEntries forgets the literal keys and values, hence the cast: the compiler does not
 * check that the keys built here match CamelCase.
 */
const nameTable = <S extends IconSet>(set: S): NameTable<S> =>
  Object.fromEntries(
    Object.keys(sets[set]).map((glyph) => [
      glyph.replace(/-(.)/g, (_, letter: string) => letter.toUpperCase()),
      `${set}/${glyph}`,
    ]),
  ) as NameTable<S>;

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** Decoration for the eye: the control around an icon carries the label for screen readers. */
function IconView({ name, size = 12, color = Color.black, style }: IconProps) {
  const [set, glyphName] = name.split('/');
  // The casts admit names that were forced into the type, so a missing set has to be reckoned with
  // here.
  const glyphs = sets[set as IconSet] as Record<string, Glyph> | undefined;
  if (!glyphs) {
    if (__DEV__) console.warn(`Unknown icons set: "${set}"`);
    return null;
  }
  // A name without a slash leaves glyphName undefined; the lookup then uses an empty key, while
  // the warning prints "undefined".
  const glyph = glyphs[glyphName ?? ''];
  // Unlike an unknown set, an unknown glyph does not end the render: the box keeps its width and
  // height, so the layout around it does not shift.
  if (!glyph && __DEV__) console.warn(`There is no ${glyphName} icon in ${setNames[set as IconSet]} font.`);
  return (
    <View
      testID="root"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      pointerEvents="none"
      style={[{ width: size, height: size }, style]}
    >
      {glyph && (
        <Svg width={size} height={size} viewBox="0 0 24 24">
          {glyph.line !== undefined && (
            <Path
              d={glyph.line}
              stroke={color}
              strokeWidth={2}
              strokeLinecap="round"
              strokeLinejoin="round"
              fill="none"
            />
          )}
          {glyph.fill !== undefined && <Path d={glyph.fill} fill={color} fillRule="evenodd" />}
        </Svg>
      )}
    </View>
  );
}

export const Icon = Object.assign(memo(IconView), {
  kw: nameTable('kw'),
  ion: nameTable('ion'),
  mc: nameTable('mc'),
});
