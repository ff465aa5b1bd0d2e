/*
 * Keeps the state of the attendance feature: department lists by day and tab, the shifts of opened
 * departments, details, summary, filters and the offer. An entry is either an object with just the
 * fields that change, or a function that returns the whole next state where that depends on the
 * action or the old state. The lists of a day stay when another day is chosen, while the shifts of
 * departments are dropped with every change of day or tab.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer, type HandlerTable } from '@/core/reducer';
import { initialState } from '@/core/state';
import type {
  AttendanceDepartment,
  AttendanceShift,
  AttendanceShiftDetails,
  AttendanceState,
} from '@/core/state/attendance';
import type { DayLists, DaySummary, MSSFilter } from '@/core/state/records';

import { offerHandlers } from './offer/handlers';

/** Every day that is shown or asked for has its lists. */
const withDay = (lists: AttendanceState['attendanceList'], day: string): AttendanceState['attendanceList'] =>
  lists[day] ? lists : { ...lists, [day]: [[], [], []] };

/** The shifts of a department belong to the day and the tab in which it was opened. */
const withoutShifts = { departments: {}, gettingAttendanceByDepartment: false };

/** The tabs, the departments and the shifts in them. */
const listHandlers: HandlerTable<AttendanceState> = {
  // Choosing the same day again returns the same state object, so the opened shifts stay and
  // nothing counts as changed.
  [actionTypes.SET_DATE_ATTENDANCE]: (state, { date }: { date: string }) =>
    date === state.chosenDay
      ? state
      : {
          ...state,
          ...withoutShifts,
          chosenDay: date,
          attendanceList: withDay(state.attendanceList, date),
        },
  // As with the day, the same tab again must not throw away the shifts that are loaded.
  [actionTypes.SET_ACTIVE_SCREEN_ATTENDANCE]: (state, { screenNumber }: { screenNumber: number }) =>
    screenNumber === state.activeScreen ? state : { ...state, ...withoutShifts, activeScreen: screenNumber },
  [actionTypes.CHOOSE_DEPARTMENT]: (
    state,
    { payload }: { payload: Pick<AttendanceState, 'departmentKey' | 'departmentName' | 'employeeCount'> },
  ) => ({ ...state, ...payload }),

  // Earlier lists of the day stay in place while it is loaded again; only a day without lists gets
  // empty ones.
  [actionTypes.GET_ATTENDANCE.REQUEST]: (state, { payload: day }: { payload: string }) => ({
    ...state,
    attendanceList: withDay(state.attendanceList, day),
    gettingAttendance: true,
    hasAttendanceError: false,
  }),
  // Filed under the date and status in the answer, not under the chosen day, so a late answer
  // can't land in the day that was opened since.
  [actionTypes.GET_ATTENDANCE.SUCCESS]: (
    state,
    {
      payload: { date, status, attendance },
    }: { payload: { date: string; status: number; attendance: AttendanceDepartment[] } },
  ) => {
    // A copy, because writing into the array of the old state would change that state too.
    const lists = [...(state.attendanceList[date] ?? [[], [], []])] as DayLists<AttendanceDepartment>;
    // The status is the position of the tab: 1 replaces the second list and leaves 0 and 2 as they
    // were.
    lists[status] = attendance;
    return {
      ...state,
      attendanceList: { ...state.attendanceList, [date]: lists },
      gettingAttendance: false,
    };
  },
  [actionTypes.GET_ATTENDANCE.FAILURE]: {
    gettingAttendance: false,
    hasAttendanceError: true,
  },

  // Rows from before stay visible during a reload. A department opened for the first time gets an
  // empty list, which sets it apart from one that was never asked for. The error flag is shared
  // with the department lists, so it is cleared here too.
  [actionTypes.GET_ATTENDANCE_BY_DEPARTMENT.REQUEST]: (state, { payload: key }: { payload: string }) => ({
    ...state,
    departments: { ...state.departments, [key]: state.departments[key] ?? [] },
    gettingAttendanceByDepartment: true,
    gotAttendanceByDepartment: false,
    hasAttendanceError: false,
  }),
  // Replaces the rows of this one department; those of the others stay.
  [actionTypes.GET_ATTENDANCE_BY_DEPARTMENT.SUCCESS]: (
    state,
    {
      payload: { departmentGuidKey, attendance },
    }: { payload: { departmentGuidKey: string; attendance: AttendanceShift[] } },
  ) => ({
    ...state,
    departments: { ...state.departments, [departmentGuidKey]: attendance },
    gettingAttendanceByDepartment: false,
    gotAttendanceByDepartment: true,
  }),
  [actionTypes.GET_ATTENDANCE_BY_DEPARTMENT.FAILURE]: {
    gettingAttendanceByDepartment: false,
    gotAttendanceByDepartment: false,
    hasAttendanceError: true,
  },
};

const otherHandlers: HandlerTable<AttendanceState> = {
  // A renewal keeps the details on show until the new ones arrive. Otherwise they are emptied, so
  // that the shift opened before isn't shown in place of this one.
  [actionTypes.GET_ATTENDANCE_DETAILS.REQUEST]: (state, { isRenewal }: { isRenewal?: boolean }) =>
    isRenewal ? state : { ...state, detailsData: null },
  [actionTypes.GET_ATTENDANCE_DETAILS.SUCCESS]: (
    state,
    { payload }: { payload: AttendanceShiftDetails },
  ) => ({ ...state, detailsData: payload }),

  [actionTypes.GET_ATTENDANCE_SUMMARY.REQUEST]: { isSummaryLoading: true },
  // Takes the place of the whole summary; days that aren't in the new one are gone.
  [actionTypes.GET_ATTENDANCE_SUMMARY.SUCCESS]: (
    state,
    { newSummary }: { newSummary: Record<string, DaySummary> },
  ) => ({ ...state, summary: newSummary, isSummaryLoading: false }),
  [actionTypes.GET_ATTENDANCE_SUMMARY.FAILURE]: { isSummaryLoading: false },

  [actionTypes.GET_ATTENDANCE_DATA.REQUEST]: { isAttendanceDataLoading: true },
  [actionTypes.GET_ATTENDANCE_DATA.SUCCESS]: { isAttendanceDataLoading: false },
  [actionTypes.GET_ATTENDANCE_DATA.FAILURE]: { isAttendanceDataLoading: false },
  [actionTypes.SET_ATTENDANCE_FILTERS]: (state, { payload }: { payload: MSSFilter[] }) => ({
    ...state,
    filters: payload,
  }),
  [actionTypes.CLEAR_ATTENDANCE_FILTERS]: { filters: [] },
};

/**
 * The groups share one table, in which a later entry replaces an earlier one for the same action
 * type. Each action type must therefore stand in only one group.
 */
export const attendanceReducer = injectReducer(initialState.attendanceReducer, {
  ...listHandlers,
  ...otherHandlers,
  ...offerHandlers,
});
