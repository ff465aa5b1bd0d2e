import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';

/**
 * The returned function runs an action that never rejects and answers whether it was done, or null when the page
 * has closed meanwhile and nothing is left to do.
 */
export function useOutcome() {
  const dispatch = useAppDispatch();
  const latest = useLatest();
  return async (action: AppThunk<Promise<boolean>>): Promise<boolean | null> => {
    const isWanted = latest.ask();
    const isDone = await dispatch(action);
    return isWanted() ? isDone : null;
  };
}
