import { ApiError } from '@/core/api/errors';
import { getCurrentPosition } from '@/core/geolocation';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import type { Position } from './requests';

/**
 * What clocking sends along as the phone's place, or null when the company wants none or can do without.
 * Rejects with the text to show when clocking may not go on.
 */
export const getCoordinates = (): AppThunk<Promise<Position>> => async (dispatch, getState) => {
  if (!getState().accessLevelPermissionsReducer.canUseGeolocation) {
    return null;
  }
  const position = await dispatch(getCurrentPosition());
  if (!position && getState().accessLevelPermissionsReducer.shouldUseGeolocation) {
    throw new ApiError(screenTexts.Clocking.msg_CheckLocation);
  }
  if (position?.mocked) {
    throw new ApiError(mockLocationMessage());
  }
  return position?.coords ?? null;
};

function mockLocationMessage(): string {
  const notPermitted = screenTexts.Clocking.msg_MockLocationNotPermitted;
  const disable = screenTexts.Clocking.msg_DisableMockLocation;
  return `${notPermitted}.\n\n${disable}.`;
}
