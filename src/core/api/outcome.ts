import { setErrorSettings } from '@/core/alert';
import { HttpCode } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { quietly } from '@/core/quietly';
import { isLoggedIn } from '@/core/session';
import type { AppThunk } from '@/core/store';
import { currentStay, hasLeft, type Stay } from '@/core/stay';
import { screenText } from '@/core/texts';
import { showAlert } from '@/platform/alert';

import { isRefused } from './answer';
import { isRequestFailure, isSessionRefused, NetworkError, NotSentError, RefreshTokenError } from './errors';
import type { RequestAction } from './types';

/*
 * A request that changes something is done, or it is refused, or nobody knows: its answer was lost, or is late.
 * Taken for refused, the third would be done twice by the next press. So what stands behind is loaded again
 * (`orFindOut`), and the next try first finds out what became of the last one (`createTries`).
 */

/** Whether what was sent may be done although its request failed. */
export const mayBeDone = (error: unknown): boolean =>
  !isRefused(error) &&
  ![NetworkError, NotSentError, RefreshTokenError].some((notSent) => error instanceof notSent);

/** A later answer counts as none: somebody waits for the end of a press, or for the first page. */
export const PATIENCE = { timeoutMs: 15_000 };

/** Looks for what the service has, on the way to something else: whoever asks says what went wrong. */
export const lookUp = <R>(work: AppThunk<R>): AppThunk<R> => quietly(work, PATIENCE);

/**
 * Does `work`. When nobody knows what became of it, `findOut` loads what stands behind: a result means that only the
 * answer was lost, false or nothing that it wasn't done.
 */
export const orFindOut =
  <T>(
    work: AppThunk<Promise<T>>,
    findOut: AppThunk<Promise<T | false | undefined>>,
    canBeDone = mayBeDone,
  ): AppThunk<Promise<T>> =>
  async (dispatch, getState) => {
    const stay = currentStay(getState());
    try {
      return await dispatch(work);
    } catch (error) {
      const isWorthALook = canBeDone(error) && !hasLeft(stay, getState());
      const found = isWorthALook && (await dispatch(lookUp(findOut)).catch(CrashReporter.notifyDefect));
      if (!found) {
        throw error;
      }
      CrashReporter.notifyDefect(error);
      return found;
    }
  };

/**
 * Does `work`, which deletes what `request` asks for. Gone is what was wanted, whoever did it: also a refused deletion
 * is done when the service no longer knows the record, or `isEnded` says that it stands for nothing any more.
 */
export const orGone = <T, R>(
  work: AppThunk<Promise<T>>,
  request: RequestAction<R>,
  isEnded: (record: R) => unknown = () => false,
): AppThunk<Promise<T | true>> =>
  orFindOut<T | true>(
    work,
    (dispatch) =>
      dispatch(request).then(
        ({ data }) => Boolean(data && isEnded(data)),
        ({ status }) => status === HttpCode.notFound,
      ),
    () => true,
  );

/**
 * Does `work`, whose requests are silent, and tells the person of a failure only at its end: until it is known what
 * became of a request, "an error occurred" may be wrong. `unknown` is what to say when nobody knows then either.
 */
export const tellAtEnd =
  <T>(work: AppThunk<Promise<T>>, unknown?: string): AppThunk<Promise<T>> =>
  async (dispatch, getState) => {
    const stay = currentStay(getState());
    try {
      return await dispatch(work);
    } catch (error) {
      const isSignedOut = isSessionRefused(error) && isLoggedIn(getState());
      if (!(error instanceof NotSentError) && !isSignedOut && !hasLeft(stay, getState())) {
        const known = isRequestFailure(error) ? error : undefined;
        dispatch(setErrorSettings((mayBeDone(error) && unknown) || known));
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
   * that may have been done, the oldest first. `make` looks for what they made, or asks the person. One that was done
   * when `isWatched` says that nobody was there any more to see it may be made again, and counts as such.
   */
  once<R>(
    what: T,
    make: (earlier: T[]) => AppThunk<Promise<R>>,
    isWatched?: () => boolean,
  ): AppThunk<Promise<R>>;
}

/** Remembers what was tried without a known end, for things that nobody may make twice. */
export function createTries<T>(isSame: (earlier: T, next: T) => boolean): Tries<T> {
  let tries: Try<T>[] = [];

  /** Also through tries between: something tried, corrected and then entered anew is still the first thing. */
  const findSame = (what: T): Try<T>[] => {
    const found = new Set<Try<T>>();
    const follow = (next: T) => {
      for (const one of tries) {
        if (!found.has(one) && isSame(one.what, next)) {
          found.add(one);
          follow(one.what);
        }
      }
    };
    follow(what);
    return tries.filter((one) => found.has(one));
  };

  return {
    once:
      (what, make, isWatched = () => true) =>
      (dispatch, getState) => {
        const stay = currentStay(getState());
        tries = tries.filter((one) => !hasLeft(one.stay, getState()));
        const same = findSame(what);

        const mine: Try<T> = { what, stay, mayBeDone: true, end: Promise.resolve() };
        tries.push(mine);

        const run = async () => {
          await Promise.all(same.map(({ end }) => end));
          const earlier = same.filter((one) => one.mayBeDone);
          try {
            const result = await dispatch(make(earlier.map((one) => one.what)));
            tries = tries.filter((one) => !same.includes(one) && (one !== mine || !isWatched()));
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
