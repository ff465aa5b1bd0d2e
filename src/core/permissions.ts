import { Platform } from 'react-native';

import { actionTypes } from '@/core/actionTypes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { AppThunk } from '@/core/store';
import { screenText } from '@/core/texts';
import { showAlert } from '@/platform/alert';
import { permissions } from '@/platform/permissions';
import type { PermissionKind } from '@/platform/permissions.types';

/**
 * Marks that a system dialog stands in front of the app, so that coming back from it raises no lock screen. On
 * iOS such a dialog doesn't put the app into the background.
 */
export const setActivityStatus =
  (isBlocked = false): AppThunk =>
  (dispatch) => {
    if (Platform.OS === 'android') {
      dispatch({ type: actionTypes.SET_ACTIVITY_STATUS, payload: isBlocked });
    }
  };

const requestPermission =
  (kind: PermissionKind): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    dispatch(setActivityStatus(true));
    try {
      const status = await permissions.check(kind);
      const isOpen = status === 'denied' || status === 'limited';
      return (isOpen ? await permissions.request(kind) : status) === 'granted';
    } finally {
      dispatch(setActivityStatus(false));
    }
  };

/** Resolves at once when refused; the alert then shows the way to the system's settings. */
export const requestCamera = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const isGranted = await dispatch(requestPermission('camera'));
  if (!isGranted) {
    void offerSettings().catch(ErrorExt.log);
  }
  return isGranted;
};

async function offerSettings(): Promise<void> {
  const pressed = await showAlert(
    screenText('Onboarding', 'dlg_CameraAccess'),
    screenText('Onboarding', 'msg_CameraAccessDescription'),
    [
      { text: screenText('Common', 'btn_No'), isCancel: true },
      { text: screenText('Onboarding', 'btn_OpenSettings') },
    ],
  );
  if (pressed === 1) {
    await permissions.openSettings();
  }
}

export const requestLocation = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(requestPermission('location'));

export const requestStorage = (): AppThunk<Promise<boolean>> => async (dispatch) =>
  Platform.OS !== 'android' || dispatch(requestPermission('storage'));
