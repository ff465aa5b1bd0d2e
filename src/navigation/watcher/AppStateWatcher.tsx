import { useEffect } from 'react';
import { AppState } from 'react-native';

import { checkNewVersion, setAppState, setInternetStatus } from '@/core/appActions';
import { config } from '@/core/config';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { browserSession } from '@/platform/browserSession';
import { linking } from '@/platform/linking';
import { network } from '@/platform/network';
import { refreshInstances } from '@/session/actions/instances';
import { checkLockScreenRequirements } from '@/session/actions/localAuth';
import { endGivenUpSignIn } from '@/session/actions/logout';

import { onStackChange } from '../navigator';
import { proceedToOnboardingWithLink } from '../startup/onboardingLink';

/** Some phones report "inactive" between "background" and "active". */
let wasAway = false;

export const handleAppStateChange =
  (state: string): AppThunk =>
  (dispatch, getState) => {
    const { appState } = getState().appSettingsReducer;
    wasAway = appState === 'background' || appState === 'unknown' || (wasAway && appState === 'inactive');
    if (wasAway && state === 'active') {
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
    const stopPages = onStackChange(() => dispatch(endGivenUpSignIn()));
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
