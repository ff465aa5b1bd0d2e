/*
 * Starts and ends shifts and breaks. Each of these actions runs inside press: it gets the
 * coordinates, builds the request, sends it through change together with a reader for the answer
 * and a test for the status it aims at, and stores the result. A clock-out instead returns an
 * outcome, which can be a list of questions. A clock-in that got no answer is settled separately,
 * from the status that is known later.
 */
import { actionTypes } from '@/core/actionTypes';
import { events, logEvent, screens } from '@/core/analytics';
import { ApiError } from '@/core/api/errors';
import { ClockingStatus } from '@/core/codes';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import type { ServerProblem } from '@/core/state/records';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import { getCoordinates } from './geolocation';
import { press } from './queue';
import * as requests from './requests';
import { canSettleClockIn, getChosenPlaceKeys } from './selectors';
import { askStatus, change, storeStatus } from './status';

/**
 * The test needs no more than the Status field, so it fits an answer of the service as well as the
 * clocking state in the store.
 */
const hasStatus =
  (status: ClockingStatus) =>
  ({ Status }: Pick<ClockingStatusRecord, 'Status'>) =>
    Status === status;

const isWorking = hasStatus(ClockingStatus.working);
const isOnBreak = hasStatus(ClockingStatus.onBreak);
const hasEnded = hasStatus(ClockingStatus.notWorking);

/** Resolves with whether the person is at work now. */
export const startWork = () =>
  press('startWork', async (dispatch, getState) => {
    // Waiting for the position comes first, so it does not count in the clock time, and the chosen
    // place is read as it stands after the wait.
    const coordinates = await dispatch(getCoordinates());
    const sentAt = Date.now();
    const request = requests.startWork(coordinates, getChosenPlaceKeys(getState()));
    const status = await dispatch(change(request, requests.readStatus, isWorking));
    // Stored before the error is thrown, so that the page shows what the service said even when
    // the clock-in failed.
    dispatch(storeStatus('START_WORK', status));
    if (hasEnded(status)) {
      throw new ApiError(screenTexts.Clocking.msg_UnableToStartWork);
    }
    const isAtWork = isWorking(status);
    if (isAtWork) {
      const clockTime = toClockTime(Date.now() - sentAt);
      void dispatch(logEvent(events.clockingClockedIn, { screen: screens.clocking, clockTime }));
      await dispatch(recordSuccessfulClockIn());
    }
    return isAtWork;
  });

/** Answers whether a clock-in whose answers were lost was made after all; it then counts like any other. */
export const settleClockIn = (): AppThunk<boolean> => (dispatch, getState) => {
  // Taken before the dispatch below; the check for being at work uses this snapshot and not what
  // the reducer makes of it.
  const { clockingReducer } = getState();
  if (!canSettleClockIn(getState())) {
    return false;
  }
  // Dispatched whichever way it turned out, so that a clock-in that was not made is settled too.
  dispatch({ type: actionTypes.CLOCKING.SETTLE_CLOCK_IN });
  if (!isWorking(clockingReducer)) {
    return false;
  }
  // Not awaited, because the caller needs its boolean at once.
  void dispatch(recordSuccessfulClockIn());
  return true;
};

/** Whole seconds; from five on they count alike. */
const toClockTime = (milliseconds: number): string => {
  // 4999 milliseconds give "4", and 5000 give "5+".
  const seconds = Math.floor(milliseconds / 1000);
  return seconds < 5 ? String(seconds) : '5+';
};

/** The satisfaction survey is offered only to people who have clocked in often. */
export const recordSuccessfulClockIn = (): AppThunk<Promise<void>> => async () => {
  // A missing or unreadable count becomes 0, so the first clock-in stores "1".
  const count = Number(await CustomStorage.getItem(CustomStorage.successfulClockInsCount)) || 0;
  await CustomStorage.setItem(CustomStorage.successfulClockInsCount, String(count + 1));
};

export const startBreak = () =>
  press('startBreak', async (dispatch) => {
    const request = requests.startBreak(await dispatch(getCoordinates()));
    const { Timesheet, ...status } = await dispatch(change(request, requests.readStatus, isOnBreak));
    // A break that has begun shows at once.
    const TotalBreakSeconds = Timesheet.TotalBreakSeconds + 1;
    dispatch(storeStatus('START_BREAK', { ...status, Timesheet: { ...Timesheet, TotalBreakSeconds } }));
  });

export const endBreak = () =>
  press('endBreak', async (dispatch) => {
    void dispatch(logEvent(events.clockingClockedIn, { screen: screens.clocking }));
    const request = requests.endBreak(await dispatch(getCoordinates()));
    dispatch(storeStatus('END_BREAK', await dispatch(change(request, requests.readStatus, isWorking))));
  });

/** The questions are to be answered before the service ends the shift. */
export type ClockOutOutcome = 'done' | 'stillRunning' | ServerProblem[];

export const endWork = (review: requests.Review) =>
  press('endWork', async (dispatch, getState): Promise<ClockOutOutcome> => {
    const { canClockOutWithoutComment } = getState().accessLevelPermissionsReducer;
    // Checked before the position and the request, so a missing comment is refused without any
    // waiting. A comment of spaces counts as missing.
    if (!canClockOutWithoutComment && !review.comments.trim()) {
      throw new ApiError(screenTexts.Clocking.msg_ClockOutCommentIsRequired);
    }
    const request = requests.endWork(await dispatch(getCoordinates()), review);
    const answer = await dispatch(change(request, requests.readClockOut, hasEnded));
    // Questions go back before anything is dispatched, so the shift keeps its stored status even
    // if the answer carries another one.
    if (answer.Problems?.length) {
      return answer.Problems;
    }
    // The status is asked for only if the answer does not say that the shift has ended; the second
    // word then decides.
    if (!hasEnded(answer) && !hasEnded(await dispatch(askStatus()))) {
      return 'stillRunning';
    }
    // Reached only when the answer or the status asked for afterwards says that the shift has
    // ended. The action carries nothing of that answer.
    dispatch({ type: actionTypes.CLOCKING.END_WORK.SUCCESS });
    return 'done';
  });
