/*
 * Keeps two parts of the store: the filters being edited together with the values of the one that
 * is open, and the employee search of the manager's lists. Loads run through REQUEST, SUCCESS and
 * FAILURE actions, and REQUEST empties the old filters or values so that they aren't shown
 * meanwhile. The search handlers pass their changes through `change`, which leaves the state alone
 * for a page that has no search.
 */
import { actionTypes } from '@/core/actionTypes';
import type { MssPageEnum } from '@/core/codes';
import { injectReducer, type Handler } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { EmployeeSearchState } from '@/core/state/employeeSearch';
import type { MSSFilterState } from '@/core/state/mssFilter';
import type { FilterEmployee, MSSFilter } from '@/core/state/records';
import {
  allSearchedPages,
  changeEmployeeSearch,
  isSearchedPage,
  type EmployeeSearch,
} from '@/session/filters/employeeSearch';

const { MSS_FILTER, EMPLOYEE_SEARCH } = actionTypes;

/** The manager's pages and the timesheet editor send the same requests; only those of the filter page count here. */
const ofFilterPage =
  (change: Partial<MSSFilterState>): Handler<MSSFilterState> =>
  (state, { isByFilterPage }: { isByFilterPage?: boolean }) =>
    isByFilterPage ? { ...state, ...change } : state;

/**
 * Values and ticked keys are emptied together, since a key without its value means nothing.
 */
const noValues = { filtersValues: [], selectedValuesGuidKeys: [] };

export const MSSFilterReducer = injectReducer(initialState.MSSFilterReducer, {
  [MSS_FILTER.GET_FILTERS.REQUEST]: ofFilterPage({ isFiltersListLoading: true, filters: [] }),
  // The filters and the page they belong to are stored in one step. SelectMSSFilter and
  // applyFilters rely on this when they compare pageType to tell whether the list is theirs.
  [MSS_FILTER.GET_FILTERS.SUCCESS]: (
    state,
    { filters, pageType }: { filters: MSSFilter[]; pageType: MssPageEnum },
  ) => ({ ...state, isFiltersListLoading: false, filters, pageType }),
  [MSS_FILTER.GET_FILTERS.FAILURE]: {
    isFiltersListLoading: false,
    filters: [],
    pageType: null,
  },

  [MSS_FILTER.GET_FILTERS_VALUES.REQUEST]: ofFilterPage({ isFiltersValuesListLoading: true, ...noValues }),
  // The payload brings the values and the ticks in one action, so there is no moment at which the
  // new list is drawn with the ticks of the old one.
  [MSS_FILTER.GET_FILTERS_VALUES.SUCCESS]: (
    state,
    { payload }: { payload: Pick<MSSFilterState, 'filtersValues' | 'selectedValuesGuidKeys'> },
  ) => ({ ...state, isFiltersValuesListLoading: false, ...payload }),
  [MSS_FILTER.GET_FILTERS_VALUES.FAILURE]: {
    isFiltersValuesListLoading: false,
    ...noValues,
  },
  [MSS_FILTER.CLEAR_FILTERS_VALUES]: noValues,

  [MSS_FILTER.TOGGLE_FILTER_VALUE]: (state, { payload: key }: { payload: string }) => {
    // Removing the key also tells whether it was there. With ['pier'], toggling 'harbour' removes
    // nothing, 1 < 1 is false, and the result is ['pier', 'harbour']; toggling it again leaves 1
    // of 2, so ['pier'] is the result.
    const others = state.selectedValuesGuidKeys.filter((selected) => selected !== key);
    const isSelected = others.length < state.selectedValuesGuidKeys.length;
    return { ...state, selectedValuesGuidKeys: isSelected ? others : [...others, key] };
  },
  [MSS_FILTER.TOGGLE_ALL_FILTERS_VALUES]: (state) => {
    const { filtersValues, selectedValuesGuidKeys } = state;
    // Compares counts, not keys: with 1 of 2 values ticked all become ticked, with 2 of 2 none
    // stay. The "All" row uses the same comparison for its own tick.
    return {
      ...state,
      selectedValuesGuidKeys:
        selectedValuesGuidKeys.length === filtersValues.length
          ? []
          : filtersValues.map(({ GuidKey }) => GuidKey),
    };
  },

  [MSS_FILTER.APPLY_FILTERS.REQUEST]: ofFilterPage({ isApplyingFilters: true }),
  [MSS_FILTER.APPLY_FILTERS.SUCCESS]: ofFilterPage({ isApplyingFilters: false, filters: [] }),
  [MSS_FILTER.APPLY_FILTERS.FAILURE]: ofFilterPage({ isApplyingFilters: false }),
  [MSS_FILTER.CLEAN_UP_FILTERS]: { pageType: null },
});

interface OfPage {
  pageEnumeration: MssPageEnum | null;
}

/** The search has no part in other pages, such as the dashboard. */
const change = (
  state: EmployeeSearchState,
  { pageEnumeration }: OfPage,
  changes: Partial<EmployeeSearch>,
): EmployeeSearchState =>
  isSearchedPage(pageEnumeration) ? changeEmployeeSearch(state, pageEnumeration, changes) : state;

export const employeeSearchReducer = injectReducer(initialState.employeeSearchReducer, {
  // The text is stored when the search starts, so it is known even if the search fails. The
  // employees found earlier stay until new ones arrive.
  [EMPLOYEE_SEARCH.SEARCH.REQUEST]: (state, { text }: { text: string }) => ({
    ...state,
    searchedText: text,
    searchEmployeesLoaded: false,
    searchEmployeesLoading: true,
  }),
  // The employees found are stored together with the text they were found for, under the page that
  // was searched; the loading flags are shared by the pages.
  [EMPLOYEE_SEARCH.SEARCH.SUCCESS]: (
    state,
    { serverResponse, text, ...page }: OfPage & { serverResponse: FilterEmployee[]; text: string },
  ) => ({
    ...change(state, page, { found: serverResponse, text }),
    searchEmployeesLoaded: true,
    searchEmployeesLoading: false,
  }),
  [EMPLOYEE_SEARCH.SEARCH.FAILURE]: {
    searchEmployeesLoaded: false,
    searchEmployeesLoading: false,
  },
  [EMPLOYEE_SEARCH.RESET_SEARCH]: (state, { data, ...page }: OfPage & { data: FilterEmployee[] }) =>
    change(state, page, { found: data }),
  [EMPLOYEE_SEARCH.SET_FILTER_BY_EMPLOYEE]: (
    state,
    {
      isActiveFilterInPage: isActive,
      filterText: employee,
      ...page
    }: OfPage & { isActiveFilterInPage: boolean; filterText: string },
  ) => change(state, page, { isActive, employee }),
  [EMPLOYEE_SEARCH.SET_ACTIVE_FILTERS]: (
    state,
    { activeFilters }: { activeFilters: Partial<Record<MssPageEnum, string>> },
  ) =>
    allSearchedPages.reduce((search, page) => {
      const employee = activeFilters[page] ?? '';
      return changeEmployeeSearch(search, page, { isActive: Boolean(employee), employee });
    }, state),
  [EMPLOYEE_SEARCH.SET_POP_FLAG]: (state, { wasPop }: { wasPop: boolean }) => ({
    ...state,
    wasPopFromFilteredEmployee: wasPop,
  }),
});
