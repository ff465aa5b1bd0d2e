import { type ComponentType, useCallback } from 'react';

import { getCurrentPosition } from '@/core/geolocation';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import type { Coordinates } from './requests';

/**
 * What clocking sends along as the phone's place, or null when the company wants none or can do without.
 * Rejects with the text to show when clocking may not go on.
 */
export const getCoordinates = (): AppThunk<Promise<Coordinates | null>> => async (dispatch, getState) => {
  if (!getState().accessLevelPermissionsReducer.canUseGeolocation) {
    return null;
  }
  const position = await dispatch(getCurrentPosition());
  if (!position && getState().accessLevelPermissionsReducer.shouldUseGeolocation) {
    throw new Error(screenTexts.Clocking.msg_CheckLocation);
  }
  if (position?.mocked) {
    throw new Error(mockLocationMessage());
  }
  return position?.coords ?? null;
};

function mockLocationMessage(): string {
  const notPermitted = screenTexts.Clocking.msg_MockLocationNotPermitted;
  const disable = screenTexts.Clocking.msg_DisableMockLocation;
  return `${notPermitted}.\n\n${disable}.`;
}

export interface WithClockingGeolocation {
  getCoordinates(): Promise<Coordinates | null>;
}

/** Gives a screen the prop `getCoordinates`. */
export function withClockingGeolocation<P extends WithClockingGeolocation>(
  Screen: ComponentType<P>,
): ComponentType<Omit<P, keyof WithClockingGeolocation>> {
  return function ScreenWithGeolocation(props) {
    const dispatch = useAppDispatch();
    const getOwnCoordinates = useCallback(() => dispatch(getCoordinates()), [dispatch]);
    return <Screen {...(props as P)} testID="root" getCoordinates={getOwnCoordinates} />;
  };
}
