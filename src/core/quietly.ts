import type { AppThunk } from '@/core/store';

let isUnasked = false;

/** Whether what begins now is part of something that nobody asked for. */
export const isQuiet = (): boolean => isUnasked;

/**
 * Does `work` as something that nobody asked for: pages load again by themselves, and forms look things up while they
 * are filled in. Whatever it starts, when it fails, opens no dialog over what the person is doing and ends no session.
 */
export const quietly =
  <R>(work: AppThunk<R>): AppThunk<R> =>
  (dispatch) => {
    const wasUnasked = isUnasked;
    isUnasked = true;
    try {
      return dispatch(work);
    } finally {
      isUnasked = wasUnasked;
    }
  };
