import { actionTypes } from '@/core/actionTypes';
import { load, loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { ALL_DEPARTMENTS, isSameShift } from '@/core/attendance/shifts';
import { MssPageEnum } from '@/core/codes';
import { parse, toServer, type Dayjs } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import type { AttendanceShift, AttendanceShiftDetails } from '@/core/state/attendance';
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
export const getAttendanceData = (): AppThunk<Promise<boolean>> => (dispatch) => {
  const isLatest = latestFilters.ask();
  const loading = dispatch(getAttendanceFilters());
  dispatch({ type: GET_ATTENDANCE_DATA.REQUEST });
  const store = async () => {
    const filters = await loading;
    if (isLatest()) {
      dispatch(setAttendanceFilters(filters));
    }
  };
  return dispatch(perform(GET_ATTENDANCE_DATA, store, undefined, isLatest));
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
export const getAttendance = ({ date, status = TABS.ALL }: DepartmentsQuery) =>
  perform(
    GET_ATTENDANCE,
    loadList(requests.getAttendance(startOfDay(date), status, { payload: date })),
    (attendance) => ({ payload: { date, status, attendance } }),
    latestList.ask(),
  );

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
  }: ShiftsQuery): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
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
    return dispatch(
      perform(
        GET_ATTENDANCE_BY_DEPARTMENT,
        loadList(request),
        (attendance) => ({ payload: { departmentGuidKey, attendance } }),
        isShown,
      ),
    );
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

/** Another day shows its departments first. */
export const selectDay =
  (day: string): AppThunk =>
  (dispatch, getState) => {
    const { chosenDay, departmentKey } = getState().attendanceReducer;
    if (day !== chosenDay) {
      dispatch(setDateAttendance(day));
      if (departmentKey) {
        // Whenever one closes, the page loads.
        dispatch(chooseDepartment());
      } else {
        dispatch(loadShownAttendance());
      }
    }
  };

const latestDetails = createLatest();

/**
 * Loads the details of one shift. `isWanted` tells whether its page is still open; an answer that comes later, or
 * after another shift was asked for, is dropped. Resolves with whether they could be had.
 */
export const getAttendanceDetails = (shift: AttendanceShift, isWanted: () => boolean) => {
  const isLatest = latestDetails.ask();
  return perform(
    GET_ATTENDANCE_DETAILS,
    load(requests.getAttendanceDetails(shift)),
    (payload) => ({ payload }),
    () => isLatest() && isWanted(),
  );
};

export interface ShownShift {
  shift: AttendanceShift;
  details: AttendanceShiftDetails;
}

/**
 * Loads a shift again whose details show, with the row of the lists that tells its status. What shows stays until
 * both are there. Resolves with nothing when they can't be had, and the person has been told, or aren't wanted.
 */
export const renewAttendanceDetails =
  (
    shift: AttendanceShift,
    isFromDashboard: boolean,
    isWanted: () => boolean,
  ): AppThunk<Promise<ShownShift | undefined>> =>
  async (dispatch, getState) => {
    const isLatest = latestDetails.ask();
    const isHere = () => isLatest() && isWanted();
    const start = shift.DTRStart ?? shift.DTAStart ?? shift.DTStart;
    const department = getState().attendanceReducer.detailsData?.LDR?.DepartmentGuidKey ?? ALL_DEPARTMENTS;
    const reducerData = { isRenewal: true };
    const ask = async (): Promise<ShownShift> => {
      const [details, rows] = await Promise.all([
        dispatch(load({ ...requests.getAttendanceDetails(shift), reducerData })),
        start
          ? dispatch(
              loadList({
                ...requests.getRowsAround(startOfDay(start), department, isFromDashboard),
                reducerData,
              }),
            )
          : [],
      ]);
      return { details, shift: rows.find((row) => isSameShift(row, shift)) ?? shift };
    };
    const asking = ask();
    const isLoaded = await dispatch(
      perform(
        GET_ATTENDANCE_DETAILS,
        () => asking,
        ({ details }) => ({ payload: details }),
        isHere,
      ),
    );
    return isLoaded && isHere() ? asking : undefined;
  };

const latestSummary = createLatest();

/** Loads the figures of the days for the week strip, of this roster week when no days are given. Never rejects. */
export const getSummary =
  (start?: Dayjs, end?: Dayjs): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!getState().userReducer.UIRefreshSupported) {
      return;
    }
    const [first, last] = getRosterWeek(getState());
    await dispatch(
      perform(
        GET_ATTENDANCE_SUMMARY,
        loadList(requests.getSummary(toServer(start ?? first), toServer(end ?? last))),
        (records, { attendanceReducer }) => ({
          newSummary: mergeSummary(attendanceReducer.summary, records),
        }),
        latestSummary.ask(),
      ),
    );
  };
