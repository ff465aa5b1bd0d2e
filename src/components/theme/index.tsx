import React, { createContext, useContext, useMemo, type ComponentType, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Theme } from '@/core/codes';
import { useAppSelector } from '@/core/hooks';
import { themes, toTheme, type ThemeColors } from '@/core/theme';

export interface ThemeValue {
  theme: Theme;
  colors: ThemeColors;
}

const ThemeContext = createContext<ThemeValue>({ theme: Theme.espresso, colors: themes[Theme.espresso] });

/** Stands once at the root and hands the theme in force to everything below it. */
export function ThemeProvider({ children }: { children?: ReactNode }) {
  const theme = useAppSelector((state) => state.themeReducer.theme);
  const colors = useAppSelector((state) => state.themeReducer.colors);
  const value = useMemo(() => {
    const known = toTheme(theme);
    return { theme: known, colors: colors ?? themes[known] };
  }, [theme, colors]);
  return <ThemeContext.Provider value={value}>{children}</ThemeContext.Provider>;
}

/** Shows its content in a given theme, whatever the rest of the app uses. */
export function FixedTheme({ theme, children }: { theme: Theme; children?: ReactNode }) {
  const value = useMemo(() => ({ theme, colors: themes[theme] }), [theme]);
  return <ThemeContext.Provider value={value}>{children}</ThemeContext.Provider>;
}

/** The theme in force and its colours; the component draws again when they change. */
export const useThemeColors = (): ThemeValue => useContext(ThemeContext);

/** Gives a component the property `colors`. */
export function withTheme<P extends { colors: ThemeColors }>(Component: ComponentType<P>) {
  function Themed(props: Omit<P, 'colors'>) {
    const { colors } = useThemeColors();
    return <Component {...(props as P)} colors={colors} />;
  }
  Themed.displayName = `withTheme(${Component.displayName || Component.name})`;
  return Themed;
}

/**
 * Styles that use theme colours, built once a theme and not at every drawing:
 * `const useStyles = makeStyles(colors => ({ header: { backgroundColor: colors.DARK_ACCENT } }))`.
 * Styles without theme colours are a plain `StyleSheet.create`.
 */
export function makeStyles<T extends StyleSheet.NamedStyles<T>>(
  build: (colors: ThemeColors) => T & StyleSheet.NamedStyles<T>,
): () => T {
  const built = new WeakMap<ThemeColors, T>();
  return () => {
    const { colors } = useThemeColors();
    let styles = built.get(colors);
    if (!styles) {
      styles = StyleSheet.create(build(colors)) as T;
      built.set(colors, styles);
    }
    return styles;
  };
}
