/*
 * Describes the calls for signing in and out, for the companies of a person, and for the profile
 * and settings. Each function returns a plain action with type, method, server and path, and sends
 * nothing itself. Questions about the account go to the central service, profile and settings to
 * the server of the company, and the login carries its own address.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';

import type { Instance, LoginResponse, UserSettings } from './types';

/**
 * Serves both ways to sign in: email with password, or `cognitoAccessToken`. The type demands
 * neither, so the caller has to fill one of them.
 */
export interface LoginRequest {
  /** Central address of the region that is tried. */
  baseUrl: string;
  email?: string;
  password?: string;
  cognitoAccessToken?: string;
  deviceId?: string | null;
  deviceToken?: string | null;
  isDevelopment?: boolean;
}

/**
 * The region is still being tried, so the whole address stands in the path and the server is
 * `Server.any`. The access token goes into the body and the credentials; with an email login it is
 * undefined in both.
 */
export const login = ({
  baseUrl,
  email,
  password,
  deviceId,
  deviceToken,
  isDevelopment,
  cognitoAccessToken,
}: LoginRequest): RequestAction<LoginResponse> => ({
  type: actionTypes.USER.LOGIN.REQUEST,
  method: HttpMethod.post,
  server: Server.any,
  path: `${baseUrl}/user/login/`,
  body: { email, password, deviceId, deviceToken, isDevelopment, cognitoAccessToken },
  credentials: { accessToken: cognitoAccessToken },
});

interface UserProfile {
  GuidKey: string;
  FirstName: string | null;
  LastName: string | null;
  EmployeeCode: string | null;
}

export const getUserInstances = (): RequestAction<{ instances: Instance[] }> => ({
  type: actionTypes.USER.GET_USER_INSTANCES.REQUEST,
  method: HttpMethod.get,
  server: Server.centralApi,
  path: '/user/instancelist',
});

/**
 * Both keys are needed, because one person can have two jobs in the same company, which then
 * differ only in `userGuidKey`.
 */
export const switchInstance = (
  instanceId: string | number,
  userGuidKey: string,
): RequestAction<{ company: Instance }> => ({
  type: actionTypes.USER.SWITCH_INSTANCE.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/switchinstance',
  body: { instanceId, userGuidKey },
});

/**
 * The answer holds only some members of the company, so it has to be laid over what is already
 * known.
 */
export const checkEmployeeCode = (
  instanceId: string | number,
  employeeGuidKey: string,
  code: string,
): RequestAction<{ companyKWInfo: Partial<Instance> }> => ({
  type: actionTypes.USER.CHECK_EMPLOYEE_CODE.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/checkemployeecode',
  body: { instanceId, employeeGuidKey, code },
});

export const getUserProfile = (): RequestAction<UserProfile> => ({
  type: actionTypes.USER.GET_USER_PROFILE.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/account/GetProfile',
});

export const getSettings = (): RequestAction<UserSettings> => ({
  type: actionTypes.USER.GET_SETTINGS.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: '/Common/UserSettings',
});

/**
 * Takes just the settings that change.
 */
export const setSettings = (settings: Partial<UserSettings>): RequestAction<{ Success: boolean }> => ({
  type: actionTypes.USER.SET_SETTINGS.REQUEST,
  method: HttpMethod.put,
  server: Server.kw,
  path: '/Common/UserSettings',
  body: settings,
  shouldSkipTimezone: true,
});

export const logoutCentralApi = (): RequestAction => ({
  type: actionTypes.LOGOUT.CENTRAL_API.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/logout',
  isSilent: true,
});

/**
 * The token travels in the body here, to name the session that the code is to confirm.
 */
export const authoriseSession = (
  validationCode: string,
  sessionToken: string | null,
): RequestAction<{ success: boolean; instances: Instance[] }> => ({
  type: actionTypes.TWO_FACTOR_AUTH.AUTHORISE_SESSION.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/authorisesession',
  body: { validationCode, sessionToken },
});
