import { useEffect } from 'react';
import { AppState } from 'react-native';

import { checkNewVersion, setAppState, setInternetStatus } from '@/core/appActions';
import { config } from '@/core/config';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch } from '@/core/hooks';
import { setActivityStatus } from '@/core/permissions';
import type { AppThunk } from '@/core/store';
import { browserSession } from '@/platform/browserSession';
import { linking } from '@/platform/linking';
import { network } from '@/platform/network';
import { timeZone } from '@/platform/timeZone';
import { refreshInstances } from '@/session/actions/instances';
import { checkLockScreenRequirements } from '@/session/actions/localAuth';
import { endGivenUpSignIn } from '@/session/actions/logout';

import { navigator, onStackChange } from '../navigator';
import { _navPages } from '../pages';
import { proceedToOnboardingWithLink } from '../startup/onboardingLink';

/**
 * "Today", and the hours that go with each request, are those of the time zone in which the app started. So it begins
 * anew when the phone has come into another one, as soon as a main page shows on which nothing is written, on its way or
 * still to be read. Answers whether it does.
 */
const followTimeZone = (): AppThunk<boolean> => (_dispatch, getState) => {
  const { alertReducer, appSettingsReducer, routerReducer, clockingReducer } = getState();
  // Nothing but the lock may lie above it. One with properties was opened by a notification that somebody has pressed.
  const { LockScreen } = _navPages;
  const [page, above = LockScreen] = navigator.getCurrentRoutes();
  const isMainPage = !page.tabBarLockMode && !page.pageProps && above.title === LockScreen.title;
  const isBusy =
    appSettingsReducer.isGlobalLoaderVisible || clockingReducer.pressed || alertReducer.alertText;
  const isAtRest = isMainPage && !isBusy && !routerReducer.clockOutTab;
  const isNeeded = isAtRest && timeZone.hasChanged();
  if (isNeeded) {
    timeZone.restart().catch(CrashReporter.notify);
  }
  return isNeeded;
};

/** Longer than the phone needs to begin the app anew. */
const RESTART_MS = 5000;

/** Nobody looks at a dialog of the system for longer. */
const DIALOG_MS = 60_000;

/** Some phones report "inactive" between "background" and "active". */
let wasAway = false;
let leftAt = 0;

export const handleAppStateChange =
  (state: string): AppThunk =>
  (dispatch, getState) => {
    const { appState } = getState().appSettingsReducer;
    wasAway = appState === 'background' || appState === 'unknown' || (wasAway && appState === 'inactive');
    if (state === 'background') {
      leftAt = Date.now();
    }
    if (wasAway && state === 'active') {
      // The new start asks for the PIN. Until then the page stays covered; should it fail, the app goes on as it was.
      if (dispatch(followTimeZone())) {
        setTimeout(() => dispatch(handleAppStateChange(AppState.currentState)), RESTART_MS);
        return;
      }
      if (Date.now() - leftAt > DIALOG_MS) {
        dispatch(setActivityStatus(false));
      }
      dispatch(checkLockScreenRequirements());
      void dispatch(checkNewVersion());
      if (c.IS_IOS) {
        void dispatch(refreshInstances());
      }
    }
    dispatch(setAppState(state));
  };

export const handleDeepLink =
  (url = ''): AppThunk =>
  (dispatch) => {
    if (url.includes(config.universalLinks.onboarding)) {
      dispatch(proceedToOnboardingWithLink(url)).catch(CrashReporter.notifyDefect);
    }
    if (url.includes(config.universalLinks.ssoSignIn)) {
      browserSession.close();
    }
  };

/** Turns what happens around the app into actions; draws nothing. */
export function AppStateWatcher() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const stopLinks = linking.subscribe((url) => dispatch(handleDeepLink(url)));
    const appState = AppState.addEventListener('change', (state) => dispatch(handleAppStateChange(state)));
    const stopNetwork = network.subscribe(({ isConnected }) => dispatch(setInternetStatus(isConnected)));
    const stopPages = onStackChange(() => {
      dispatch(endGivenUpSignIn());
      dispatch(followTimeZone());
    });
    dispatch(handleAppStateChange(AppState.currentState));
    return () => {
      stopLinks();
      appState.remove();
      stopNetwork();
      stopPages();
    };
  }, [dispatch]);
  return null;
}
