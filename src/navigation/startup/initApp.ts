import { analyticsActions } from '@/core/analytics';
import { checkNewVersion, setDeviceLanguage, setTimeFormat } from '@/core/appActions';
import type { Theme } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper } from '@/core/dates';
import { Device } from '@/core/device';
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
import { parseOnboardingLink, proceedToOnboardingWithLink } from './onboardingLink';
import { restoreSession } from './restoreSession';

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

const findWay = (): AppThunk<Promise<void>> => async (dispatch) => {
  await countSession();
  await dispatch(restoreLanguage());
  await dispatch(initRegion());
  await dispatch(analyticsActions.init());
  await dispatch(restoreTheme());
  if (!(await network.getState()).isConnected) {
    showLoginPage();
    return;
  }

  const link = (await linking.getInitialUrl()) ?? '';
  const { email, code } = parseOnboardingLink(link);
  if (email && code) {
    // The stored session is left unread, so that the link doesn't sign anybody out.
    await dispatch(checkNewVersion());
    if (await dispatch(proceedToOnboardingWithLink(link))) {
      linking.forgetInitialUrl();
      return;
    }
  }

  const token = await CustomStorage.getItem(CustomStorage.centralApiSessionToken);
  dispatch(setCentralApiToken(token));
  if (token === null) {
    await dispatch(checkNewVersion());
    showLoginPage();
    return;
  }
  // The update prompt comes before the first page; the companies are fetched meanwhile.
  const [found] = await Promise.all([
    dispatch(initUserInstances()),
    dispatch(checkNewVersion()),
    dispatch(readClockSetting()),
  ]);
  await dispatch(restoreSession(found));
};

/** From the launch to the first page: a stored session's, the login page, or an onboarding link's. */
export const initApp = (): AppThunk<Promise<void>> => async (dispatch) => {
  await CustomStorage.forgetDeletedApp();
  if (!(await CustomStorage.getItem(CustomStorage.startDayTimestamp))) {
    await CustomStorage.setItem(CustomStorage.startDayTimestamp, String(Date.now()));
  }
  try {
    await dispatch(findWay());
  } catch (error) {
    await dispatch(logout(error));
  }
  // The login page shows no times, so it doesn't wait for this.
  await dispatch(readClockSetting());
};
