import { actionTypes } from '@/core/actionTypes';
import { analyticsActions } from '@/core/analytics';
import { hideGlobalLoader, showGlobalLoader } from '@/core/appActions';
import { LoginType } from '@/core/codes';
import { CrashReporter, setCurrentUser } from '@/core/crashReporter';
import { atMost } from '@/core/helpers/atMost';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { l } from '@/localisation/l';
import { getPresentedRoute, navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { resetPermissions } from '../permissions';
import * as requests from '../requests';
import { isLoggedIn } from '../selectors';
import { ssoClient } from '../sso/client';
import { clearInitialData, resetSystemSettings, setCentralApiToken } from './user';

/** Settings of the device, not of the person: they outlive the session. */
const KEPT_KEYS: readonly string[] = [
  CustomStorage.userEmail,
  CustomStorage.regionId,
  CustomStorage.deviceLanguage,
  CustomStorage.isPincodeEnabled,
  CustomStorage.pincode,
  CustomStorage.isBiometricsEnabled,
  CustomStorage.theme,
  CustomStorage.startDayTimestamp,
  CustomStorage.sessionsCount,
  CustomStorage.npsReceivedTimestamp,
  CustomStorage.successfulClockInsCount,
];

/** Removed by name as well as by listing: a listing that fails must not leave the session stored. */
const SESSION_KEYS: readonly string[] = [
  CustomStorage.centralApiSessionToken,
  CustomStorage.sessionRegionId,
  CustomStorage.loginType,
  CustomStorage.isManagerRole,
  CustomStorage.accessLevelPermissions,
  CustomStorage.isTwoFactorEnabled,
  CustomStorage.isTranslationDebugEnabled,
  CustomStorage.newVersionTimestamp,
  // Left behind, it would end the next session at its first lock.
  CustomStorage.wrongPincodes,
];

/** The longest that a log-out waits for the service. */
const PATIENCE = 5000;

const clearStorage = async (): Promise<void> => {
  const listed = await CustomStorage.getAllKeys();
  const left = new Set([...SESSION_KEYS, ...listed].filter((key) => !KEPT_KEYS.includes(key)));
  await CustomStorage.multiRemove([...left]);
};

/** Nobody waits for the service to agree. */
const endCentralSession = (): AppThunk => (dispatch) => {
  dispatch(requests.logoutCentralApi()).catch(CrashReporter.notifyDefect);
};

const endRemoteSession = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const wasLoggedIn = isLoggedIn(getState());
  const loginType = await CustomStorage.getItem(CustomStorage.loginType);
  await CustomStorage.removeItem(CustomStorage.loginType);
  if (!wasLoggedIn || !loginType) {
    return;
  }
  const centralLogout = dispatch(requests.logoutCentralApi()).catch(CrashReporter.notifyDefect);
  if (loginType === LoginType.sso) {
    await atMost(centralLogout, PATIENCE);
    await atMost(ssoClient.signOutEverywhere().catch(CrashReporter.notify), PATIENCE);
  }
};

const run = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(showGlobalLoader());
  const isStored = !(await CustomStorage.holdsOtherSession(getState().userReducer.centralApiSessionToken));
  const steps: (() => unknown)[] = [
    () => dispatch(isStored ? endRemoteSession() : endCentralSession()),
    () => dispatch(clearInitialData()),
    () => dispatch(resetSystemSettings()),
    ...(isStored ? [() => dispatch(resetPermissions()), () => ssoClient.forget(), clearStorage] : []),
    () => analyticsActions.reset(),
    () => dispatch(setCurrentUser()),
  ];
  for (const step of steps) {
    // Whatever fails on the way, the person ends up signed out.
    try {
      await step();
    } catch (error) {
      CrashReporter.notifyDefect(error);
    }
  }
  dispatch(hideGlobalLoader());
  l.reset();
  navigator.resetTo({ ..._navPages.LoginPage });
};

let running: Promise<void> | null = null;

/** Resolves when no log-out is on its way to the login page. */
export const whileLoggingOut = async (): Promise<void> => {
  await running;
};

/** Ends the session. Several failed requests may ask for it at once; they share one run. */
export const logout =
  (error?: unknown): AppThunk<Promise<void>> =>
  (dispatch) => {
    if (error) {
      CrashReporter.notify(error);
    }
    running ??= dispatch(run()).finally(() => {
      running = null;
    });
    return running;
  };

const forgetCentralToken = async (token: string | null): Promise<void> => {
  if (!(await CustomStorage.holdsOtherSession(token))) {
    await CustomStorage.removeItem(CustomStorage.centralApiSessionToken);
  }
};

/**
 * Ends a session that was never entered, without a trace on the screen. The store is empty when it returns,
 * so that an onboarding can start in the same turn.
 */
export const logoutSilent = (): AppThunk => (dispatch, getState) => {
  const { centralApiSessionToken } = getState().userReducer;
  dispatch(endCentralSession());
  dispatch(setCentralApiToken(null));
  dispatch({
    type: actionTypes.USER.SET_NEXT_INSTANCE_DATA,
    payload: { sessionToken: null, instances: [] },
  });
  void forgetCentralToken(centralApiSessionToken);
};

/**
 * On the login page nobody is signed in. Whoever comes back to it from half-way, by whichever button, has given the
 * sign-in up: its token would be refused later and throw the next person out of what they are doing.
 */
export const endGivenUpSignIn = (): AppThunk => (dispatch, getState) => {
  if (isLoggedIn(getState()) && getPresentedRoute().title === _navPages.LoginPage.title) {
    dispatch(logoutSilent());
  }
};
