import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import { now, toServer } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import type { Payslip, PayslipsState } from '@/core/state/payslips';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { GET_PAYSLIP, SET_DATA, CLEAR } = actionTypes.PAYSLIPS;

export const PAYSLIPS_TO_LOAD = 20;

const setData = (payload: Partial<PayslipsState>) => ({ type: SET_DATA, payload });

const loadPage = (skip: number) =>
  loadList(
    requests.getPayslips({
      startDate: toServer(now().subtract(10, 'year')),
      endDate: toServer(now().add(1, 'year')),
      take: PAYSLIPS_TO_LOAD,
      skip,
    }),
  );

const isLastPage = (page: Payslip[]) => page.length < PAYSLIPS_TO_LOAD;

const latest = createLatest();

/** Loads the page after the first `skip` payslips. Rejects when it can't be had. */
export const getPayslips =
  (skip = 0): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { isRefreshing, isLoading } = getState().payslipsReducer;
    if (isRefreshing || isLoading) {
      return;
    }
    const isLatest = latest.ask();
    dispatch(setData({ isLoading: true, hasFailed: false }));
    try {
      const page = await dispatch(loadPage(skip));
      if (isLatest()) {
        const payslips = [...getState().payslipsReducer.payslips, ...page];
        dispatch(setData({ isLoading: false, payslips, isAllPayslipsLoaded: isLastPage(page) }));
      }
    } catch (error) {
      if (isLatest()) {
        dispatch(setData({ isLoading: false, hasFailed: true }));
      }
      throw error;
    }
  };

/** Begins again with the first page; a further one that is still on its way is dropped. Resolves with a failure. */
export const refreshPayslips = (): AppThunk<Promise<unknown>> => async (dispatch) => {
  const isLatest = latest.ask();
  dispatch(setData({ isRefreshing: true, isLoading: false, hasFailed: false }));
  try {
    const payslips = await dispatch(loadPage(0));
    if (isLatest()) {
      dispatch(setData({ isRefreshing: false, payslips, isAllPayslipsLoaded: isLastPage(payslips) }));
    }
    return undefined;
  } catch (error) {
    if (isLatest()) {
      dispatch(setData({ isRefreshing: false, hasFailed: true }));
    }
    return error;
  }
};

/** Also drops what is still on its way. */
export const clearPayslips = () => {
  latest.cancel();
  return { type: CLEAR };
};

/** Resolves with the path of the payslip, or with nothing when it can't be had; never rejects. */
export const getCertainPayslip =
  (PayslipGuidKey: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    try {
      const payload = (await dispatch(requests.getCertainPayslip(PayslipGuidKey)))?.data;
      if (!payload) {
        throw new ApiError();
      }
      dispatch({ type: GET_PAYSLIP.SUCCESS, payload });
      return payload;
    } catch (error) {
      dispatch({ type: GET_PAYSLIP.FAILURE, error });
      return undefined;
    }
  };
