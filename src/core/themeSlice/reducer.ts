/*
 * Keeps the chosen theme and its colours, replacing both together whenever SET_THEME arrives.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const themeReducer = injectReducer(initialState.themeReducer, {
  [actionTypes.SET_THEME]: (state, { theme, colors }) => ({ ...state, theme, colors }),
});
