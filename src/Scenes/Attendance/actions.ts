import { actionTypes } from '@/core/actionTypes';
import { load, loadList } from '@/core/api/answer';
import { MssPageEnum } from '@/core/codes';
import { parse, toServer, type Dayjs } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import type { AttendanceShift } from '@/core/state/attendance';
import type { MSSFilter } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { chooseDepartment } from '@/navigation/featureActions';
import { getFilters } from '@/session/filters/actions';
import { getRosterWeek, mergeSummary } from '@/session/rosterWeek';

import * as requests from './requests';
import { TABS } from './tabs';

export { chooseDepartment };

const {
  GET_ATTENDANCE,
  GET_ATTENDANCE_BY_DEPARTMENT,
  GET_ATTENDANCE_DATA,
  GET_ATTENDANCE_DETAILS,
  GET_ATTENDANCE_SUMMARY,
} = actionTypes;

/** "YYYY-MM-DD" */
export const setDateAttendance = (date: string) => ({ type: actionTypes.SET_DATE_ATTENDANCE, date });

/** Another day shows its departments first. */
export const selectDay =
  (day: string): AppThunk =>
  (dispatch, getState) => {
    if (day !== getState().attendanceReducer.chosenDay) {
      dispatch(chooseDepartment());
      dispatch(setDateAttendance(day));
    }
  };

export const setActiveScreenAttendance = (screenNumber: number) => ({
  type: actionTypes.SET_ACTIVE_SCREEN_ATTENDANCE,
  screenNumber,
});

export const setAttendanceFilters = (filters: MSSFilter[] = []) => ({
  type: actionTypes.SET_ATTENDANCE_FILTERS,
  payload: filters,
});

/** Rejects when they can't be had. */
export const getAttendanceFilters = (): AppThunk<Promise<MSSFilter[]>> => async (dispatch) =>
  (await dispatch(getFilters(MssPageEnum.attendance))).filters;

const latestFilters = createLatest();

/** Loads the filters of the page. Never rejects. */
export const getAttendanceData = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isLatest = latestFilters.ask();
  const loading = dispatch(getAttendanceFilters());
  dispatch({ type: GET_ATTENDANCE_DATA.REQUEST });
  try {
    const filters = await loading;
    if (isLatest()) {
      dispatch(setAttendanceFilters(filters));
      dispatch({ type: GET_ATTENDANCE_DATA.SUCCESS });
    }
  } catch (error) {
    ErrorExt.log(error);
    if (isLatest()) {
      dispatch({ type: GET_ATTENDANCE_DATA.FAILURE });
    }
  }
};

const startOfDay = (day: string): string => toServer(parse(day).startOf('day'));

/** Either the departments show or the shifts of one: a late failure of the other isn't theirs. */
const latestList = createLatest();

export interface DepartmentsQuery {
  /** "YYYY-MM-DD" */
  date: string;
  /** One of the `TABS`. */
  status?: number;
}

/** Loads the departments of a day and tab. Only the last one asked for counts. Never rejects. */
export const getAttendance =
  ({ date, status = TABS.ALL }: DepartmentsQuery): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isLatest = latestList.ask();
    try {
      const request = requests.getAttendance(startOfDay(date), status, { payload: date });
      const attendance = await dispatch(loadList(request));
      if (isLatest()) {
        dispatch({ type: GET_ATTENDANCE.SUCCESS, payload: { date, status, attendance } });
      }
    } catch (error) {
      if (isLatest()) {
        dispatch({ type: GET_ATTENDANCE.FAILURE, error });
      }
    }
  };

export interface ShiftsQuery extends DepartmentsQuery {
  departmentGuidKey: string;
  take?: number;
  skip?: number;
}

/** Loads the shifts of a department. Only the last one asked for counts. Never rejects. */
export const getAttendanceByDepartment =
  ({
    departmentGuidKey,
    date,
    status = TABS.ALL,
    take = 9999,
    skip = 0,
  }: ShiftsQuery): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = latestList.ask();
    const isShown = () => {
      const { chosenDay, activeScreen } = getState().attendanceReducer;
      return isLatest() && chosenDay === date && activeScreen === status;
    };
    const request = requests.getAttendanceByDepartment(
      departmentGuidKey,
      startOfDay(date),
      status,
      take,
      skip,
      { payload: departmentGuidKey },
    );
    try {
      const attendance = await dispatch(loadList(request));
      if (isShown()) {
        dispatch({ type: GET_ATTENDANCE_BY_DEPARTMENT.SUCCESS, payload: { departmentGuidKey, attendance } });
      }
    } catch (error) {
      if (isShown()) {
        dispatch({ type: GET_ATTENDANCE_BY_DEPARTMENT.FAILURE, error });
      }
    }
  };

/** Loads what the page shows: the shifts of the open department, or the departments. */
export const loadShownAttendance = (): AppThunk => (dispatch, getState) => {
  const { attendanceReducer, userReducer } = getState();
  const { chosenDay: date, activeScreen: status, departmentKey } = attendanceReducer;
  if (!userReducer.sessionToken) {
    return; // the person is leaving, and the page with them
  }
  if (departmentKey) {
    void dispatch(getAttendanceByDepartment({ departmentGuidKey: departmentKey, date, status }));
  } else {
    void dispatch(getAttendance({ date, status }));
  }
};

const latestDetails = createLatest();

/**
 * Loads the details of one shift. `isWanted` tells whether its page is still open; an answer that comes later, or
 * after another shift was asked for, is dropped. Resolves with false when they can't be had.
 */
export const getAttendanceDetails =
  (shift: AttendanceShift, isWanted: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestDetails.ask();
    try {
      const payload = await dispatch(load(requests.getAttendanceDetails(shift)));
      if (isLatest() && isWanted()) {
        dispatch({ type: GET_ATTENDANCE_DETAILS.SUCCESS, payload });
      }
      return true;
    } catch (error) {
      if (isLatest() && isWanted()) {
        dispatch({ type: GET_ATTENDANCE_DETAILS.FAILURE, error });
      }
      return false;
    }
  };

const latestSummary = createLatest();

/** Loads the figures of the days for the week strip, of this roster week when no days are given. Never rejects. */
export const getSummary =
  (start?: Dayjs, end?: Dayjs): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!getState().userReducer.UIRefreshSupported) {
      return;
    }
    const isLatest = latestSummary.ask();
    const [first, last] = getRosterWeek(getState());
    try {
      const request = requests.getSummary(toServer(start ?? first), toServer(end ?? last));
      const records = await dispatch(loadList(request));
      if (isLatest()) {
        const newSummary = mergeSummary(getState().attendanceReducer.summary, records);
        dispatch({ type: GET_ATTENDANCE_SUMMARY.SUCCESS, newSummary });
      }
    } catch (error) {
      ErrorExt.log(error);
      if (isLatest()) {
        dispatch({ type: GET_ATTENDANCE_SUMMARY.FAILURE });
      }
    }
  };
