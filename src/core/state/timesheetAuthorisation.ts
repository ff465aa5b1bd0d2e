/*
 * State of the page on which timesheets are authorised: the chosen day and tab, the rows and
 * counts by day, and flags for loading, status changes and deletion. A row list is found by day
 * first and then by tab, while `summary` needs the day alone.
 */
import type { TimesheetType } from '@/core/codes';
import { now, toDay } from '@/core/dates';

import type { DayLists, DaySummary, MSSFilter } from './records';

/**
 * Neither key is on every row: a no-show lacks the timesheet's key, and a timesheet without a
 * roster lacks the roster item's.
 */
export interface TimesheetAuthRow {
  EmployeeGuidKey: string;
  EmployeeName: string;
  EmployeeCode: string;
  HasAvatar: boolean;
  NetHrs: number;
  Reason?: string | null;
  ShiftType?: string | null;
  IsLocked: boolean;
  /** Absent on no-shows. */
  TimesheetGuidKey?: string | null;
  /** Absent on timesheets without a roster. */
  RosterItemGuidKey?: string | null;
  DTRStart?: string | null;
  DTREnd?: string | null;
  DTRBreak?: number | null;
  DTAStart?: string | null;
  DTAEnd?: string | null;
  DTABreak?: number | null;
}

export interface TimesheetAuthorisationState {
  multiselectMode: boolean;
  gettingTimesheetAuthByDate: boolean;
  /** The list that was asked for last can't be had. */
  hasTimesheetAuthError: boolean;
  isSummaryLoading: boolean;
  changingStatusTA: boolean;
  deletingTA: boolean;
  deletedTA: boolean;
  deleteTAFailure: boolean;
  isUsingDashboardFilters: boolean;
  isTimesheetAuthDataLoading: boolean;
  activeScreen: TimesheetType;
  /** "YYYY-MM-DD". */
  chosenDay: string;
  /** By day, then by tab. */
  timesheetAuthShifts: Record<string, DayLists<TimesheetAuthRow>>;
  summary: Record<string, DaySummary>;
  filters: MSSFilter[];
}

export const initialTimesheetAuthorisation = (): TimesheetAuthorisationState => {
  // Read once, so that `chosenDay` and the key in `timesheetAuthShifts` agree even around
  // midnight. The chosen day thus has three empty lists from the start.
  const day = toDay(now());
  return {
    multiselectMode: false,
    gettingTimesheetAuthByDate: false,
    hasTimesheetAuthError: false,
    isSummaryLoading: false,
    changingStatusTA: false,
    deletingTA: false,
    deletedTA: false,
    deleteTAFailure: false,
    isUsingDashboardFilters: false,
    isTimesheetAuthDataLoading: false,
    activeScreen: 0,
    chosenDay: day,
    timesheetAuthShifts: { [day]: [[], [], []] },
    summary: {},
    filters: [],
  };
};
