import { actionTypes } from '@/core/actionTypes';
import { load, loadList } from '@/core/api/answer';
import { AttendanceSummarySection, MssPageEnum } from '@/core/codes';
import { now, toServer } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import type { MSSFilter } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { getFilters } from '@/session/filters/actions';

import { isOldSummary, sortByLateness, toAttendance, toAuthorisation } from './counts';
import * as requests from './requests';

export { clearDashboardFilters } from '@/session/filters/pageFilters';

const { FETCH_DASHBOARD_DATA, FETCH_ATTENDANCE_SUMMARY } = actionTypes.DASHBOARD;

/** Rejects when it can't be had. */
export const getDashboardSummary = (): AppThunk<Promise<requests.DashboardSummary>> => (dispatch) =>
  dispatch(load(requests.getSummary()));

/** Rejects when they can't be had. */
export const getDashboardFilters = (): AppThunk<Promise<MSSFilter[]>> => async (dispatch) =>
  (await dispatch(getFilters(MssPageEnum.dashboard))).filters;

const latestData = createLatest();

/** Loads the counts and the filters; both or nothing. Only the last load counts. Never rejects. */
export const getDashboardData = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isLatest = latestData.ask();
  const loading = Promise.all([dispatch(getDashboardSummary()), dispatch(getDashboardFilters())]);
  dispatch({ type: FETCH_DASHBOARD_DATA.REQUEST });
  try {
    const [summary, filters] = await loading;
    if (summary.Attendance === undefined) {
      throw new Error('The dashboard summary has no attendance');
    }
    const payload = {
      attendance: toAttendance(summary),
      authorisation: toAuthorisation(summary),
      leaveApprovalCount: summary.LeaveApprovalCount ?? 0,
      filters,
      isOldKwDashboard: isOldSummary(summary),
    };
    if (isLatest()) {
      dispatch({ type: FETCH_DASHBOARD_DATA.SUCCESS, payload });
    }
  } catch (error) {
    if (isLatest()) {
      dispatch({ type: FETCH_DASHBOARD_DATA.FAILURE, error });
    }
  }
};

const latestSection = createLatest();

/** Loads one section of today's attendance. Only the last one asked for counts. Resolves with false when it failed. */
export const fetchAttendanceSummary =
  (status: AttendanceSummarySection): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestSection.ask();
    const date = toServer(now().startOf('day'));
    try {
      const request = requests.fetchAttendanceSummary({ date, status, take: 9999, skip: 0 });
      const shifts = await dispatch(loadList(request));
      if (isLatest()) {
        const payload = status === AttendanceSummarySection.lateStart ? sortByLateness(shifts) : shifts;
        dispatch({ type: FETCH_ATTENDANCE_SUMMARY.SUCCESS, payload });
      }
      return true;
    } catch (error) {
      if (isLatest()) {
        dispatch({ type: FETCH_ATTENDANCE_SUMMARY.FAILURE, error });
      }
      return false;
    }
  };
