import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, type PayPeriod, Server } from '@/core/codes';
import type { PayPeriodDay, TimesheetListEntry } from '@/core/state/timesheets';

const { TIMESHEETS } = actionTypes;

/** The loads of the list: the first page, the next one, and the first one again over the rows that show. */
export type ListGroup = 'FETCH_INITIAL' | 'FETCH_MORE' | 'REFRESH';

export interface ListRange {
  Take: number;
  Skip: number;
  /** As the service takes them. Without dates it counts from the newest timesheet. */
  DateFrom?: string;
  DateTo?: string;
}

export const getTimesheetsByDateRange = (
  range: ListRange,
  group: ListGroup,
): RequestAction<TimesheetListEntry[]> => ({
  type: TIMESHEETS[group].REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Timesheet/GetTimesheetsByDateRange',
  body: range,
});

export const getChartData = (periodState: PayPeriod): RequestAction<PayPeriodDay[]> => ({
  type: TIMESHEETS.LOAD_PAY_PERIOD_SUMMARY.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Timesheet/GetSummaryModel?periodState=${periodState}`,
});
