import type { RequestTerms } from '@/core/api/types';
import type { AppThunk } from '@/core/store';

let terms: RequestTerms | undefined;

/** On which terms requests go that begin now, when they are part of something that nobody asked for. */
export const quietTerms = () => terms;

/**
 * Does `work` as something that nobody asked for: pages load again by themselves, and forms look things up while they
 * are filled in. Whatever it starts, when it fails, opens no dialog over what the person is doing and ends no session.
 */
export const quietly =
  <R>(work: AppThunk<R>, patience?: { timeoutMs: number }): AppThunk<R> =>
  (dispatch) => {
    const before = terms;
    terms = { isSilent: true, keepsSession: true, ...patience };
    try {
      return dispatch(work);
    } finally {
      terms = before;
    }
  };
