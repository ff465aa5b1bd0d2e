import { ApiError } from '@/core/api/errors';
import { getCurrentPosition } from '@/core/geolocation';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import { permissions } from '@/platform/permissions';

import { refuseLatePress } from './queue';
import type { Position } from './requests';

/**
 * What clocking sends along as the phone's place, or null when the company wants none or can do without.
 * Rejects with the text to show when clocking may not go on. It is the last wait before a press is sent, so a late press
 * ends here.
 */
export const getCoordinates = (): AppThunk<Promise<Position>> => async (dispatch, getState) => {
  const { canUseGeolocation, shouldUseGeolocation } = getState().accessLevelPermissionsReducer;
  const position = canUseGeolocation ? await dispatch(getCurrentPosition()) : null;
  refuseLatePress();
  if (canUseGeolocation && shouldUseGeolocation && !position) {
    const isRough = (await permissions.check('location')) === 'limited';
    throw new ApiError(screenTexts.Clocking[isRough ? 'msg_RoughLocation' : 'msg_CheckLocation']);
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
