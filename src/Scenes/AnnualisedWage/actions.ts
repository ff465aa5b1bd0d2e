import { actionTypes } from '@/core/actionTypes';
import { load, send } from '@/core/api/answer';
import { createLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { FETCH_SUMMARY, CONFIRM_HOURS } = actionTypes.ANNUAL_WAGE;

const latestSummary = createLatest();

/** Resolves with whether the hours can be shown; a failure has told the person. */
export const fetchSummary =
  (confirmationGuidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestSummary.ask();
    try {
      const payload = await dispatch(load(requests.fetchSummary(confirmationGuidKey)));
      if (isLatest()) dispatch({ type: FETCH_SUMMARY.SUCCESS, payload });
      return true;
    } catch (error) {
      if (isLatest()) dispatch({ type: FETCH_SUMMARY.FAILURE, error });
      return false;
    }
  };

/** Resolves with whether the hours are confirmed; a failure has told the person. */
export const confirmHours =
  (confirmationGuidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    try {
      await dispatch(send(requests.confirmHours(confirmationGuidKey)));
      dispatch({ type: CONFIRM_HOURS.SUCCESS });
      return true;
    } catch (error) {
      dispatch({ type: CONFIRM_HOURS.FAILURE, error });
      return false;
    }
  };
