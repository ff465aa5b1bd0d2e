/*
 * Offers the hosted sign-in to components through a React context. The thunk takes the region from
 * the store, gets an access token from `ssoClient` and hands it to `login`. It reports a failure
 * and shows it itself, so a component that awaits `signIn` isn't given the error.
 */
import { createContext, useContext, useMemo, type ComponentType, type ReactNode } from 'react';

import { setErrorSettings } from '@/core/alert';
import { hideGlobalLoader, showGlobalLoader } from '@/core/appActions';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';

import { login } from '../actions/login';
import { initRegion } from '../actions/regions';
import { setCentralApiToken } from '../actions/user';
import { ssoClient } from './client';
import { findRegionKey } from './settings';

export interface Amplify {
  /** Opens the hosted sign-in pages of the current region and signs in with what they give. */
  signIn(): Promise<void>;
}

const signIn = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  try {
    // The region is read again below, because `initRegion` may have set it after this check.
    if (!getState().appSettingsReducer.regionId) {
      await dispatch(initRegion());
    }
    const regionKey = findRegionKey(getState().appSettingsReducer.regionId);
    // Without a known region, or when the person closes the pages, there is no token and the login
    // is skipped without an error. The loader appears only once a code has come back, before it is
    // exchanged.
    const cognitoAccessToken =
      regionKey && (await ssoClient.signIn(regionKey, () => dispatch(showGlobalLoader())));
    if (cognitoAccessToken) {
      // An attempt that was left half-way must not speak for this one.
      dispatch(setCentralApiToken(null));
      await dispatch(login({ cognitoAccessToken }));
    }
  } catch (error) {
    CrashReporter.notify(error);
    dispatch(setErrorSettings());
  } finally {
    // Runs after a closed page too, when no loader was shown.
    dispatch(hideGlobalLoader());
  }
};

export const AmplifyContext = createContext<Amplify | undefined>(undefined);

export function AmplifyProvider({ children }: { children?: ReactNode }) {
  const dispatch = useAppDispatch();
  // A stable value keeps users of the context from rendering again whenever the provider does.
  const value = useMemo(() => ({ signIn: () => dispatch(signIn()) }), [dispatch]);
  return <AmplifyContext.Provider value={value}>{children}</AmplifyContext.Provider>;
}

/** Gives a component the single sign-on as the property `amplify`. */
export function withAmplify<P extends { amplify?: Amplify }>(Component: ComponentType<P>) {
  function WithAmplify(props: Omit<P, 'amplify'>) {
    // The context value comes after the spread, so it wins over a passed `amplify`; outside a
    // provider it is undefined.
    return <Component {...(props as P)} amplify={useContext(AmplifyContext)} />;
  }
  WithAmplify.displayName = `withAmplify(${Component.displayName || Component.name})`;
  return WithAmplify;
}
