import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';

type Flag =
  | 'forgotPasswordSuccess'
  | 'forgotPasswordCheckSuccess'
  | 'forgotPasswordChangeSuccess'
  | 'changedPassword'
  | 'gotGeneratedDocument'
  | 'queryConfirmationCodeSuccess'
  | 'submitConfirmationCodeSuccess';

/**
 * Some actions of the account never reject but report through flags. The returned function runs one and answers
 * whether it succeeded, or null when the page has closed meanwhile and nothing is left to do.
 */
export function useOutcome(flag: Flag) {
  const dispatch = useAppDispatch();
  const latest = useLatest();
  return async (action: AppThunk<Promise<void>>): Promise<boolean | null> => {
    const isWanted = latest.ask();
    await dispatch(action);
    return isWanted() ? dispatch((_, getState) => getState().authorizationReducer[flag]) : null;
  };
}
