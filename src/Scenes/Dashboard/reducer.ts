/*
 * Keeps two independent parts of the dashboard state: the counts of the day and the attendance
 * summary. Each has its own loading flag, so one can be loading while the other is already shown.
 * An answer is stored as it comes in the payload, without any conversion here.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { AttendanceShift } from '@/core/state/attendance';
import type { MSSDashboardState } from '@/core/state/mssDashboard';

const { CLEAR_DASHBOARD_FILTERS, FETCH_ATTENDANCE_SUMMARY, FETCH_DASHBOARD_DATA } = actionTypes.DASHBOARD;

/**
 * What the counts fall back to while they are asked for. The zero in leaveApprovalCount is a
 * filler then, and hasCounts is what tells it from a real zero.
 */
const withoutCounts = { hasCounts: false, attendance: {}, authorisation: [], leaveApprovalCount: 0 };

type DashboardData = Pick<
  MSSDashboardState,
  'attendance' | 'authorisation' | 'leaveApprovalCount' | 'isOldKwDashboard' | 'filters'
>;

export const MSSDashboardReducer = injectReducer(initialState.MSSDashboardReducer, {
  [FETCH_DASHBOARD_DATA.REQUEST]: {
    ...withoutCounts,
    isDashboardDataLoading: true,
    hasDashboardError: false,
  },
  // The payload type includes filters, so an answer also replaces the filters held in the state.
  [FETCH_DASHBOARD_DATA.SUCCESS]: (state, { payload }: { payload: DashboardData }) => ({
    ...state,
    ...payload,
    hasCounts: true,
    isDashboardDataLoading: false,
    hasDashboardError: false,
  }),
  // What was only to be renewed stays.
  [FETCH_DASHBOARD_DATA.FAILURE]: {
    isDashboardDataLoading: false,
    hasDashboardError: true,
  },

  // A renewal gets the same state object back, so the rows on screen stay and no loading flag goes
  // up.
  [FETCH_ATTENDANCE_SUMMARY.REQUEST]: (state, { isRenewal }: { isRenewal?: boolean }) =>
    isRenewal ? state : { ...state, attendanceSummary: [], isAttendanceSummaryLoading: true },
  // The answer replaces the list; nothing is appended to rows loaded before.
  [FETCH_ATTENDANCE_SUMMARY.SUCCESS]: (state, { payload }: { payload: AttendanceShift[] }) => ({
    ...state,
    attendanceSummary: payload,
    isAttendanceSummaryLoading: false,
  }),
  [FETCH_ATTENDANCE_SUMMARY.FAILURE]: { isAttendanceSummaryLoading: false },

  [CLEAR_DASHBOARD_FILTERS]: { filters: [] },
});
