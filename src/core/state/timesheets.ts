/*
 * Describes what the timesheet list and its chart of days hold in the store, with separate flags
 * for the first load, further pages, refresh, deletion and the chart, so that one can run without
 * the others showing as busy.
 */
import type { LDR } from './records';

export interface TimesheetListEntry {
  TimesheetGuidKey: string;
  ShiftType: string;
  /** See `TimesheetStatus`. */
  Status: number;
  LDR: LDR;
  DateTimeStart?: string;
  DateTimeEnd?: string;
  AdjustedDateTimeStart?: string | null;
  AdjustedDateTimeEnd?: string | null;
  IsLeaveType?: boolean;
  HasAttachments?: boolean;
  [field: string]: unknown;
}

export interface PayPeriodDay {
  Date: string;
  NetMins: number;
  Count: number;
}

export interface TimesheetsState {
  timesheets: TimesheetListEntry[];
  chartItems: PayPeriodDay[];
  isFetchingInitialTimesheets: boolean;
  isFetchingMoreTimesheets: boolean;
  isRefreshingTimesheets: boolean;
  isDeletingTimesheet: boolean;
  isLoadingChartData: boolean;
  isAllTimesheetsLoaded: boolean;
  /** The last load of the list has failed. */
  hasTimesheetsError: boolean;
}

/**
 * A function rather than a constant: each call builds new arrays, so two stores never share a
 * list.
 */
export const initialTimesheets = (): TimesheetsState => ({
  timesheets: [],
  chartItems: [],
  isFetchingInitialTimesheets: false,
  isFetchingMoreTimesheets: false,
  isRefreshingTimesheets: false,
  isDeletingTimesheet: false,
  isLoadingChartData: false,
  isAllTimesheetsLoaded: false,
  hasTimesheetsError: false,
});
