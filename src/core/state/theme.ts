/*
 * Keeps the theme and its colours; change both together, or they disagree.
 */
import { Theme } from '@/core/codes';
import { themes, type ThemeColors } from '@/core/theme';

export interface ThemeState {
  theme: Theme;
  colors: ThemeColors;
}

export const initialTheme = (): ThemeState => ({ theme: Theme.espresso, colors: themes[Theme.espresso] });
