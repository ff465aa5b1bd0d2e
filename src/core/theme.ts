import { Platform, type TextStyle, type ViewStyle } from 'react-native';

import { Theme } from './codes';

/**
 * The look of the app in numbers: one palette, one spacing scale, one type scale.
 * Screens take every colour and size from here or from `useThemeColors`; text is drawn with
 * `@/components/Text`, which brings the app's font along.
 */

/** Colours that stay the same in both themes. All text colours reach 4.5:1 on white, for reading in sunlight. */
export const Color = {
  white: '#ffffff',
  /** Ink: titles and body text. */
  black: '#14171c',
  /** Errors, required marks, removing things. */
  red: '#c4281c',
  green: '#2b7a2f',
  /** Links. */
  blue: '#1d5fd1',
  darkBlue: '#1b2f6b',
  /** Warnings. */
  darkOrange: '#a84a00',
  /** Secondary text and placeholders. */
  grey: '#667080',
  /** Outlines of controls and what is disabled. */
  lightGrey: '#c5cad3',
  /** Bands and quiet grounds. */
  lightestGrey: '#eff1f5',
  /** Text of second rank that must still read well: captions, empty states. */
  darkGrey: '#444c59',
  neutralDarkestGrey: '#23282f',
  transparent: 'transparent',
  /** Behind dialogs. */
  semiTransparentBlack: 'rgba(12, 16, 24, 0.55)',
  highTransparentBlack: 'rgba(12, 16, 24, 0.12)',
  lightestGreySemiTransparent: 'rgba(239, 241, 245, 0.95)',
  /** Grounds of notices, each for text in the dark colour of the same name. */
  semanticLightBlue: '#e2ecff',
  semanticLightGreen: '#e3f3e2',
  semanticLightOrange: '#fff0dc',
  /** Hairlines between rows and around cards and fields. */
  border: '#dce0e7',
  borderSelected: '#1d5fd1',
  /** The page behind cards. */
  background: '#f6f7f9',
  backgroundSelected: '#e9f0fe',
} as const;

/** Spacing in points; one step is 8. `size2x` is the side margin of a page and the inset of a card. */
export const Space = {
  size0_25x: 2,
  size0_5x: 4,
  size0_75x: 6,
  size1x: 8,
  size1_25x: 10,
  size1_5x: 12,
  size2x: 16,
  size2_5x: 20,
  size3x: 24,
  size3_75x: 30,
  size4x: 32,
  size4_5x: 36,
  size5x: 40,
  size5_5x: 44,
  size6x: 48,
  size7x: 56,
  size7_5x: 60,
  size8x: 64,
  size9x: 72,
  size18x: 144,
} as const;

/** Lines grow no longer than can be read: a wider window has the app in its middle. */
export const MaxPageWidth = 720;

/** The least width and height of anything that takes a touch. */
export const TouchTarget = 44;

/** A browser needs to know what to show until the font is there; phones carry it in the app. */
const family = (name: string): string =>
  Platform.OS === 'web' ? `${name}, system-ui, -apple-system, "Segoe UI", Roboto, sans-serif` : name;

/**
 * The text font. The weight is in the family's name: don't add `fontWeight`, browsers would thicken it twice.
 * Two weights are shipped; the five names say what a text means.
 */
export const FontFamily = {
  light: family('Lato-Regular'),
  regular: family('Lato-Regular'),
  medium: family('Lato-Regular'),
  semibold: family('Lato-Bold'),
  bold: family('Lato-Bold'),
} as const;

/** The type scale. `body` is the size of what people read and type; smaller than `caption` exists only in badges. */
export const FontSize = {
  badge: 10,
  caption: 12,
  small: 14,
  body: 16,
  title: 18,
  heading: 22,
  display: 28,
} as const;

export const LineHeight = {
  badge: 12,
  caption: 16,
  small: 20,
  body: 22,
  title: 24,
  heading: 28,
  display: 34,
} as const;

export const Radius = {
  /** Buttons and fields. */
  small: 5,
  /** Cards. */
  medium: 10,
  /** Dialogs and sheets. */
  large: 16,
  round: 999,
} as const;

/** Lifts a card or a floating button off the page. */
export const Shadow = {
  card: { boxShadow: '0px 1px 3px rgba(20, 23, 28, 0.14)' },
  floating: { boxShadow: '0px 4px 12px rgba(20, 23, 28, 0.24)' },
} satisfies Record<string, ViewStyle>;

/** Text presets that callers extend with colour, alignment or padding. */
export const Font = {
  body2: { fontFamily: FontFamily.regular, fontSize: 15, lineHeight: 20, letterSpacing: 0.25 },
  body2emph: { fontFamily: FontFamily.bold, fontSize: 15, lineHeight: 20, letterSpacing: 0.25 },
  label: { fontFamily: FontFamily.bold, fontSize: 15, lineHeight: 21, letterSpacing: 0.5 },
} satisfies Record<string, TextStyle>;

export interface ThemeColors {
  /** Fill of the main action; its text is `Color.black`. */
  ORANGE: string;
  GREEN: string;
  /** Headers; its text is `Color.white`. */
  DARK_ACCENT: string;
  ACCENT: string;
  LIGHT_ACCENT: string;
}

export const themes: Record<Theme, ThemeColors> = {
  [Theme.espresso]: {
    ORANGE: '#ffdc42',
    GREEN: '#79ab42',
    DARK_ACCENT: '#2d3296',
    ACCENT: '#3f80f7',
    LIGHT_ACCENT: '#a1bbff',
  },
  [Theme.gelato]: {
    ORANGE: '#ffbf00',
    GREEN: '#16c98b',
    DARK_ACCENT: '#a283fc',
    ACCENT: '#e883b5',
    LIGHT_ACCENT: '#d4d2fa',
  },
};

/** Any stored or received value as a theme; `fallback` when it names none. */
export const toTheme = (value: unknown, fallback: Theme = Theme.espresso): Theme =>
  Object.prototype.hasOwnProperty.call(themes, String(value)) ? (value as Theme) : fallback;

/** Colour slots whose field differs by theme. */
export type ThemedKey = 'tabbar.item.active';

const themedKeys: Record<Theme, Record<ThemedKey, keyof ThemeColors>> = {
  [Theme.espresso]: { 'tabbar.item.active': 'ACCENT' },
  [Theme.gelato]: { 'tabbar.item.active': 'DARK_ACCENT' },
};

export const ThemeExt = {
  /** Takes the colour from the given record, so that it follows whatever colours the caller draws with. */
  resolveColors(key: string, theme: Theme, colors: ThemeColors): string | undefined {
    const field = themedKeys[toTheme(theme)][key as ThemedKey];
    return field && colors[field];
  },
};
