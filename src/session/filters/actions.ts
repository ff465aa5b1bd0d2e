import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { loadList } from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import { MssPageEnum } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import type { RootState } from '@/core/state';
import type { MSSFilter } from '@/core/state/records';
import type { AppThunk } from '@/core/store';

import { mergeWithDashboardFilters } from '../selectors';
import * as requests from './requests';

const { APPLY_FILTERS } = actionTypes.MSS_FILTER;

/**
 * Each of the manager's pages keeps the filters that the service has for it. The service narrows what it sends by
 * the filters that were confirmed last, so lists are asked for without them.
 */
const storedFilters: Record<MssPageEnum, (state: RootState) => MSSFilter[]> = {
  [MssPageEnum.attendance]: (state) => state.attendanceReducer.filters,
  [MssPageEnum.timesheetAuth]: (state) => state.timesheetAuthorisationReducer.filters,
  [MssPageEnum.approvals]: (state) => state.approvalsReducer.filters,
  [MssPageEnum.dashboard]: (state) => state.MSSDashboardReducer.filters,
};

/** On what the filter page asks for: the pages load and confirm filters too, and its list must not take notice. */
export const byFilterPage = { isByFilterPage: true } as const;
type Asker = typeof byFilterPage | Record<string, never>;

export interface PageFilters {
  filters: MSSFilter[];
  /** They are the page's own copy; otherwise they have just come, and the caller stores them. */
  isLocal: boolean;
}

/** Rejects when they can't be had. */
export const getFilters =
  (pageType: MssPageEnum, asker: Asker = {}): AppThunk<Promise<PageFilters>> =>
  async (dispatch, getState) => {
    if (!Object.values(MssPageEnum).includes(pageType)) {
      throw new Error(`Unknown page enumeration: ${pageType}`);
    }
    const stored = storedFilters[pageType](getState());
    if (stored.length > 0) {
      return { filters: stored, isLocal: true };
    }
    const request = { ...requests.getFilters({ pageType }), reducerData: asker };
    return { filters: await dispatch(loadList(request)), isLocal: false };
  };

/** What is confirmed of a page's filters: all of them, in their order. */
export const formatFilters = (filters: MSSFilter[] = []): requests.ConfirmedFilter[] =>
  filters.map(({ FilterItemGuidKey, ActiveItems }) => ({
    FilterItemGuidKey,
    ActiveItemGuidKeys: ActiveItems ? ActiveItems.map(({ GuidKey }) => GuidKey) : null,
  }));

const refusal = () => new ApiError('Failed to update filters');

/**
 * Confirms a page's filters. They hold when the answer's `Success` is true; otherwise, also without an answer, the
 * person has been told. Never rejects.
 */
export const updateFilters =
  (
    body: requests.ConfirmedFilter[],
    asker: Asker = {},
  ): AppThunk<Promise<{ Success?: boolean } | null | undefined>> =>
  async (dispatch) => {
    let reply;
    try {
      reply = (await dispatch({ ...requests.applyChangesToFilters(body), reducerData: asker })).data;
      if (reply?.Success !== true) {
        dispatch(setErrorSettings({ data: reply }));
        throw refusal();
      }
      dispatch({ type: APPLY_FILTERS.SUCCESS, ...asker });
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch({ type: APPLY_FILTERS.FAILURE, error, ...asker });
    }
    return reply;
  };

/**
 * The filters of a page. When it was opened from the dashboard, what is chosen there is confirmed for this page
 * first. Rejects when they can't be had or aren't accepted; the stored ones stay then.
 */
export const loadFilters =
  (pageType: MssPageEnum, isUsingDashboardFilters: boolean): AppThunk<Promise<MSSFilter[]>> =>
  async (dispatch, getState) => {
    const { filters } = await dispatch(getFilters(pageType));
    if (!isUsingDashboardFilters) {
      return filters;
    }
    const merged = mergeWithDashboardFilters(getState(), filters);
    const reply = await dispatch(updateFilters(formatFilters(merged)));
    if (reply?.Success !== true) {
      throw refusal();
    }
    return merged;
  };
