import { actionTypes } from '@/core/actionTypes';
import { Generic } from '@/core/constants';
import type { HandlerTable } from '@/core/reducer';
import type { AttendanceState, AvailableEmployee } from '@/core/state/attendance';

interface Page {
  payload: AvailableEmployee[];
}

/** A short page is the last one. */
const toEnd = ({ payload }: Page) => ({
  hasLoadedAllEmployees: payload.length < Generic.listBatchSize,
  hasMoreEmployeesError: false,
});

/** The part of the attendance slice that offers a shift to others. */
export const offerHandlers: HandlerTable<AttendanceState> = {
  [actionTypes.GET_AVAILABLE_EMPLOYEES.REQUEST]: {
    availableEmployees: [],
    isAvailableEmployeesLoading: true,
    // What a page before this one was waiting for doesn't come any more.
    isLoadingMoreEmployees: false,
    isRefreshingEmployees: false,
  },
  [actionTypes.GET_AVAILABLE_EMPLOYEES.SUCCESS]: (state, page: Page) => ({
    ...state,
    availableEmployees: page.payload,
    ...toEnd(page),
    isAvailableEmployeesLoading: false,
  }),
  [actionTypes.GET_AVAILABLE_EMPLOYEES.FAILURE]: {
    isAvailableEmployeesLoading: false,
  },

  [actionTypes.GET_MORE_AVAILABLE_EMPLOYEES.REQUEST]: { isLoadingMoreEmployees: true },
  [actionTypes.GET_MORE_AVAILABLE_EMPLOYEES.SUCCESS]: (state, page: Page) => ({
    ...state,
    availableEmployees: [...state.availableEmployees, ...page.payload],
    ...toEnd(page),
    isLoadingMoreEmployees: false,
  }),
  // No page is asked for by itself any more, but the person can try again.
  [actionTypes.GET_MORE_AVAILABLE_EMPLOYEES.FAILURE]: {
    hasLoadedAllEmployees: true,
    hasMoreEmployeesError: true,
    isLoadingMoreEmployees: false,
  },

  [actionTypes.REFRESH_AVAILABLE_EMPLOYEES.REQUEST]: {
    isRefreshingEmployees: true,
    // A further page of the old list would land in the new one, so it is dropped.
    isLoadingMoreEmployees: false,
  },
  [actionTypes.REFRESH_AVAILABLE_EMPLOYEES.SUCCESS]: (state, page: Page) => ({
    ...state,
    availableEmployees: page.payload,
    ...toEnd(page),
    isRefreshingEmployees: false,
  }),
  [actionTypes.REFRESH_AVAILABLE_EMPLOYEES.FAILURE]: { isRefreshingEmployees: false },

  [actionTypes.TOGGLE_AVAILABLE_EMPLOYEE]: (state, { employeeKey }: { employeeKey: string }) => {
    const selected = state.selectedEmployeesGuids;
    return {
      ...state,
      selectedEmployeesGuids: selected.includes(employeeKey)
        ? selected.filter((key) => key !== employeeKey)
        : [...selected, employeeKey],
    };
  },
  [actionTypes.SELECT_ALL_AVAILABLE_EMPLOYEES]: (state) => ({
    ...state,
    selectedEmployeesGuids:
      state.selectedEmployeesGuids.length === state.availableEmployees.length
        ? []
        : state.availableEmployees.map(({ EmployeeGuidKey }) => EmployeeGuidKey),
  }),
  [actionTypes.CLEAR_AVAILABLE_EMPLOYEES]: {
    availableEmployees: [],
    selectedEmployeesGuids: [],
  },

  [actionTypes.SEND_OFFER.REQUEST]: {
    isSendOfferLoaded: false,
    hasSendOfferError: false,
  },
  [actionTypes.SEND_OFFER.SUCCESS]: {
    isSendOfferLoaded: true,
    hasSendOfferError: false,
  },
  [actionTypes.SEND_OFFER.FAILURE]: {
    isSendOfferLoaded: false,
    hasSendOfferError: true,
  },
};
