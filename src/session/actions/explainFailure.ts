import { setErrorSettings } from '@/core/alert';
import { isRequestFailure } from '@/core/api/errors';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { AppThunk } from '@/core/store';

/** Tells the person of a failure that nobody has told them of yet. */
export const explainFailure =
  (error: unknown): AppThunk =>
  (dispatch) => {
    ErrorExt.log(error);
    if (!isRequestFailure(error)) {
      dispatch(setErrorSettings());
    }
  };
