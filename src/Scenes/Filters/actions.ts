import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { MssPageEnum } from '@/core/codes';
import { eventEmitter } from '@/core/emitter';
import { createLatest } from '@/core/helpers/latest';
import { getParts } from '@/core/parts';
import type { MSSFilter } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { byFilterPage, formatFilters, getFilters, updateFilters } from '@/session/filters/actions';
import * as pages from '@/session/filters/pageFilters';

import { getParentItems } from './choice';
import * as requests from './requests';

export {
  resetSearchEmployees,
  setFilterByEmployee,
  setFilteredEmployeePopFlag,
} from '@/navigation/featureActions';

const { MSS_FILTER, EMPLOYEE_SEARCH } = actionTypes;

export const toggleFilterValue = (guidKey: string) => ({
  type: MSS_FILTER.TOGGLE_FILTER_VALUE,
  payload: guidKey,
});

export const toggleAllFilterValues = () => ({ type: MSS_FILTER.TOGGLE_ALL_FILTERS_VALUES });

export const clearFiltersValues = () => ({ type: MSS_FILTER.CLEAR_FILTERS_VALUES });

export const cleanUp = () => ({ type: MSS_FILTER.CLEAN_UP_FILTERS });

/** `activeFilters` holds the names of employees by page; the pages without one show everybody. */
export const setActiveFilters = (activeFilters: Partial<Record<MssPageEnum, string>>) => ({
  type: EMPLOYEE_SEARCH.SET_ACTIVE_FILTERS,
  activeFilters,
});

const latestFilters = createLatest();

/** Loads the filters of a page to be changed. Resolves with whether they could be had. */
export const getFiltersForEdit = (pageType: MssPageEnum) =>
  perform(
    MSS_FILTER.GET_FILTERS,
    getFilters(pageType, byFilterPage),
    ({ filters }) => ({ filters, pageType }),
    latestFilters.ask(),
  );

const latestValues = createLatest();

/**
 * Loads the values of a filter, below what is chosen above it in `allFilters`. Resolves with whether the values
 * that are there now are its own.
 */
export const getFiltersValues =
  (allFilters: MSSFilter[], filter: MSSFilter): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestValues.ask();
    const request = requests.getFiltersValues({
      filterType: filter.FilterType,
      parentFilterItems: getParentItems(allFilters, filter),
    });
    const isLoaded = await dispatch(
      perform(
        MSS_FILTER.GET_FILTERS_VALUES,
        loadList({ ...request, reducerData: byFilterPage }),
        (filtersValues) => ({
          payload: {
            filtersValues,
            selectedValuesGuidKeys: (filter.ActiveItems ?? []).map(({ GuidKey }) => GuidKey),
          },
        }),
        isLatest,
      ),
    );
    return isLoaded && isLatest();
  };

/** Has the page load anew what its filters have changed. Without stored filters it asks for those as well. */
const reloadPage =
  (pageType: MssPageEnum): AppThunk =>
  (dispatch) => {
    const { getDashboardData, getApprovalsData } = getParts();
    switch (pageType) {
      case MssPageEnum.dashboard:
        dispatch(pages.clearDashboardFilters());
        if (getDashboardData) {
          dispatch(getDashboardData());
        }
        break;
      case MssPageEnum.timesheetAuth:
        dispatch(pages.clearTimesheetAuthFilters());
        dispatch(pages.preferTimesheetAuthFilters());
        eventEmitter.emit('apply-filters-success');
        break;
      case MssPageEnum.attendance:
        dispatch(pages.clearAttendanceFilters());
        eventEmitter.emit('apply-filters-success');
        break;
      case MssPageEnum.approvals:
        dispatch(pages.clearApprovalsFilters());
        dispatch(pages.preferApprovalsFilters());
        if (getApprovalsData) {
          dispatch(getApprovalsData());
        }
        break;
    }
  };

/** Confirms changed filters. Resolves with whether they hold; otherwise the person has been told. */
export const applyFilters =
  (pageType: MssPageEnum, filters: MSSFilter[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { MSSFilterReducer: editor } = getState();
    // Filters that never came would be confirmed as none.
    if (editor.isApplyingFilters || editor.isFiltersListLoading || editor.pageType !== pageType) {
      return false;
    }
    const reply = await dispatch(updateFilters(formatFilters(filters), byFilterPage));
    if (reply?.Success !== true) {
      return false;
    }
    dispatch(reloadPage(pageType));
    return true;
  };

const latestSearch = createLatest();

/** Finds employees by name or code for one of the manager's lists. Never rejects. */
export const searchEmpoyees =
  (text: string, pageEnumeration: MssPageEnum | null, take = 9999, skip = 0): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (pageEnumeration) {
      await dispatch(
        perform(
          EMPLOYEE_SEARCH.SEARCH,
          loadList(requests.searchEmpoyees(pageEnumeration, take, skip, text)),
          (serverResponse) => ({ serverResponse, pageEnumeration, text }),
          latestSearch.ask(),
        ),
      );
    }
  };
