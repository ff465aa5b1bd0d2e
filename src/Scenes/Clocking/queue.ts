import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { isSessionRefused, refuseLate } from '@/core/api/errors';
import { CrashReporter } from '@/core/crashReporter';
import { getParts } from '@/core/parts';
import { isLoggedIn } from '@/core/session';
import type { ClockingButton } from '@/core/state/clocking';
import { currentStay, hasLeft, type Stay } from '@/core/stay';
import { store, type AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

/** What came last into the queue. Its end tells of a session that was refused. */
let last: { stay: Stay; end: Promise<unknown> } | undefined;

const readRefusal = (error: unknown): unknown => (isSessionRefused(error) ? error : undefined);

/**
 * Presses and refreshes run in turn, also those of a page that was left since: so no answer can overtake
 * another, and a status is never from before a press. Nothing waits for a company that was left, and nothing is sent
 * for a session that was refused meanwhile.
 */
export const inTurn =
  <T>(work: AppThunk<Promise<T>>): AppThunk<Promise<T>> =>
  (dispatch, getState) => {
    const before = last && !hasLeft(last.stay, getState()) ? last.end : Promise.resolve();
    const result = before.then((refusal) => (refusal ? Promise.reject(refusal) : dispatch(work)));
    last = { stay: currentStay(getState()), end: result.then(() => undefined, readRefusal) };
    return result;
  };

const setPressed = (button: ClockingButton | null) => ({
  type: actionTypes.CLOCKING.SET_PRESSED,
  payload: button,
});

let pressedAt = Infinity;

/** To be asked after the last wait before a press is sent. */
export const refuseLatePress = () => refuseLate(pressedAt);

/**
 * Does what a button stands for. Ignored while another press is under way: one press, one request. When it
 * fails, the person is told why and the result is undefined.
 */
export const press =
  <T>(button: ClockingButton, work: AppThunk<Promise<T>>): AppThunk<Promise<T | undefined>> =>
  async (dispatch, getState) => {
    const stay = currentStay(getState());
    if (getState().clockingReducer.pressed) {
      return undefined;
    }
    dispatch(setPressed(button));
    pressedAt = Date.now();
    try {
      return await dispatch(inTurn(work));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      // Any other request may have ended the session too, while this one waited.
      if (isSessionRefused(error) || !isLoggedIn(getState())) {
        await tellOnLoginPage(button, stay);
      } else {
        dispatch(setErrorSettings(error));
      }
      return undefined;
    } finally {
      dispatch(setPressed(null));
    }
  };

/** Says what wasn't done. Logging out takes all alerts away, and drops what the ended session still dispatches. */
async function tellOnLoginPage(button: ClockingButton, stay: Stay) {
  if (!hasLeft(stay, store.getState())) {
    await store.dispatch(getParts().logout!());
  }
  if (!isLoggedIn(store.getState())) {
    store.dispatch(setErrorSettings(screenTexts.Clocking[`msg_SignedOut_${button}`]));
  }
}
