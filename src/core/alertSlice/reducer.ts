import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const alertReducer = injectReducer(initialState.alertReducer, {
  [actionTypes.SET_ERROR_SETTINGS]: (state, { text, nameIcon, iconColor }) => ({
    ...state,
    alertText: text,
    nameIcon,
    iconColor,
  }),
  // The colour stays: the alert is still closing with it.
  [actionTypes.CLEAR_ERROR_TEXT]: { alertText: '', nameIcon: '' },
});
