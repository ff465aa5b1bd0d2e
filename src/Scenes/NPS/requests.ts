/*
 * Describes the survey's two calls as request actions. Building one sends nothing; it has to be
 * dispatched, and its type leads to the matching reducer entries.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { c } from '@/core/constants';

export interface NpsSurveyResult {
  company?: string;
  role: string;
  firstName: string;
  lastName: string;
  country: string;
  location: string;
  employeeCount: number;
  /** The `id` of an `NpsTrigger`. */
  actionType: number;
  comment: string;
  score: number;
  isRegularEmployee: boolean;
  kwVersion?: string;
  os: string;
  platform: string;
  instanceType: string;
}

export const sendNpsSurvey = (body: NpsSurveyResult): RequestAction => ({
  type: actionTypes.NPS.SEND.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/sendnpssurvey',
  body,
});

/**
 * Country can be absent or null, and the call itself can fail, so the sender needs a fallback; the
 * tests expect 'N/A'.
 */
export const getUserDetails = (): RequestAction<{ Country?: string | null }> => ({
  type: actionTypes.NPS.GET_USER_DETAILS.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Employee/GetDetails',
  body: {},
  isSilent: true,
  // Nobody should wait for long to be rid of a survey.
  timeoutMs: c.HELP_TIMEOUT,
});
