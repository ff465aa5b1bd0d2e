/*
 * Builds the actions that change what the store knows of the signed-in person, and the thunks that
 * fetch or save that person's profile and settings. The thunks wrap a request in `load` and
 * dispatch it; the profile goes on into the store, the settings go back to the caller.
 * `completeSignIn` depends on their order: it resets the role first and records the session token
 * and endpoint before it asks for the profile.
 */
import { actionTypes } from '@/core/actionTypes';
import { load } from '@/core/api/answer';
import { setCurrentUser } from '@/core/crashReporter';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';

import * as requests from '../requests';
import type { Instance, UserSettings } from '../types';

const { USER } = actionTypes;

export const recordLogin = (text: string) => ({ type: USER.RECORD_LOGIN, text });
export const recordPassword = (text: string) => ({ type: USER.RECORD_PASSWORD, text });
export const clearPassword = () => recordPassword('');
export const clearUserAuth = () => ({ type: USER.CLEAR_USER_AUTH });
export const setCentralApiToken = (payload: string | null) => ({ type: USER.SET_CENTRAL_API_TOKEN, payload });
export const setUserKey = (payload: string) => ({ type: USER.SET_USER_KEY, payload });
export const setUserInstances = (payload: Instance[]) => ({ type: USER.SET_USER_INSTANCES, payload });
/**
 * Null and a missing list both become `[]`, so the payload is an array either way.
 */
export const setFeatures = (features?: string[] | null) => ({
  type: USER.SET_FEATURES,
  payload: features ?? [],
});
export const recordPostLogin = (sessionToken: string | null, endpointUrl: string | null) => ({
  type: USER.RECORD_POST_LOGIN,
  sessionToken,
  endpointUrl,
});
export const clearInitialData = () => ({ type: actionTypes.CLEAR_INITIAL_DATA });

/** Changes between the employee's and the manager's side of the app, and remembers it for the next start. */
export const setUserRole = (isManager: boolean) => {
  // Nobody waits for this write, as the creator has to return its action at once. Calling the
  // creator is enough to store the role, even if the action is never dispatched.
  void CustomStorage.setItem(CustomStorage.isManagerRole, JSON.stringify(isManager));
  return { type: USER.SET_USER_ROLE, payload: isManager };
};

export const setSystemSettings =
  (settings?: Record<string, unknown> | null): AppThunk =>
  (dispatch) => {
    // A company without settings has the usual ones, not those of the company before it.
    const payload = settings ?? {};
    // A value that fails this check dispatches nothing, and the settings in the store stay as they
    // were.
    if (ObjectExt.isObject(payload)) {
      dispatch({ type: actionTypes.SET_SYSTEM_SETTINGS, payload });
    }
  };

export const resetSystemSettings = () => ({ type: actionTypes.RESET_SYSTEM_SETTINGS });

export const getUserProfile = (): AppThunk<Promise<void>> => async (dispatch) => {
  // If the load rejects, neither dispatch below runs and the caller gets the error.
  const data = await dispatch(load(requests.getUserProfile()));
  dispatch({
    type: USER.SET_USER_PROFILE,
    payload: {
      guidKey: data.GuidKey,
      firstName: data.FirstName ?? '',
      lastName: data.LastName ?? '',
      employeeCode: data.EmployeeCode,
    },
  });
  dispatch(setCurrentUser());
};

export const getSettings = (): AppThunk<Promise<Partial<UserSettings>>> => (dispatch) =>
  dispatch(load(requests.getSettings()));

export const setSettings =
  (settings: Partial<UserSettings> = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(load(requests.setSettings(settings)));
  };
