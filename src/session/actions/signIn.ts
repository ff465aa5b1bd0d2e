import { actionTypes } from '@/core/actionTypes';
import { analyticsActions } from '@/core/analytics';
import { hideGlobalLoader } from '@/core/appActions';
import { setCurrentUser } from '@/core/crashReporter';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { l } from '@/localisation/l';
import { navigateToDefaultScreen } from '@/navigation/actions';

import { setPermissions } from '../permissions';
import type { Instance, IsWanted } from '../types';
import { adoptCompany } from './instances';
import { dropLostPincode, getSecuritySettings, setLocalAuthMethod } from './localAuth';
import { getUserProfile, recordPostLogin, setUserRole } from './user';

/** From here on the next start of the app finds the session. */
const storeCentralSession = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const { userReducer, appSettingsReducer } = getState();
  const { centralApiSessionToken, email } = userReducer;
  await CustomStorage.multiSet([
    [CustomStorage.sessionRegionId, appSettingsReducer.regionId],
    [CustomStorage.centralApiSessionToken, centralApiSessionToken ?? ''],
    [CustomStorage.userEmail, email],
  ]);
};

/** Enters a company after a login, up to the default screen. Only a sign-in that gets there is stored. */
export const completeSignIn =
  (instance: Instance, isWanted: IsWanted = () => true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Somebody may have begun an onboarding on this phone and left it without a log-out.
    dispatch({ type: actionTypes.RESET_INSTANCE_DATA });
    // Nor need the last session have ended with one, and a manager's side may be stored of it.
    dispatch(setUserRole(false));
    dispatch(adoptCompany(instance));
    await dispatch(setPermissions(instance.permissions, true));
    await dispatch(setLocalAuthMethod());
    dispatch(recordPostLogin(instance.sessionToken ?? null, instance.endpointUrl ?? null));
    await dispatch(getUserProfile());
    await dispatch(getSecuritySettings());
    dispatch(dropLostPincode());
    if (!isWanted()) {
      l.reset();
      return;
    }
    await dispatch(storeCentralSession());
    await dispatch(analyticsActions.identify());
    dispatch(setCurrentUser());
    dispatch(hideGlobalLoader());
    dispatch(navigateToDefaultScreen());
    await dispatch(analyticsActions.logSignInEvent());
  };
