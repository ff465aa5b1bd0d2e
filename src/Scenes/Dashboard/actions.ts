import { actionTypes } from '@/core/actionTypes';
import { load, loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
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

const toData = ([summary, filters]: [requests.DashboardSummary, MSSFilter[]]) => {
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
  return { payload };
};

/**
 * Loads the counts and the filters; both or nothing. Only the last load counts. What shows makes room at once, but
 * where it is only renewed it stays until then. Never rejects.
 */
export const getDashboardData =
  (isRenewal = false): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const loading = Promise.all([dispatch(getDashboardSummary()), dispatch(getDashboardFilters())]);
    if (!isRenewal) {
      dispatch({ type: FETCH_DASHBOARD_DATA.REQUEST });
    }
    return dispatch(perform(FETCH_DASHBOARD_DATA, () => loading, toData, latestData.ask()));
  };

const latestSection = createLatest();

/**
 * Loads one section of today's attendance, or renews the one that shows. Only the last one asked for counts. Resolves
 * with whether it came.
 */
export const fetchAttendanceSummary = (status: AttendanceSummarySection, isRenewal = false) => {
  const date = toServer(now().startOf('day'));
  return perform(
    FETCH_ATTENDANCE_SUMMARY,
    loadList({
      ...requests.fetchAttendanceSummary({ date, status, take: 9999, skip: 0 }),
      reducerData: { isRenewal },
    }),
    (shifts) => ({
      payload: status === AttendanceSummarySection.lateStart ? sortByLateness(shifts) : shifts,
    }),
    latestSection.ask(),
  );
};
