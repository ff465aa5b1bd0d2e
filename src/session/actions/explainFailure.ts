import { setErrorSettings } from '@/core/alert';
import { ApiError, NetworkError, RefreshTokenError } from '@/core/api/errors';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { AppThunk } from '@/core/store';

const wasShown = (error: unknown): boolean =>
  error instanceof ApiError ||
  error instanceof NetworkError ||
  error instanceof RefreshTokenError ||
  (ObjectExt.isObject(error) && 'status' in error);

/** A failed request has told the person itself; any other failure would end without a word. */
export const explainFailure =
  (error: unknown): AppThunk =>
  (dispatch) => {
    ErrorExt.log(error);
    if (!wasShown(error)) {
      dispatch(setErrorSettings());
    }
  };
