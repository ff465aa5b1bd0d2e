/*
 * Builds the request actions for authorising timesheets: reading a day's rows, generating
 * timesheets, changing their authorisation and reading the summaries of a span of days. Nothing is
 * sent from here; each function returns a plain object for the caller to dispatch. Three of them
 * share a local helper, while the day's rows reuse the common query builder and add the date for
 * the reducer.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { DaySummary } from '@/core/state/records';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import { getAuthorisations, type AuthorisationsQuery } from '@/core/timesheets/requests';

const { TIMESHEET_AUTHORISATION } = actionTypes;

/**
 * Takes a whole group of action types but uses only its REQUEST. Without a body the key is left
 * out altogether, not set to undefined.
 */
const request = <T>(
  { REQUEST: type }: { REQUEST: RequestAction['type'] },
  method: HttpMethod,
  path: string,
  body?: object,
): RequestAction<T> => ({ type, method, server: Server.kw, path, ...(body && { body }) });

/** What became of one planned shift. */
export interface GenerateRowResult {
  RosterItemGuidKey: string;
  Success: boolean;
  ErrorMessage?: string | null;
}

/** The rows of a day and tab. */
export const getTA = (query: AuthorisationsQuery): RequestAction<TimesheetAuthRow[]> => ({
  ...getAuthorisations(TIMESHEET_AUTHORISATION.GET_TIMESHEET_AUTHORISATION.REQUEST, query),
  reducerData: { date: query.date },
});

/**
 * The answer has a result for each row, so read every `Success` rather than treating the call as
 * one outcome.
 */
export const generateTimesheet = (GuidKeys: string[]) =>
  request<GenerateRowResult[]>(
    TIMESHEET_AUTHORISATION.GENERATE_TIMESHEET,
    HttpMethod.patch,
    '/Authorisations/Generate',
    { GuidKeys },
  );

export const authoriseTA = (GuidKeys: string[], IsAuthorise: boolean) =>
  request(
    TIMESHEET_AUTHORISATION.CHANGE_AUTHORISATION_SHIFT_STATUS,
    HttpMethod.patch,
    '/Authorisations/Authorise',
    { IsAuthorise, GuidKeys },
  );

/** Both are starts of days, as the service takes them. */
export const getSummary = (dateStart: string, dateEnd: string) =>
  request<(DaySummary & { Date: string })[]>(
    TIMESHEET_AUTHORISATION.GET_TIMESHEET_AUTHORISATION_SUMMARY,
    HttpMethod.get,
    UrlExt.withQuery('/Authorisations/GetAuthTimesheetSummary', { dateStart, dateEnd }),
  );
