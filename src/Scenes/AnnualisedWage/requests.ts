/*
 * Describes the two calls to the service, as plain request objects that the actions send. The key
 * travels encoded in the query when hours are fetched, and in the body when they are confirmed.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';

import type { AnnualWageSummary } from './types';

const { FETCH_SUMMARY, CONFIRM_HOURS } = actionTypes.ANNUAL_WAGE;

/** The key comes from a link in a message, and so from anybody. */
export const fetchSummary = (confirmationGuidKey: string): RequestAction<AnnualWageSummary> => ({
  type: FETCH_SUMMARY.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Timesheet/AnnualWage?confirmationGuidKey=${encodeURIComponent(confirmationGuidKey)}`,
});

/**
 * The parameter's name is also the field's name in the body, so renaming it would change what is
 * sent.
 */
export const confirmHours = (AnnualWageConfirmationGuidKey: string): RequestAction => ({
  type: CONFIRM_HOURS.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/AnnualWage/Confirm',
  body: { AnnualWageConfirmationGuidKey },
});
