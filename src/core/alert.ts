import { actionTypes } from '@/core/actionTypes';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { generalErrorText } from '@/core/texts';

/** Raises the global alert with a text, or with the best message that a failure holds. */
export const setErrorSettings = (error?: unknown, nameIcon?: string, iconColor?: string) => ({
  type: actionTypes.SET_ERROR_SETTINGS,
  text: alertText(error),
  nameIcon,
  iconColor,
});

export const clearErrorText = () => ({ type: actionTypes.CLEAR_ERROR_TEXT });

function alertText(error: unknown): string {
  if (typeof error === 'string') {
    return error;
  }
  const failure = ObjectExt.isObject(error) ? error : {};
  return failure.data?.Message || failure.data?.message || failure.message || generalErrorText();
}
