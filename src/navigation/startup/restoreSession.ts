import { setErrorSettings } from '@/core/alert';
import { analyticsActions } from '@/core/analytics';
import { lookUp } from '@/core/api/outcome';
import { underLoader } from '@/core/appActions';
import { CrashReporter, setCurrentUser } from '@/core/crashReporter';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import {
  adoptCompany,
  initUserInstances,
  redirectToEmployeeCodeValidation,
  submitEmployeeCode,
  switchToInstance,
  type UserInstances,
} from '@/session/actions/instances';
import {
  checkLockScreenRequirements,
  getSecuritySettings,
  setLocalAuthMethod,
  setTwoFactorAuthStatus,
} from '@/session/actions/localAuth';
import { getUserProfile, recordLogin, setUserRole } from '@/session/actions/user';
import { setPermissions } from '@/session/permissions';
import { isModeSwitchingAvailable } from '@/session/selectors';
import type { Instance, IsWanted } from '@/session/types';

import { navigateToDefaultScreen } from '../actions';
import { resetToLoginPage } from '../back';
import { navigator } from '../navigator';
import { _navPages, type Route } from '../pages';
import { redirectToPendingRoute } from '../push/routing';
import { toObstacle } from './obstacle';

/**
 * False once start-up's own page is gone: somebody has logged out while it tried again. Whatever comes in then is
 * nobody's, and another person may have signed in.
 */
export const isStarting = (): boolean =>
  navigator.getCurrentRoutes().some(({ title }) => title === _navPages.AfterSplash.title);

const readFlag = async (key: string) => (await CustomStorage.getItem(key)) === 'true';

const restoreUser = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const email = await CustomStorage.getItem(CustomStorage.userEmail);
  if (email) {
    dispatch(recordLogin(email));
  }
  await dispatch(lookUp(getUserProfile()));
  // The rights may have been taken away since, and with them the way back to the employee's side.
  const wasManager = await readFlag(CustomStorage.isManagerRole);
  dispatch(setUserRole(wasManager && isModeSwitchingAvailable(getState())));
  dispatch(setCurrentUser());
};

const restoreSecurity = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(setLocalAuthMethod());
  await dispatch(setTwoFactorAuthStatus(await readFlag(CustomStorage.isTwoFactorEnabled)));
  await dispatch(getSecuritySettings());
};

/** Puts the session of a company in force and shows its first page. */
const enterInstance =
  (instance: Instance, isWanted: IsWanted = isStarting): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(adoptCompany(instance));
    await dispatch(setPermissions(instance.permissions));
    // The phone answers while the profile is on its way.
    await Promise.all([dispatch(restoreUser()), dispatch(restoreSecurity())]);
    if (!isWanted()) {
      return;
    }
    const identified = dispatch(analyticsActions.identify());
    if (!(await dispatch(redirectToPendingRoute()))) {
      if (!isWanted()) {
        return;
      }
      dispatch(navigateToDefaultScreen());
    }
    // Before anything else is waited for: nobody reads the page first.
    dispatch(checkLockScreenRequirements());
    await identified;
    await dispatch(analyticsActions.logSignInEvent());
  };

const chooseInstance =
  (instances: Instance[]): AppThunk =>
  (dispatch) => {
    const enter = (chosen: Instance) =>
      underLoader(async () => {
        await dispatch(switchToInstance(chosen));
        if (navigator.isOpen(page)) {
          await dispatch(restoreSession());
          navigator.popPage(page);
        }
      });
    const page: Route = {
      ..._navPages.SelectInstancePage,
      data: {
        instances,
        // After a failure the page is still there for another try.
        onSelect: (chosen: Instance) =>
          dispatch(enter(chosen)).catch((error) => {
            CrashReporter.notifyDefect(error);
            dispatch(setErrorSettings(toObstacle(error).text));
          }),
      },
    };
    navigator.push(page);
  };

/** Goes on with a stored session: into the company, or to the page that is still missing on the way there. */
export const restoreSession =
  (found?: UserInstances): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { defaultInstance, instances, hasActiveSession, isLinkConfirmed } =
      found ?? (await dispatch(lookUp(initUserInstances())));
    if (!hasActiveSession) {
      dispatch(chooseInstance(instances));
    } else if (!isLinkConfirmed) {
      const enter = (confirmed: Instance, isWanted: IsWanted) => dispatch(enterInstance(confirmed, isWanted));
      const onCodeSubmit = dispatch(submitEmployeeCode(defaultInstance, enter));
      await dispatch(redirectToEmployeeCodeValidation(defaultInstance, onCodeSubmit, resetToLoginPage));
    } else {
      await dispatch(enterInstance(defaultInstance));
    }
  };
