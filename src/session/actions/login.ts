import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { expectData } from '@/core/api/answer';
import { hideGlobalLoader, showGlobalLoader } from '@/core/appActions';
import { AppEntryPoint, LoginType } from '@/core/codes';
import { createLatest } from '@/core/helpers/latest';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { l } from '@/localisation/l';
import { t } from '@/localisation/t';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import * as requests from '../requests';
import { ssoClient } from '../sso/client';
import type { Credentials, Instance, IsWanted, LoginResponse } from '../types';
import { explainFailure } from './explainFailure';
import {
  initUserInstances,
  isSameInstance,
  redirectToEmployeeCodeValidation,
  submitEmployeeCode,
  switchToInstance,
} from './instances';
import { setTwoFactorAuthStatus } from './localAuth';
import { logoutSilent } from './logout';
import { fetchWithRegionCheck } from './regions';
import { completeSignIn } from './signIn';
import { validateAccountBySms } from './twoFactor';
import { recordLogin, setCentralApiToken } from './user';

const { LOGIN } = actionTypes.USER;

/** Few sign-ins lead to an onboarding, so its code stays out of the login page. */
const loadOnboarding = async () => ({
  ...(await import('../employeeRecord/actions/details')),
  ...(await import('../employeeRecord/actions/entry')),
});
const loggedIn = () => ({ type: LOGIN.SUCCESS });

const attempts = createLatest();
const always: IsWanted = () => true;

/**
 * Signs in with an e-mail address and a password, or with the token of a single sign-on. Also sends a new code by
 * SMS, for a page that may be closed meanwhile.
 */
export const login =
  ({ email, password, cognitoAccessToken }: Credentials, isWanted = always): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!cognitoAccessToken && (!email || !password)) {
      dispatch(setErrorSettings(t.Login.msg_FillFields));
      return;
    }
    // An onboarding that was given up on this phone may have left its company's.
    l.reset();
    const isNewest = attempts.ask();
    const credentials: Credentials = cognitoAccessToken ? { cognitoAccessToken } : { email, password };
    const { appSettingsReducer, pushNotificationsReducer } = getState();
    const parameters = {
      ...credentials,
      deviceId: appSettingsReducer.uniqueDeviceId,
      deviceToken: pushNotificationsReducer.deviceToken,
      isDevelopment: false,
    };
    let isHalfway = false;
    try {
      const response = await dispatch(fetchWithRegionCheck(requests.login, parameters));
      if (!isNewest()) {
        return;
      }
      if (!isWanted()) {
        dispatch({ type: LOGIN.FAILURE });
        return;
      }
      const data = dispatch(expectData(response));
      isHalfway = true;
      // The request pipeline reads it to decide whether a request carries the single-sign-on token. Not before: a
      // mistyped password must not change what goes with the session of another tab.
      await CustomStorage.setItem(
        CustomStorage.loginType,
        cognitoAccessToken ? LoginType.sso : LoginType.email,
      );
      if (cognitoAccessToken) {
        // The field holds the address of whoever signed in before, and the service doesn't tell this person's.
        dispatch(recordLogin(''));
        // The single sign-on now stored is no longer that of a session which another tab has stored.
        await CustomStorage.removeItem(CustomStorage.centralApiSessionToken);
      }
      dispatch(setCentralApiToken(data.centralApiSessionToken ?? null));
      await dispatch(setTwoFactorAuthStatus(Boolean(data.smsConfirmationRequired), true));
      await dispatch(takeRoad(credentials, data));
    } catch (error) {
      if (isNewest()) {
        if (isHalfway) {
          // The person is still on the login page, which must not count as signed in.
          dispatch(setCentralApiToken(null));
        }
        dispatch(explainFailure(error));
        dispatch({ type: LOGIN.FAILURE, error });
        if (cognitoAccessToken) {
          await ssoClient.forget();
        }
      }
    }
  };

/** Where a sign-in goes on, by what the service has answered. */
const takeRoad =
  (credentials: Credentials, answer: LoginResponse): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { email = '', password = '' } = credentials;
    const { smsConfirmationRequired, passwordChangeRequired, onboardingCode, instances } = answer;
    if (smsConfirmationRequired) {
      dispatch(loggedIn());
      dispatch(confirmBySms(credentials, answer));
    } else if (passwordChangeRequired) {
      dispatch(loggedIn());
      redirectToPasswordCreation(password);
    } else if (onboardingCode && instances?.length) {
      dispatch(redirectToEntryPointSelection(email, password, onboardingCode, instances));
      dispatch(loggedIn());
    } else if (onboardingCode) {
      const { onChange, proceedToOnboarding } = await loadOnboarding();
      // They have no company yet. A refusal on the way there must not end in a log-out.
      dispatch(logoutSilent());
      dispatch(onChange(password, 'Password'));
      await dispatch(proceedToOnboarding(email, onboardingCode, false));
      dispatch(loggedIn());
    } else {
      await dispatch(postLogin(instances));
      dispatch(loggedIn());
    }
  };

const confirmBySms =
  (credentials: Credentials, { passwordChangeRequired }: LoginResponse): AppThunk =>
  (dispatch) =>
    dispatch(
      validateAccountBySms({
        onRequest: () => dispatch(showGlobalLoader()),
        onResponse: async (error, result, isWanted) => {
          try {
            if (!isWanted()) {
              return;
            }
            if (error) {
              dispatch(explainFailure(error));
            } else if (passwordChangeRequired && credentials.password) {
              redirectToPasswordCreation(credentials.password, navigator.replace);
            } else {
              await dispatch(postLogin(result?.instances, isWanted));
            }
          } catch (failure) {
            dispatch(explainFailure(failure));
          } finally {
            dispatch(hideGlobalLoader());
          }
        },
        // Signing in again is what makes the service send a new code.
        onResend: (isWanted) => dispatch(login(credentials, isWanted)),
      }),
    );

const redirectToPasswordCreation = (temporaryPassword: string, open = navigator.push): void =>
  open({ ..._navPages.CreatePasswordPage, pageProps: { temporaryPassword } });

const redirectToEntryPointSelection =
  (email: string, password: string, onboardingCode: string, instances: Instance[]): AppThunk =>
  (dispatch) => {
    const isWanted = () => navigator.isOpen(page);
    const takePlace = (next: Route) => {
      if (isWanted()) {
        navigator.replace(next);
      }
    };
    const onSelect = async (entryPoint: AppEntryPoint): Promise<void> => {
      dispatch(showGlobalLoader());
      try {
        if (entryPoint === AppEntryPoint.login) {
          await dispatch(postLogin(instances, isWanted));
        } else {
          const { onChange, proceedToOnboarding } = await loadOnboarding();
          dispatch(logoutSilent());
          dispatch(onChange(password, 'Password'));
          await dispatch(proceedToOnboarding(email, onboardingCode, false, takePlace));
        }
      } catch (error) {
        dispatch(explainFailure(error));
        navigator.popPage(page);
      } finally {
        dispatch(hideGlobalLoader());
      }
    };
    const onPressBack = () => navigator.popPage(page);
    const page: Route = { ..._navPages.SelectEntryPoint, pageProps: { onSelect, onPressBack } };
    navigator.push(page);
  };

/** From a list of companies to the default screen, with a detour where a code or a choice is missing. */
export const postLogin =
  (given?: Instance[] | null, isWanted = always, hasChosen = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { defaultInstance, instances, hasActiveSession, isLinkConfirmed } = await dispatch(
      initUserInstances(given),
    );
    if (!isWanted()) {
      return;
    }
    if (!isLinkConfirmed) {
      dispatch(hideGlobalLoader());
      const enter = (confirmed: Instance, isStillWanted: IsWanted) =>
        dispatch(completeSignIn(confirmed, isStillWanted));
      const onCodeSubmit = dispatch(submitEmployeeCode(defaultInstance, enter));
      await dispatch(redirectToEmployeeCodeValidation(defaultInstance, onCodeSubmit));
    } else if (!hasActiveSession) {
      const isInNone = instances.every(({ sessionToken }) => !sessionToken);
      dispatch(redirectToInstanceSelection(instances, !hasChosen && isInNone && instances.length > 1));
    } else {
      await dispatch(completeSignIn(defaultInstance, isWanted));
    }
  };

/** `isFirstChoice`: the person has several companies and is in none yet, so none has turned out unavailable. */
const redirectToInstanceSelection =
  (instances: Instance[], isFirstChoice: boolean): AppThunk =>
  (dispatch) => {
    const isWanted = () => navigator.isOpen(page);
    const onSelect = async (chosen: Instance): Promise<void> => {
      dispatch(showGlobalLoader());
      try {
        const company = await dispatch(switchToInstance(chosen));
        const others = instances
          .filter((instance) => !isSameInstance(instance, chosen))
          .map((instance) => ({ ...instance, isDefault: false }));
        if (isWanted()) {
          await dispatch(postLogin([...others, { ...chosen, ...company, isDefault: true }], isWanted, true));
        }
      } catch (error) {
        dispatch({ type: LOGIN.FAILURE });
        dispatch(explainFailure(error));
      } finally {
        dispatch(hideGlobalLoader());
      }
    };
    const page: Route = {
      ..._navPages.SelectInstancePage,
      data: { instances, onSelect, isFirstChoice },
    };
    dispatch(hideGlobalLoader());
    navigator.push(page);
  };
