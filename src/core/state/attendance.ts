/*
 * Describes the attendance that a manager sees: departments by day and tab, the shifts in them,
 * one shift in detail, and the employees to whom a shift can be offered. The state keeps these
 * side by side with loading and error flags of their own, so one list can refresh while another
 * stays. The chosen day and the department key decide which part shows.
 */
import type { AttendanceResponseStatus, EmployeeAvailability } from '@/core/codes';
import { now, toDay } from '@/core/dates';

import type { DayLists, DaySummary, LDR, MSSFilter } from './records';

export interface AttendanceDepartment {
  DepartmentGuidKey: string;
  DepartmentName: string;
  EmployeeCount: number;
}

export interface AttendanceShift {
  Status: AttendanceResponseStatus;
  EmployeeGuidKey: string;
  EmployeeName: string;
  EmployeeCode: string;
  HasAvatar: boolean;
  Role?: string | null;
  /**
   * The three keys are optional one by one: a shift may be rostered without a timesheet, or worked
   * without a roster.
   */
  RosterItemGuidKey?: string | null;
  TimesheetGuidKey?: string | null;
  CheckInGuidKey?: string | null;
  /** R: rostered, A: adjusted, neither: actual. */
  DTRStart?: string | null;
  DTREnd?: string | null;
  DTStart?: string | null;
  DTEnd?: string | null;
  DTAStart?: string | null;
  DTAEnd?: string | null;
}

export interface AttendanceBreak {
  /**
   * Without a prefix the times are the actual ones; DTA marks the adjusted ones, as in the shift.
   */
  BreakStart?: string | null;
  BreakEnd?: string | null;
  DTABreakStart?: string | null;
  DTABreakEnd?: string | null;
  ActualDurationSeconds?: number | null;
  AdjustedDurationSeconds?: number | null;
}

/**
 * Repeats the times of AttendanceShift but names the roster's key RosterGuidKey, not
 * RosterItemGuidKey, so the two records can't stand in for each other.
 */
export interface AttendanceShiftDetails {
  RosterGuidKey?: string | null;
  TimesheetGuidKey?: string | null;
  DTRStart?: string | null;
  DTREnd?: string | null;
  DTStart?: string | null;
  DTEnd?: string | null;
  DTAStart?: string | null;
  DTAEnd?: string | null;
  /**
   * The roster has a single break, as one pair of times, while the breaks taken are a list that
   * may be null.
   */
  DTRBreakStart?: string | null;
  DTRBreakEnd?: string | null;
  ActualBreaks?: AttendanceBreak[] | null;
  CheckInDate?: string | null;
  LDR: LDR & { LocationGuidKey?: string; DepartmentGuidKey?: string; RoleGuidKey?: string };
  ShiftTypeName?: string | null;
  ShiftTypeGuidKey?: string | null;
  PeriodName?: string | null;
  PeriodGuidKey?: string | null;
  AreaName?: string | null;
  AreaGuidKey?: string | null;
  Event?: string | null;
  EventGuidKey?: string | null;
  Function?: string | null;
  FunctionGuidKey?: string | null;
  Comments?: string | null;
  Phone?: string | null;
  Mobile?: string | null;
}

/** An employee to whom a shift can be offered. */
export interface AvailableEmployee {
  EmployeeGuidKey: string;
  EmployeeName: string;
  EmployeeCode: string;
  HasAvatar: boolean;
  Status: EmployeeAvailability;
  EmploymentType?: string | null;
  PeriodHours?: number | null;
  MaxHours?: number | null;
  MinHours?: number | null;
}

export interface AttendanceState {
  /** By day, then by tab. */
  attendanceList: Record<string, DayLists<AttendanceDepartment>>;
  departments: Record<string, AttendanceShift[]>;
  summary: Record<string, DaySummary>;
  isSummaryLoading: boolean;
  gettingAttendance: boolean;
  gettingAttendanceByDepartment: boolean;
  /**
   * Kept apart from the loading flag: when nothing is loading, this still tells a finished load
   * from one that never began.
   */
  gotAttendanceByDepartment: boolean;
  /** The list that shows couldn't be loaded. */
  hasAttendanceError: boolean;
  deleteTAFailure: boolean;
  isSendOfferLoaded: boolean;
  hasSendOfferError: boolean;
  isAvailableEmployeesLoading: boolean;
  isLoadingMoreEmployees: boolean;
  isRefreshingEmployees: boolean;
  hasLoadedAllEmployees: boolean;
  /** The next page of them couldn't be loaded. */
  hasMoreEmployeesError: boolean;
  isAttendanceDataLoading: boolean;
  /** "YYYY-MM-DD". */
  chosenDay: string;
  activeScreen: number;
  employeeCount: number;
  /** Null shows the list of departments. */
  departmentKey: string | null;
  detailsData: AttendanceShiftDetails | null;
  departmentName: string;
  availableEmployees: AvailableEmployee[];
  /**
   * Holds keys, not records, so a selection doesn't depend on the objects in availableEmployees,
   * which a refresh may replace.
   */
  selectedEmployeesGuids: string[];
  filters: MSSFilter[];
}

/**
 * A function, because the state depends on the current day and each call must give arrays and
 * records that no other state shares.
 */
export const initialAttendance = (): AttendanceState => {
  // Read once, so that chosenDay and the key in attendanceList name the same day even around
  // midnight.
  const day = toDay(now());
  return {
    attendanceList: { [day]: [[], [], []] },
    departments: {},
    summary: {},
    isSummaryLoading: false,
    gettingAttendance: false,
    gettingAttendanceByDepartment: false,
    gotAttendanceByDepartment: false,
    hasAttendanceError: false,
    deleteTAFailure: false,
    isSendOfferLoaded: false,
    hasSendOfferError: false,
    isAvailableEmployeesLoading: false,
    isLoadingMoreEmployees: false,
    isRefreshingEmployees: false,
    hasLoadedAllEmployees: false,
    hasMoreEmployeesError: false,
    isAttendanceDataLoading: false,
    chosenDay: day,
    activeScreen: 0,
    employeeCount: 0,
    departmentKey: null,
    detailsData: null,
    departmentName: '',
    availableEmployees: [],
    selectedEmployeesGuids: [],
    filters: [],
  };
};
