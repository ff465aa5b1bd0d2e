/*
 * State of the manager's dashboard: attendance and authorisation counts, the attendance list and
 * the number of leave approvals. The counts and the attendance list have loading flags of their
 * own, so one can show while the other is still on its way.
 */
import type { AttendanceShift } from './attendance';
import type { MSSFilter } from './records';

export interface DashboardAttendance {
  totalRostered: number;
  noStart: number;
  nonRostered: number;
  working: number;
  lateStart: number;
  workingLateStart: number;
  workingRostered: number;
  workingNonRostered: number;
  finishedLateStart: number;
  finishedRostered: number;
  finishedNonRostered: number;
  totalFinished: number;
}

export interface DashboardAuthorisation {
  noShows: number;
  unauthorised: number;
  authorised: number;
}

export interface MSSDashboardState {
  filters: MSSFilter[];
  authorisation: DashboardAuthorisation[];
  attendanceSummary: AttendanceShift[];
  /** The company's service answers in the older form. */
  isOldKwDashboard: boolean;
  isDashboardDataLoading: boolean;
  hasDashboardError: boolean;
  /** Without them a zero says nothing. */
  hasCounts: boolean;
  isAttendanceSummaryLoading: boolean;
  /**
   * Starts as an empty object, so each count reads undefined rather than 0. `leaveApprovalCount`
   * does start at 0, which means no approvals only once `hasCounts` is true.
   */
  attendance: Partial<DashboardAttendance>;
  leaveApprovalCount: number;
}

export const initialMSSDashboard = (): MSSDashboardState => ({
  filters: [],
  authorisation: [],
  attendanceSummary: [],
  isOldKwDashboard: false,
  isDashboardDataLoading: false,
  hasDashboardError: false,
  hasCounts: false,
  isAttendanceSummaryLoading: false,
  attendance: {},
  leaveApprovalCount: 0,
});
