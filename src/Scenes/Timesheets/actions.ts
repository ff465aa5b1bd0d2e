import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { PayPeriod } from '@/core/codes';
import { now, parse, toServer } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import { quietly } from '@/core/quietly';
import type { PayPeriodDay } from '@/core/state/timesheets';
import type { AppThunk } from '@/core/store';
import { sendDeletion } from '@/core/timesheets/actions';

import * as requests from './requests';

const { TIMESHEETS } = actionTypes;

export const TIMESHEETS_TO_LOAD = 10;
/** What companies without pages show. */
const DAYS_BACK = 90;

const latestList = createLatest();

/** Loads a part of the list. An answer that a newer load has overtaken is dropped. */
export const fetchTimesheets =
  (group: requests.ListGroup, Skip = 0, Take = TIMESHEETS_TO_LOAD): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const hasPages = getState().userReducer.fetchLimitedTimesheetsSupported;
    const range = hasPages
      ? { Take, Skip }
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
          isAllTimesheetsLoaded: !hasPages || list.length < Take,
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

/**
 * Loads the rows that are here again, when others may have changed them, or nobody knows what became of a change.
 * After a failure they stay.
 */
export const lookAgain = () =>
  quietly<void>((dispatch, getState) => {
    const { timesheets, isFetchingInitialTimesheets } = getState().timesheetsReducer;
    if (!isFetchingInitialTimesheets) {
      void dispatch(fetchTimesheets('REFRESH', 0, Math.max(timesheets.length, TIMESHEETS_TO_LOAD)));
    }
  });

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
    const deletion = sendDeletion(TIMESHEETS.DELETE_TIMESHEET.REQUEST, guidKey);
    const isGone = await dispatch(
      perform(TIMESHEETS.DELETE_TIMESHEET, deletion, () => ({ payload: guidKey })),
    );
    dispatch(isGone ? repeatLoad() : lookAgain());
    return isGone;
  };

/** Days to come are planned, not worked. Where there is nothing to count, the service may leave the figures out. */
export const formatPayPeriodData = (items: PayPeriodDay[]): PayPeriodDay[] => {
  const endOfToday = now().endOf('day');
  return items.map((item) => {
    const isToCome = parse(item.Date).isAfter(endOfToday);
    return { ...item, NetMins: (!isToCome && item.NetMins) || 0, Count: (!isToCome && item.Count) || 0 };
  });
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
