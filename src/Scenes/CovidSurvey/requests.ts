/*
 * Describes the request that sends a completed survey. Making it sends nothing: that happens when
 * the caller dispatches it through `send`.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { type CovidSurveyAction, HttpMethod, Server } from '@/core/codes';

import type { CovidSurveyAnswer } from './answers';

export interface WorkDetails {
  location?: string | null;
  department?: string | null;
  role?: string | null;
}

/**
 * The work details lie flat beside the other fields, because the caller spreads them into the
 * body.
 */
export interface CovidSurveySubmission extends WorkDetails {
  employeeCode?: string | null;
  firstName: string;
  lastName: string;
  action: CovidSurveyAction;
  dateTime: string;
  survey: CovidSurveyAnswer[];
}

export const submitSurvey = (body: CovidSurveySubmission): RequestAction<{ success?: boolean } | null> => ({
  type: actionTypes.COVID_SURVEY.SUBMIT.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/covidsurvey',
  body,
  shouldSkipTimezone: true,
  isSilent: true,
});
