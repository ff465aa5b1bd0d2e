import type { ActionType } from '@/core/actionTypes';
import { CrashReporter } from '@/core/crashReporter';
import type { RootState } from '@/core/state';
import type { AppThunk } from '@/core/store';

/** The two ends of an operation, one of which the slices get. */
export interface Outcomes {
  SUCCESS: Extract<ActionType, `${string}.SUCCESS`>;
  FAILURE: Extract<ActionType, `${string}.FAILURE`>;
}

/**
 * Does `work` and tells the slices how it ended: by SUCCESS with the fields that `toFields` makes of the result, or
 * by FAILURE with the error. Lists and look-ups whose answers may overtake each other give `latest.ask()` as
 * `isWanted`: what it refuses is dropped without either.
 *
 * Never rejects, but resolves with whether the work was done. The person has been told of a request that failed;
 * anything else that went wrong is a defect, and reported.
 */
export const perform =
  <T>(
    { SUCCESS, FAILURE }: Outcomes,
    work: AppThunk<Promise<T>>,
    toFields: (result: T, state: RootState) => object = () => ({}),
    isWanted = () => true,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      const result = await dispatch(work);
      if (isWanted()) {
        dispatch({ ...toFields(result, getState()), type: SUCCESS });
      }
      return true;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      if (isWanted()) {
        dispatch({ type: FAILURE, error });
      }
      return false;
    }
  };
