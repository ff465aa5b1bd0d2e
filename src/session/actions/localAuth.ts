import { actionTypes } from '@/core/actionTypes';
import { c } from '@/core/constants';
import { setActivityStatus } from '@/core/permissions';
import type { RootState } from '@/core/state';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { biometrics } from '@/platform/biometrics';
import type { BiometricsType } from '@/platform/biometrics.types';

import { isLockNeeded } from '../selectors';

type AuthenticationSettings = RootState['appAuthenticationReducer'];

/** Codes with which the biometric prompt ends without success. */
export const ERRORS = {
  AUTHENTICATION_CANCELED: 'AUTHENTICATION_CANCELED',
  USER_CANCELED: 'USER_CANCELED',
  NOT_ENROLLED: 'NOT_ENROLLED',
  LOCKOUT: 'LOCKOUT',
  LOCKOUT_PERMANENT: 'LOCKOUT_PERMANENT',
  NOT_AVAILABLE: 'NOT_AVAILABLE',
} as const;

export const updateAuthenticationSettings = (payload: Partial<AuthenticationSettings> = {}) => ({
  type: actionTypes.UPDATE_SECURITY_SETTINGS,
  payload,
});

export const setPincode =
  (pincode: string): AppThunk =>
  (dispatch) => {
    void CustomStorage.setItem(CustomStorage.pincode, pincode);
    dispatch(updateAuthenticationSettings({ pincode }));
  };

export const setPincodeStatus =
  (isPincodeEnabled: boolean): AppThunk =>
  (dispatch) => {
    void CustomStorage.setItem(CustomStorage.isPincodeEnabled, String(isPincodeEnabled));
    dispatch(updateAuthenticationSettings({ isPincodeEnabled }));
  };

export const setBiometricsStatus =
  (isBiometricsEnabled: boolean): AppThunk =>
  (dispatch) => {
    void CustomStorage.setItem(CustomStorage.isBiometricsEnabled, String(isBiometricsEnabled));
    dispatch(updateAuthenticationSettings({ isBiometricsEnabled }));
  };

export const setTwoFactorAuthStatus =
  (isTwoFactorEnabled = false, persist = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (persist) {
      await CustomStorage.setItem(CustomStorage.isTwoFactorEnabled, String(isTwoFactorEnabled));
    }
    dispatch(updateAuthenticationSettings({ isTwoFactorEnabled }));
  };

/** Takes over how this device is unlocked, as stored by whoever used the app last. */
export const getSecuritySettings = (): AppThunk<Promise<void>> => async (dispatch) => {
  const { pincode, isPincodeEnabled, isBiometricsEnabled } = CustomStorage;
  // Read by itself: a phone that has lost the key to the PIN must not count as one without a lock.
  const [storedPincode, stored] = await Promise.all([
    CustomStorage.getItem(pincode),
    CustomStorage.multiGet([isPincodeEnabled, isBiometricsEnabled]),
  ]);
  dispatch(
    updateAuthenticationSettings({
      pincode: storedPincode ?? '',
      isPincodeEnabled: stored[isPincodeEnabled] === 'true',
      isBiometricsEnabled: stored[isBiometricsEnabled] === 'true',
    }),
  );
};

/** For somebody who has just proved with their password who they are. A PIN that is lost would lock them out again. */
export const dropLostPincode = (): AppThunk => (dispatch, getState) => {
  const { pincode, isPincodeEnabled } = getState().appAuthenticationReducer;
  if (isPincodeEnabled && !pincode) {
    dispatch(setPincodeStatus(false));
    dispatch(setBiometricsStatus(false));
  }
};

export const getAvailableType = (): Promise<BiometricsType | false> =>
  biometrics.getSupportedType().catch(() => false as const);

export const setLocalAuthMethod = (): AppThunk<Promise<void>> => async (dispatch) => {
  const type = await getAvailableType();
  const isUsable = !c.IS_IOS || type === 'TouchID' || type === 'FaceID';
  dispatch({ type: actionTypes.SET_LOCAL_AUTH_TYPE, payload: isUsable && type });
};

/** Puts the lock screen over a page of the session. Nothing happens while one is already there. */
export const checkLockScreenRequirements = (): AppThunk => (dispatch, getState) => {
  if (isLockNeeded(getState())) {
    // Pushed at once, without waiting for animations: nobody gets a glimpse of the page below.
    navigator.push({ ..._navPages.LockScreen });
  } else {
    dispatch(setActivityStatus(false));
  }
};
