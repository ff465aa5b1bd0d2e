import type { ActionType } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type TimesheetType } from '@/core/codes';
import { timezoneOffset } from '@/core/dates';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';

export interface AuthorisationsQuery {
  /** "YYYY-MM-DD" */
  date: string;
  type: TimesheetType;
  /** Narrowed by the dashboard's filters in place of the page's own. */
  isFromDashboard?: boolean;
}

export const timesheetRequest = <T>(
  type: ActionType,
  guidKey: string,
  method: HttpMethod = HttpMethod.get,
): RequestAction<T> => ({ type, method, server: Server.kw, path: `/Timesheet/${guidKey}` });

/** A day's timesheets of a manager's employees, or their no-shows, all at once. */
export const getAuthorisations = (
  requestType: ActionType,
  { date, type, isFromDashboard = false }: AuthorisationsQuery,
): RequestAction<TimesheetAuthRow[]> => ({
  type: requestType,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery('/Authorisations', {
    date,
    timezoneOffset: timezoneOffset(),
    type,
    take: 9999,
    skip: 0,
    isFromDashboard,
  }),
});
