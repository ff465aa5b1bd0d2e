import { actionTypes } from '@/core/actionTypes';
import { loadList, send } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { PayPeriod } from '@/core/codes';
import { now, parse, toServer } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import type { PayPeriodDay } from '@/core/state/timesheets';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { TIMESHEETS } = actionTypes;

export const TIMESHEETS_TO_LOAD = 10;
/** What companies without pages show. */
const DAYS_BACK = 90;

const latestList = createLatest();

/** Loads a part of the list. An answer that a newer load has overtaken is dropped. */
export const fetchTimesheets =
  (group: requests.ListGroup, Skip = 0): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const hasPages = getState().userReducer.fetchLimitedTimesheetsSupported;
    const range = hasPages
      ? { Take: TIMESHEETS_TO_LOAD, Skip }
      : {
          Take: 9999,
          Skip: 0,
          DateFrom: toServer(now().subtract(DAYS_BACK, 'day')),
          DateTo: toServer(now()),
        };
    return dispatch(
      perform(
        TIMESHEETS[group],
        loadList(requests.getTimesheetsByDateRange(range, group)),
        (list) => ({
          // Pages begin with the newest timesheet, the whole range with the oldest.
          timesheets: hasPages ? list : [...list].reverse(),
          isAllTimesheetsLoaded: !hasPages || list.length < TIMESHEETS_TO_LOAD,
        }),
        latestList.ask(),
      ),
    );
  };

export const fetchInitialTimesheets = (): AppThunk => (dispatch) => {
  void dispatch(fetchTimesheets('FETCH_INITIAL'));
};

export const refreshTimesheets = (): AppThunk => (dispatch, getState) => {
  const { isFetchingInitialTimesheets, isRefreshingTimesheets } = getState().timesheetsReducer;
  if (!isFetchingInitialTimesheets && !isRefreshingTimesheets) {
    void dispatch(fetchTimesheets('REFRESH'));
  }
};

/** `skip` is the number of timesheets that are here already. Waits for nothing: while any part loads it does nothing. */
export const fetchMoreTimesheets =
  (skip: number): AppThunk =>
  (dispatch, getState) => {
    const list = getState().timesheetsReducer;
    if (!list.isFetchingInitialTimesheets && !list.isFetchingMoreTimesheets && !list.isRefreshingTimesheets) {
      void dispatch(fetchTimesheets('FETCH_MORE', skip));
    }
  };

/** What is on its way was gathered before a change: an older answer would undo it in the list, so it is asked for again. */
const repeatLoad = (): AppThunk => (dispatch, getState) => {
  const list = getState().timesheetsReducer;
  if (list.isFetchingMoreTimesheets) {
    void dispatch(fetchTimesheets('FETCH_MORE', list.timesheets.length));
  } else if (list.isFetchingInitialTimesheets || list.isRefreshingTimesheets) {
    void dispatch(fetchTimesheets('REFRESH'));
  }
};

/** Resolves with whether the timesheet is gone; a refusal has been shown. */
export const deleteTimesheet =
  (guidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const deletion = send(requests.deleteTimesheet(guidKey));
    const isGone = await dispatch(
      perform(TIMESHEETS.DELETE_TIMESHEET, deletion, () => ({ payload: guidKey })),
    );
    if (isGone) {
      dispatch(repeatLoad());
    }
    return isGone;
  };

/** Days to come are planned, not worked. */
export const formatPayPeriodData = (items: PayPeriodDay[]): PayPeriodDay[] => {
  const endOfToday = now().endOf('day');
  return items.map((item) =>
    parse(item.Date).isAfter(endOfToday) ? { ...item, NetMins: 0, Count: 0 } : item,
  );
};

const latestChart = createLatest();

/**
 * Resolves with false when the hours of that period can't be had; those of the last one stay then. What a newer
 * question has overtaken says nothing about them.
 */
export const getChartData =
  (period: PayPeriod = PayPeriod.current): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestChart.ask();
    const isLoaded = await dispatch(
      perform(
        TIMESHEETS.LOAD_PAY_PERIOD_SUMMARY,
        loadList(requests.getChartData(period)),
        (items) => ({ chartItems: formatPayPeriodData(items) }),
        isLatest,
      ),
    );
    return isLoaded || !isLatest();
  };
