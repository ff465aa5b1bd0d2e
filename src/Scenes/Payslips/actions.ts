import { actionTypes } from '@/core/actionTypes';
import { loadFile, loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { CrashReporter } from '@/core/crashReporter';
import { now, toServer } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import type { PayslipsState } from '@/core/state/payslips';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { GET_PAYSLIP, SET_DATA, CLEAR } = actionTypes.PAYSLIPS;

export const PAYSLIPS_TO_LOAD = 20;

const setData = (payload: Partial<PayslipsState>) => ({ type: SET_DATA, payload });

const latest = createLatest();

const fetchPage =
  (flag: 'isLoading' | 'isRefreshing', skip: number, take = PAYSLIPS_TO_LOAD): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLatest = latest.ask();
    dispatch(setData({ isLoading: false, [flag]: true, hasFailed: false }));
    const range = {
      startDate: toServer(now().subtract(10, 'year')),
      endDate: toServer(now().add(1, 'year')),
    };
    try {
      const page = await dispatch(loadList(requests.getPayslips({ ...range, take, skip })));
      if (isLatest()) {
        const before = flag === 'isLoading' ? getState().payslipsReducer.payslips : [];
        // Of a page that is cut short to whole ones, more may follow.
        const isAllPayslipsLoaded = page.length === 0 || page.length % PAYSLIPS_TO_LOAD > 0;
        dispatch(setData({ [flag]: false, payslips: [...before, ...page], isAllPayslipsLoaded }));
      }
      return true;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      if (isLatest()) {
        dispatch(setData({ [flag]: false, hasFailed: true }));
      }
      return false;
    }
  };

/** Loads the page after the first `skip` payslips; while any page loads it does nothing. */
export const getPayslips =
  (skip = 0): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { isRefreshing, isLoading } = getState().payslipsReducer;
    return !isRefreshing && !isLoading && dispatch(fetchPage('isLoading', skip));
  };

/** Begins again with the first page, or as many as hold `count`; a further one that is still on its way is dropped. */
export const refreshPayslips = (count = 0) =>
  fetchPage('isRefreshing', 0, Math.ceil(Math.max(count, 1) / PAYSLIPS_TO_LOAD) * PAYSLIPS_TO_LOAD);

/** Also drops what is still on its way. */
export const clearPayslips = () => {
  latest.cancel();
  return { type: CLEAR };
};

/** Resolves with the path of the payslip, or with nothing when it can't be had; never rejects. */
export const getCertainPayslip =
  (PayslipGuidKey: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    const loading = dispatch(loadFile(requests.getCertainPayslip(PayslipGuidKey)));
    const isLoaded = await dispatch(
      perform(
        GET_PAYSLIP,
        () => loading,
        (payload) => ({ payload }),
      ),
    );
    return isLoaded ? loading : undefined;
  };
