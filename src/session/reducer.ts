/*
 * Keeps the session's part of the state: the person and the companies, the progress of the login,
 * the settings for lock, system and face recognition, and the rights. Each reducer is a table from
 * action type to change, put over its initial state by `injectReducer`. `setInstances` does the
 * most: from one list it sets the flags, token and address of the current company, and it also
 * writes the address into the shared `config`.
 */
import { actionTypes } from '@/core/actionTypes';
import { config } from '@/core/config';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { injectReducer } from '@/core/reducer';
import { initialState, type RootState } from '@/core/state';

import { toFeatureFlags } from './features';
import type { Instance } from './types';

type UserState = RootState['userReducer'];

/**
 * An action without a payload changes no value here, since spreading undefined adds nothing.
 */
const merge = <S>(state: S, { payload }: { payload?: Partial<S> }): S => ({ ...state, ...payload });

/**
 * The three names are taken out only to keep them out of `kept`. `setInstances` therefore has to
 * read the features from the payload and not from the shortened list.
 */
const withoutCompanyData = (instance: Instance): Instance => {
  const { features, localisationStrings, systemSettings, ...kept } = instance;
  return kept;
};

const setInstances = (state: UserState, { payload }: { payload: Instance[] }): UserState => {
  const current = payload.find(({ isDefault }) => isDefault);
  // An empty list ends here too. The error comes before the address is written, so `config` and
  // the state both stay as they were.
  if (!current) {
    throw new Error('The list of companies has no current one');
  }
  // Address and token change together, so that no request takes one company's token to another's server.
  config.endpointUrl = current.endpointUrl ?? null;
  return {
    ...state,
    ...toFeatureFlags(current.features),
    sessionToken: current.sessionToken ?? null,
    endpointUrl: current.endpointUrl ?? null,
    instances: payload.map(withoutCompanyData),
  };
};

const { USER } = actionTypes;

export const userReducer = injectReducer(initialState.userReducer, {
  [USER.RECORD_LOGIN]: (state, { text }) => ({ ...state, email: text }),
  [USER.RECORD_PASSWORD]: (state, { text }) => ({ ...state, password: text }),
  [USER.RECORD_POST_LOGIN]: (state, { endpointUrl, sessionToken }) => ({
    ...state,
    endpointUrl,
    sessionToken,
  }),
  [USER.SET_FEATURES]: (state, { payload }) => ({ ...state, ...toFeatureFlags(payload) }),
  [USER.SET_USER_PROFILE]: (state, { payload: { guidKey, firstName, lastName, employeeCode } }) => ({
    ...state,
    guidKey,
    firstName,
    lastName,
    employeeCode,
  }),
  [USER.SET_USER_INSTANCES]: setInstances,
  // Takes token and list as they are given; the address and the feature flags stay unchanged,
  // unlike in `setInstances`.
  [USER.SET_NEXT_INSTANCE_DATA]: (state, { payload: { sessionToken, instances } }) => ({
    ...state,
    sessionToken,
    instances,
  }),
  [USER.SET_USER_ROLE]: (state, { payload }) => ({ ...state, isManagerRole: payload }),
  [USER.CLEAR_USER_AUTH]: { email: '', password: '' },
  [USER.SET_CENTRAL_API_TOKEN]: (state, { payload }) => ({ ...state, centralApiSessionToken: payload }),
  [USER.SET_USER_KEY]: (state, { payload }) => ({ ...state, guidKey: payload }),
});

export const loginReducer = injectReducer(initialState.loginReducer, {
  [USER.LOGIN.REQUEST]: { isLoggingIn: true },
  [USER.LOGIN.SUCCESS]: { isLoggingIn: false },
  [USER.LOGIN.FAILURE]: { isLoggingIn: false },
});

export const appAuthenticationReducer = injectReducer(initialState.appAuthenticationReducer, {
  [actionTypes.UPDATE_SECURITY_SETTINGS]: merge,
});

/**
 * Each new set starts from the initial settings and not from the present ones, so a value of the
 * previous company can't stay behind.
 */
export const systemSettingsReducer = injectReducer(initialState.systemSettingsReducer, {
  // A setting that the service leaves empty is as it usually is.
  [actionTypes.SET_SYSTEM_SETTINGS]: (_state, { payload }) => ({
    ...initialState.systemSettingsReducer,
    ...ObjectExt.sanitise(payload ?? {}),
  }),
  [actionTypes.RESET_SYSTEM_SETTINGS]: () => initialState.systemSettingsReducer,
});

export const faceRecognitionReducer = injectReducer(initialState.faceRecognitionReducer, {
  [actionTypes.FACE_RECOGNITION.SET_DATA]: merge,
});

/**
 * `toPermissions` delivers a value for each flag, so merging replaces them all; a partial payload
 * would leave older rights in place.
 */
export const accessLevelPermissionsReducer = injectReducer(initialState.accessLevelPermissionsReducer, {
  [actionTypes.SET_ACCESS_LEVEL_PERMISSIONS]: merge,
  [actionTypes.RESET_ACCESS_LEVEL_PERMISSIONS]: () => initialState.accessLevelPermissionsReducer,
});
