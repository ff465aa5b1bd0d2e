/*
 * Keeps the payslip slice of the store: list data is merged in as partial state, while the load of
 * a single payslip moves through its request, success and failure stages. CLEAR resets the list
 * but doesn't touch currentPayslip.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { PayslipsState } from '@/core/state/payslips';

const { GET_PAYSLIP, SET_DATA, CLEAR } = actionTypes.PAYSLIPS;

export const payslipsReducer = injectReducer(initialState.payslipsReducer, {
  // A shallow merge: a payload with payslips replaces the whole list, so the sender has to join
  // the pages.
  [SET_DATA]: (state, { payload }: { payload: Partial<PayslipsState> }) => ({ ...state, ...payload }),
  [GET_PAYSLIP.REQUEST]: { gettingCertainPayslip: true, gotCertainPayslip: false },
  [GET_PAYSLIP.SUCCESS]: (state, { payload }) => ({
    ...state,
    gettingCertainPayslip: false,
    gotCertainPayslip: true,
    currentPayslip: payload,
  }),
  [GET_PAYSLIP.FAILURE]: { gettingCertainPayslip: false, gotCertainPayslip: false },
  [CLEAR]: {
    payslips: [],
    isAllPayslipsLoaded: false,
    isRefreshing: false,
    isLoading: false,
    hasFailed: false,
  },
});
