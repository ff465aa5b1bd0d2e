import { setErrorSettings } from '@/core/alert';
import { isRequestFailure } from '@/core/api/errors';
import { CrashReporter } from '@/core/crashReporter';
import type { AppThunk } from '@/core/store';

/** Tells the person of a failure that nobody has told them of yet, which is a defect. */
export const explainFailure =
  (error: unknown): AppThunk =>
  (dispatch) => {
    CrashReporter.notifyDefect(error);
    if (!isRequestFailure(error)) {
      dispatch(setErrorSettings());
    }
  };
