import { setErrorSettings } from '@/core/alert';
import { CrashReporter } from '@/core/crashReporter';
import { isLoggedIn } from '@/core/session';
import type { AppThunk } from '@/core/store';
import { currentStay, hasLeft, type Stay } from '@/core/stay';
import { screenText } from '@/core/texts';
import { showAlert } from '@/platform/alert';

import { isRefused } from './answer';
import { isRequestFailure, isSessionRefused, NetworkError, NotSentError, RefreshTokenError } from './errors';

/*
 * A request that changes something is done, or it is refused, or nobody knows: its answer was lost, or is late.
 * Taken for refused, the third would be done twice by the next press. So what stands behind is loaded again
 * (`orFindOut`), and the next try first finds out what became of the last one (`createTries`).
 */

/** Whether what was sent may be done although its request failed. */
export const mayBeDone = (error: unknown): boolean =>
  !isRefused(error) &&
  ![NetworkError, NotSentError, RefreshTokenError].some((notSent) => error instanceof notSent);

/**
 * Does `work`. When nobody knows what became of it, `findOut` loads what stands behind: a result means that only the
 * answer was lost, and nothing that it wasn't done.
 */
export const orFindOut =
  <T>(work: AppThunk<Promise<T>>, findOut: AppThunk<Promise<T | undefined>>): AppThunk<Promise<T>> =>
  async (dispatch, getState) => {
    const stay = currentStay(getState());
    try {
      return await dispatch(work);
    } catch (error) {
      const isWorthALook = mayBeDone(error) && !hasLeft(stay, getState());
      const found = isWorthALook ? await dispatch(findOut).catch(CrashReporter.notifyDefect) : undefined;
      if (found === undefined) {
        throw error;
      }
      CrashReporter.notifyDefect(error);
      return found;
    }
  };

/**
 * For work whose requests are silent, because a failure of one need not be the end. Tells the person of the one that
 * is, as long as it concerns them: not after they have left, nor when it ends their session.
 */
export const tellOfFailure =
  <T>(work: AppThunk<Promise<T>>): AppThunk<Promise<T>> =>
  async (dispatch, getState) => {
    const stay = currentStay(getState());
    try {
      return await dispatch(work);
    } catch (error) {
      const isSignedOut = isLoggedIn(getState()) && isSessionRefused(error);
      if (!(error instanceof NotSentError) && !isSignedOut && !hasLeft(stay, getState())) {
        dispatch(setErrorSettings(isRequestFailure(error) ? error : undefined));
      }
      throw error;
    }
  };

/** Where nothing can be looked up, the person is told and asked. Rejects when it shall not be sent again. */
export async function askToRepeat(title: string, message: string): Promise<void> {
  const pressed = await showAlert(title, message, [
    { text: screenText('Common', 'btn_Cancel'), isCancel: true },
    { text: screenText('AppCommon', 'btn_Send') },
  ]);
  if (pressed !== 1) {
    throw new NotSentError();
  }
}

interface Try<T> {
  what: T;
  stay: Stay;
  mayBeDone: boolean;
  /** Never rejects. */
  end: Promise<unknown>;
}

export interface Tries<T> {
  /**
   * Does `make`, after the end of all earlier tries of the same thing that are still on their way, and with those
   * that may have been done, the oldest first. `make` looks for what they made, or asks the person.
   */
  once<R>(what: T, make: (earlier: T[]) => AppThunk<Promise<R>>): AppThunk<Promise<R>>;
}

/** Remembers what was tried without a known end, for things that nobody may make twice. */
export function createTries<T>(isSame: (earlier: T, next: T) => boolean): Tries<T> {
  let tries: Try<T>[] = [];
  return {
    once: (what, make) => (dispatch, getState) => {
      const stay = currentStay(getState());
      tries = tries.filter((one) => !hasLeft(one.stay, getState()));
      const same = tries.filter((one) => isSame(one.what, what));

      const mine: Try<T> = { what, stay, mayBeDone: true, end: Promise.resolve() };
      tries.push(mine);

      const run = async () => {
        await Promise.all(same.map(({ end }) => end));
        const earlier = same.filter((one) => one.mayBeDone);
        try {
          const result = await dispatch(make(earlier.map((one) => one.what)));
          tries = tries.filter((one) => one !== mine && !same.includes(one));
          return result;
        } catch (error) {
          mine.mayBeDone = mayBeDone(error);
          if (!mine.mayBeDone) {
            tries = tries.filter((one) => one !== mine);
          }
          throw error;
        }
      };
      const running = run();
      mine.end = running.catch(() => undefined);
      return running;
    },
  };
}
