import { analyticsActions } from '@/core/analytics';
import { isSessionRefused, NetworkError } from '@/core/api/errors';
import { lookUp } from '@/core/api/outcome';
import { checkNewVersion, setDeviceLanguage, setTimeFormat } from '@/core/appActions';
import type { Theme } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper, loadDateLanguage } from '@/core/dates';
import { Device } from '@/core/device';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { setTheme } from '@/core/themeSlice/actions';
import { linking } from '@/platform/linking';
import { network } from '@/platform/network';
import { initUserInstances } from '@/session/actions/instances';
import { logout } from '@/session/actions/logout';
import { initRegion } from '@/session/actions/regions';
import { setCentralApiToken } from '@/session/actions/user';

import { resetToLoginPage } from '../back';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { isOnboardingLink, openOnboarding, proceedToOnboardingWithLink } from './onboardingLink';
import { toObstacle, type Obstacle } from './obstacle';
import { isStarting, restoreSession } from './restoreSession';

function showLoginPage() {
  if (!navigator.getCurrentRoutes().some(({ title }) => title === _navPages.LoginPage.title)) {
    resetToLoginPage();
  }
}

async function countSession() {
  const count = Number(await CustomStorage.getItem(CustomStorage.sessionsCount));
  await CustomStorage.setItem(CustomStorage.sessionsCount, String(count ? count + 1 : 1));
}

const restoreLanguage = (): AppThunk<Promise<void>> => async (dispatch) => {
  const stored = await CustomStorage.getItem(CustomStorage.deviceLanguage);
  // Dates are written as on the rest of the phone, whatever language the app speaks.
  await loadDateLanguage(Device.language).catch(ErrorExt.log);
  await dispatch(setDeviceLanguage(stored || Device.language, !stored));
};

const restoreTheme = (): AppThunk<Promise<void>> => async (dispatch) => {
  const theme = await CustomStorage.getItem(CustomStorage.theme);
  if (theme) {
    dispatch(setTheme(theme as Theme));
  }
};

const readClockSetting = (): AppThunk<Promise<void>> => async (dispatch) => {
  await DateTimeHelper.init().catch(CrashReporter.notify);
  dispatch(setTimeFormat(DateTimeHelper.is12h));
};

/** The link that launched the app, until it has been followed. */
let launchLink = '';

const takeLaunchLink = async (): Promise<void> => {
  const url = (await linking.getInitialUrl()) ?? '';
  if (isOnboardingLink(url)) {
    linking.forgetInitialUrl();
    // Android's mark of a link that launched the app before: whoever has signed in since is done with it.
    const link = url.replace(/#again$/, '');
    const isDone = link !== url && (await CustomStorage.getItem(CustomStorage.centralApiSessionToken));
    launchLink = isDone ? '' : link;
  }
};

/** Answers whether there was one. */
const followLaunchLink = (): boolean => {
  const link = launchLink;
  launchLink = '';
  if (link) {
    openOnboarding(link);
  }
  return Boolean(link);
};

/** Without a session: to the login page, or on to where the link that launched the app leads. */
export const startSignedOut = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(logout());
  followLaunchLink();
};

const goOnWithSession =
  (token: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setCentralApiToken(token));
    // The update prompt comes before the first page; the companies are fetched meanwhile.
    const [found] = await Promise.all([
      dispatch(lookUp(initUserInstances())),
      dispatch(checkNewVersion()),
      dispatch(readClockSetting()),
    ]);
    if (!isStarting()) {
      return;
    }
    await dispatch(restoreSession(found));
    void dispatch(proceedToOnboardingWithLink(launchLink));
    launchLink = '';
  };

/**
 * From the launch to the first page: a stored session's, the login page, or an onboarding link's. Only a service
 * that refuses the session ends it. After anything else the way is still there: it is to be tried again.
 */
export const findWay = (): AppThunk<Promise<Obstacle | undefined>> => async (dispatch) => {
  try {
    const token = await CustomStorage.getItem(CustomStorage.centralApiSessionToken);
    if (token && !(await network.getState()).isConnected) {
      throw new NetworkError();
    }
    await dispatch(lookUp(initRegion())).catch((error) => {
      // Without a session it can wait for the sign-in.
      if (token) throw error;
      CrashReporter.notifyDefect(error);
    });
    await dispatch(analyticsActions.init());
    if (!isStarting()) {
      return undefined;
    }
    if (token) {
      await dispatch(goOnWithSession(token));
      return undefined;
    }
    await dispatch(checkNewVersion());
    if (isStarting() && !followLaunchLink()) {
      showLoginPage();
    }
    return undefined;
  } catch (error) {
    if (isStarting() && isSessionRefused(error)) {
      await dispatch(startSignedOut());
      return undefined;
    }
    CrashReporter.notifyDefect(error);
    return isStarting() ? toObstacle(error) : undefined;
  }
};

/** Once a launch. Resolves when a page is shown, or with what stands in the way of one. */
export const initApp = (): AppThunk<Promise<Obstacle | undefined>> => async (dispatch) => {
  await takeLaunchLink();
  await CustomStorage.forgetDeletedApp();
  if (!(await CustomStorage.getItem(CustomStorage.startDayTimestamp))) {
    await CustomStorage.setItem(CustomStorage.startDayTimestamp, String(Date.now()));
  }
  await countSession();
  await dispatch(restoreLanguage());
  await dispatch(restoreTheme());
  const obstacle = await dispatch(findWay());
  // The login page shows no times, so it doesn't wait for this.
  await dispatch(readClockSetting());
  return obstacle;
};
