import { actionTypes } from '@/core/actionTypes';
import { analyticsActions } from '@/core/analytics';
import { asList, load, refuse } from '@/core/api/answer';
import { setLocalisation, underLoader } from '@/core/appActions';
import { config } from '@/core/config';
import { CrashReporter } from '@/core/crashReporter';
import { getParts } from '@/core/parts';
import { quietly } from '@/core/quietly';
import type { AppThunk } from '@/core/store';
import { dictionaries, l, type LocalisationStrings } from '@/localisation/l';
import { navigateToDefaultScreen } from '@/navigation/actions';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { setPermissions } from '../permissions';
import * as requests from '../requests';
import { isLoggedIn } from '../selectors';
import type { Instance, IsWanted } from '../types';
import { explainFailure } from './explainFailure';
import { getSecuritySettings, setLocalAuthMethod } from './localAuth';
import { isPageInStack } from './twoFactor';
import {
  clearUserAuth,
  getUserProfile,
  setFeatures,
  setSystemSettings,
  setUserInstances,
  setUserKey,
  setUserRole,
} from './user';

type InstanceKey = Pick<Instance, 'instanceId' | 'userGuidKey'>;

/** Somebody with two jobs in one company has two entries with the same `instanceId`. */
export const isSameInstance = (a: InstanceKey, b: InstanceKey): boolean =>
  a.instanceId === b.instanceId && a.userGuidKey === b.userGuidKey;

export interface UserInstances {
  /** Entries as received, with their features, settings and strings. */
  defaultInstance: Instance;
  instances: Instance[];
  hasActiveSession: boolean;
  isLinkConfirmed: boolean;
}

/** Companies that ask for no employee code say nothing about it. */
const isLinkConfirmed = ({ isConfirmed }: Instance): boolean => isConfirmed !== false;

export const initUserInstances =
  (given?: Instance[] | null): AppThunk<Promise<UserInstances>> =>
  async (dispatch) => {
    const instances: Instance[] = given?.length
      ? given
      : asList((await dispatch(load(requests.getUserInstances()))).instances);
    dispatch(setUserInstances(instances));
    const defaultInstance = instances.find(({ isDefault }) => isDefault)!;
    return {
      defaultInstance,
      instances,
      hasActiveSession: Boolean(defaultInstance.sessionToken),
      isLinkConfirmed: isLinkConfirmed(defaultInstance),
    };
  };

/**
 * Only asks: the answer to a session that has ended signs the person out. The session of a sign-in that waits
 * for its SMS code would be refused as well, just when the person comes back from reading the SMS.
 */
export const refreshInstances = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isWaitingForCode = isPageInStack(_navPages.AccountValidationPage.title);
  if (isLoggedIn(getState()) && !isWaitingForCode) {
    await dispatch({ ...requests.getUserInstances(), isSilent: true }).catch(CrashReporter.notifyDefect);
  }
};

/** Gives the full record of the company. */
export const switchToInstance =
  ({ instanceId, userGuidKey }: InstanceKey): AppThunk<Promise<Instance>> =>
  async (dispatch) => {
    const data = await dispatch(load(requests.switchInstance(instanceId, userGuidKey)));
    return data.company ?? dispatch(refuse(data));
  };

/** Gives what the service knows of the person in that company, once the code is right. */
export const checkEmployeeCode =
  (
    instanceId: Instance['instanceId'],
    userGuidKey: string,
    code: string,
  ): AppThunk<Promise<Partial<Instance>>> =>
  async (dispatch) => {
    const data = await dispatch(load(requests.checkEmployeeCode(instanceId, userGuidKey, code)));
    return data.companyKWInfo ?? dispatch(refuse(data));
  };

type OnCodeSubmit = (code: string, isWanted: IsWanted) => Promise<void>;

export const redirectToEmployeeCodeValidation =
  (
    instance: Instance,
    onCodeSubmit: OnCodeSubmit,
    navBarLeftCallback?: () => void,
  ): AppThunk<Promise<void>> =>
  async () => {
    const page: Route = {
      ..._navPages.AccountValidationPage,
      data: {
        isEmployeeCode: true,
        instanceName: instance.name,
        onCodeSubmit: (code: string) => onCodeSubmit(code, () => navigator.isOpen(page)),
      },
      ...(navBarLeftCallback && { navBarLeftCallback }),
    };
    navigator.push(page);
  };

/** What the employee-code page does with a code: a wrong one leaves the page open for another try. */
export const submitEmployeeCode =
  (
    instance: Instance,
    enter: (confirmed: Instance, isWanted: IsWanted) => Promise<unknown>,
  ): AppThunk<OnCodeSubmit> =>
  (dispatch) =>
  (code, isWanted) => {
    const confirm = async () => {
      const known = await dispatch(checkEmployeeCode(instance.instanceId, instance.userGuidKey, code));
      if (isWanted()) {
        await enter({ ...instance, ...known }, isWanted);
      }
    };
    return dispatch(underLoader(confirm)).catch((error) => void dispatch(explainFailure(error)));
  };

/** The company's own texts where it has them, else the built-in ones. */
export const setupLocalisation =
  (strings?: LocalisationStrings | null): AppThunk =>
  (dispatch, getState) => {
    const hasOwnTexts = getState().userReducer.useKWDictionariesSupported;
    dispatch(setLocalisation((hasOwnTexts ? strings : dictionaries) ?? {}));
  };

/** Where requests go from now on, who the person is there, and what the company has, sets and says. */
export const adoptCompany =
  (company: Instance): AppThunk =>
  (dispatch) => {
    config.endpointUrl = company.endpointUrl ?? null;
    dispatch(setUserKey(company.userGuidKey));
    dispatch(setSystemSettings(company.systemSettings));
    // The features decide whose texts the next step takes.
    dispatch(setFeatures(company.features));
    dispatch(setupLocalisation(company.localisationStrings));
  };

/** The list of companies once `entered` is the current one; only its session goes on. */
const recordNextInstance =
  (entered: Instance, sessionToken: string | null): AppThunk =>
  (dispatch, getState) => {
    const others = getState()
      .userReducer.instances.filter((instance) => !isSameInstance(instance, entered))
      .map((instance) => ({ ...instance, isDefault: false, sessionToken: null }));
    dispatch({
      type: actionTypes.USER.SET_NEXT_INSTANCE_DATA,
      payload: { sessionToken, instances: [...others, { ...entered, sessionToken, isDefault: true }] },
    });
  };

/** What the pages of a company need before they are shown. */
const prepareSession =
  ({ permissions }: Instance): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(setPermissions(permissions, true));
    await dispatch(setLocalAuthMethod());
    await dispatch(getSecuritySettings());
    await dispatch(getUserProfile());
    await dispatch(analyticsActions.identify());
  };

/** "codeRequired": the employee-code page is open, and a confirmed code ends on the default screen. */
export type SwitchOutcome = 'entered' | 'codeRequired' | 'failed' | 'refused';

const applyInstance =
  (instance: Instance, navigate: boolean): AppThunk<Promise<SwitchOutcome>> =>
  async (dispatch, getState) => {
    const company: Instance = { ...instance, ...(await dispatch(switchToInstance(instance))) };

    // No wait from here to the new token: a request or a picture drawn in between would take the old
    // company's token to the new company's server.
    // The next company may have no texts of its own.
    l.reset();
    dispatch(adoptCompany(company));
    dispatch(recordNextInstance(instance, company.sessionToken ?? null));

    const isReady = await dispatch(prepareSession(company)).then(
      () => true,
      (error) => {
        dispatch(explainFailure(error));
        return false;
      },
    );
    if (!isLoggedIn(getState())) {
      return 'failed';
    }
    dispatch(clearUserAuth());
    dispatch(setUserRole(false));
    dispatch({ type: actionTypes.RESET_INSTANCE_DATA });
    if (!isReady) {
      // There is no way back to the old company, and its pages would send what they show to the new one.
      dispatch(navigateToDefaultScreen());
      return 'failed';
    }
    const { fetchChats, fetchNotifications } = getParts();
    if (fetchChats && fetchNotifications) {
      dispatch(quietly(fetchChats())).catch(CrashReporter.notifyDefect);
      dispatch(quietly(fetchNotifications())).catch(CrashReporter.notifyDefect);
    }
    if (navigate) {
      dispatch(navigateToDefaultScreen());
    }
    await dispatch(analyticsActions.logSignInEvent());
    return 'entered';
  };

let isSwitching = false;

/** Two switches at once would mix two companies, so a second one is refused while one runs. */
const alone =
  (run: () => Promise<SwitchOutcome>): AppThunk<Promise<SwitchOutcome>> =>
  async (dispatch) => {
    if (isSwitching) {
      return 'refused';
    }
    isSwitching = true;
    try {
      return await dispatch(underLoader(run));
    } catch (error) {
      dispatch(explainFailure(error));
      return 'failed';
    } finally {
      isSwitching = false;
    }
  };

/** Changes to another of the person's companies. Never rejects; the outcome says how it ended. */
export const switchInstance =
  (instance: Instance, navigate = true): AppThunk<Promise<SwitchOutcome>> =>
  (dispatch) =>
    dispatch(
      alone(async () => {
        const company: Instance = { ...instance, ...(await dispatch(switchToInstance(instance))) };
        if (company.sessionToken && isLinkConfirmed(company)) {
          return dispatch(applyInstance(company, navigate));
        }
        const enter = (confirmed: Instance) =>
          dispatch(alone(() => dispatch(applyInstance(confirmed, true))));
        const onCodeSubmit = dispatch(submitEmployeeCode(company, enter));
        await dispatch(redirectToEmployeeCodeValidation(company, onCodeSubmit));
        return 'codeRequired';
      }),
    );
