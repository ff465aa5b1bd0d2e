import { actionTypes } from '@/core/actionTypes';
import type { Theme } from '@/core/codes';
import { CustomStorage } from '@/core/storage';
import { themes, toTheme } from '@/core/theme';

/** Switches the theme; `persist` keeps the choice for the next start. A name that is no theme gives the first one. */
export function setTheme(value: Theme, persist = false) {
  const theme = toTheme(value);
  if (persist) void CustomStorage.setItem(CustomStorage.theme, theme);
  return { type: actionTypes.SET_THEME, theme, colors: themes[theme] };
}
