/*
 * Sends the answer to the pay question and reports the outcome in two ways: to the store as
 * SUCCESS or FAILURE, and to the caller as a boolean.
 */
import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { send } from '@/core/api/answer';
import { underLoader } from '@/core/appActions';
import type { WagestreamInterestChoice } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { SUBMIT } = actionTypes.FLEX_PAY;

/** Resolves with whether the answer has arrived; never rejects. */
export const submitFeedback = (choice: WagestreamInterestChoice): AppThunk<Promise<boolean>> =>
  underLoader(async (dispatch) => {
    try {
      // The await matters: without it SUCCESS would be dispatched before the server had answered,
      // and a rejection would slip past the catch.
      await dispatch(send(requests.submitFeedback(choice)));
      dispatch({ type: SUBMIT.SUCCESS });
      return true;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch({ type: SUBMIT.FAILURE, error });
      // The alert is what the person sees of the failure; the FAILURE action above resets the
      // flags alone.
      dispatch(setErrorSettings(error));
      return false;
    }
  });
