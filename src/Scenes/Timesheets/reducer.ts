/*
 * Keeps the state of the timesheet list and of the pay period chart. Three loads share one list:
 * the initial one empties it first, the next page is appended, and a refresh replaces the rows
 * once it succeeds. At its request each of them sets its own loading flag and clears the other
 * two. Deleting and the chart have separate flags, so they don't disturb a load of the list.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { PayPeriodDay, TimesheetListEntry, TimesheetsState } from '@/core/state/timesheets';

const { TIMESHEETS } = actionTypes;

interface Page {
  timesheets: TimesheetListEntry[];
  isAllTimesheetsLoaded: boolean;
}

/** A load takes the place of one that still runs, whose answer is dropped. */
const begin = (
  flag: 'isFetchingInitialTimesheets' | 'isFetchingMoreTimesheets' | 'isRefreshingTimesheets',
) => ({
  isFetchingInitialTimesheets: false,
  isFetchingMoreTimesheets: false,
  isRefreshingTimesheets: false,
  [flag]: true,
});

/**
 * When a load starts it isn't known yet whether more rows follow, and an earlier error no longer
 * counts.
 */
const unknownEnd = { isAllTimesheetsLoaded: false, hasTimesheetsError: false };

/**
 * Leaves `isFetchingMoreTimesheets` alone, since `begin` has cleared it when the initial load or
 * the refresh was asked for.
 */
const show = (state: TimesheetsState, { timesheets, isAllTimesheetsLoaded }: Page): TimesheetsState => ({
  ...state,
  timesheets,
  isAllTimesheetsLoaded,
  hasTimesheetsError: false,
  isFetchingInitialTimesheets: false,
  isRefreshingTimesheets: false,
});

/** A timesheet that came in meanwhile moves the others on, so the next page can begin with rows that show already. */
const withoutKnown = (next: TimesheetListEntry[], known: TimesheetListEntry[]): TimesheetListEntry[] => {
  // With A and B on show, a page of B and C adds just C. Rows repeated within the new page itself
  // are not removed.
  const keys = new Set(known.map(({ TimesheetGuidKey }) => TimesheetGuidKey));
  return next.filter(({ TimesheetGuidKey }) => !keys.has(TimesheetGuidKey));
};

export const timesheetsReducer = injectReducer(initialState.timesheetsReducer, {
  [TIMESHEETS.FETCH_INITIAL.REQUEST]: {
    ...begin('isFetchingInitialTimesheets'),
    ...unknownEnd,
    timesheets: [],
  },
  [TIMESHEETS.FETCH_INITIAL.SUCCESS]: show,
  [TIMESHEETS.FETCH_INITIAL.FAILURE]: {
    isFetchingInitialTimesheets: false,
    isAllTimesheetsLoaded: false,
    hasTimesheetsError: true,
  },
  [TIMESHEETS.FETCH_MORE.REQUEST]: {
    ...begin('isFetchingMoreTimesheets'),
    ...unknownEnd,
  },
  [TIMESHEETS.FETCH_MORE.SUCCESS]: (state, { timesheets, isAllTimesheetsLoaded }: Page) => ({
    ...state,
    timesheets: [...state.timesheets, ...withoutKnown(timesheets, state.timesheets)],
    isAllTimesheetsLoaded,
    isFetchingMoreTimesheets: false,
  }),
  [TIMESHEETS.FETCH_MORE.FAILURE]: {
    isFetchingMoreTimesheets: false,
    isAllTimesheetsLoaded: true,
    hasTimesheetsError: true,
  },
  // Until there is an answer, and also without one, what shows stays as it is.
  [TIMESHEETS.REFRESH.REQUEST]: begin('isRefreshingTimesheets'),
  [TIMESHEETS.REFRESH.SUCCESS]: show,
  // With rows on show a failed refresh leaves the error flag as it was. With an empty list it sets
  // the flag, and `getListState` then answers 'error' instead of going on with 'loading'.
  [TIMESHEETS.REFRESH.FAILURE]: (state) => ({
    ...state,
    isRefreshingTimesheets: false,
    hasTimesheetsError: state.hasTimesheetsError || state.timesheets.length === 0,
  }),

  [TIMESHEETS.DELETE_TIMESHEET.REQUEST]: { isDeletingTimesheet: true },
  // The payload is the key of the deleted timesheet; a key that isn't in the list leaves the same
  // rows.
  [TIMESHEETS.DELETE_TIMESHEET.SUCCESS]: (state, { payload }: { payload: string }) => ({
    ...state,
    timesheets: state.timesheets.filter(({ TimesheetGuidKey }) => TimesheetGuidKey !== payload),
    isDeletingTimesheet: false,
  }),
  [TIMESHEETS.DELETE_TIMESHEET.FAILURE]: { isDeletingTimesheet: false },

  [TIMESHEETS.LOAD_PAY_PERIOD_SUMMARY.REQUEST]: { isLoadingChartData: true },
  [TIMESHEETS.LOAD_PAY_PERIOD_SUMMARY.SUCCESS]: (state, { chartItems }: { chartItems: PayPeriodDay[] }) => ({
    ...state,
    chartItems,
    isLoadingChartData: false,
  }),
  [TIMESHEETS.LOAD_PAY_PERIOD_SUMMARY.FAILURE]: { isLoadingChartData: false },
});
