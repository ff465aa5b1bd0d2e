import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { send } from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import type { RootState } from '@/core/state';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

/*
 * What the page shows must be what the service knows, whatever became of a request. So every press goes through
 * `perform`, and whatever it changes at the service through `change`.
 */

const { CLOCKING } = actionTypes;

const USUAL_BREAK = 60 * 60;

/** An answer that is no status, such as a page of the hotel's network, counts as lost. */
export function toStatus(answer?: Partial<ClockingStatusRecord> | null): ClockingStatusRecord {
  if (!answer?.Roster || !answer.Timesheet) {
    throw new ApiError();
  }
  const { Status, Roster, Timesheet, LDR } = answer as ClockingStatusRecord;
  const TotalRosterBreakSeconds = Roster.TotalRosterBreakSeconds || USUAL_BREAK;
  return { Status, Roster: { ...Roster, TotalRosterBreakSeconds }, Timesheet, LDR: LDR ?? {} };
}

type Request = 'GET_STATUS' | 'START_WORK' | 'END_WORK' | 'START_BREAK' | 'END_BREAK';

export const storeStatus = (request: Request, payload: Partial<ClockingStatusRecord>) => ({
  type: CLOCKING[request].SUCCESS,
  payload,
  answeredAt: Date.now(),
});

const latestStatus = createLatest();

/** When nobody can tell the status, the page says so itself, in place of a banner. */
export const fetchStatus = (): AppThunk<Promise<ClockingStatusRecord>> => async (dispatch) => {
  const isLatest = latestStatus.ask();
  try {
    const status = toStatus(await dispatch(send({ ...requests.getStatus(), isSilent: true })));
    if (isLatest()) {
      dispatch(storeStatus('GET_STATUS', status));
    }
    return status;
  } catch (error) {
    if (isLatest()) {
      dispatch({ type: CLOCKING.GET_STATUS.FAILURE });
    }
    throw error;
  }
};

/**
 * Sends a change. A failure doesn't tell whether the service made it, so the status is asked for: that puts the
 * page right, and when the change `isMade`, only the answer was lost.
 */
export const change =
  <T, R>(
    request: RequestAction<T>,
    read: (answer: T | null | undefined) => R,
    isMade: (status: ClockingStatusRecord) => boolean,
  ): AppThunk<Promise<R | ClockingStatusRecord>> =>
  async (dispatch) => {
    try {
      const answer = read(await dispatch(send({ ...request, isSilent: true })));
      // A status that was asked for in the meantime may be from before the change.
      latestStatus.cancel();
      return answer;
    } catch (error) {
      const status = await dispatch(fetchStatus()).catch(ErrorExt.log);
      if (status && isMade(status)) {
        return status;
      }
      throw error;
    }
  };

const companyOf = ({ userReducer }: RootState) => userReducer.sessionToken;

/** The last press, and the company that it belongs to. */
let lastPress: { company: string | null; settled: Promise<unknown> } | undefined;

/** Finds the position, does what was pressed, and tells why it failed: then the result is undefined. */
export const perform =
  <T>(
    getCoordinates: () => Promise<requests.Position>,
    work: (coordinates: requests.Position) => AppThunk<Promise<T>>,
  ): AppThunk<Promise<T | undefined>> =>
  (dispatch, getState) => {
    const settled = getCoordinates()
      .then((coordinates) => dispatch(work(coordinates)))
      .catch((error: unknown) => {
        dispatch(setErrorSettings(error));
        return undefined;
      });
    lastPress = { company: companyOf(getState()), settled };
    return settled;
  };

/** Waits for the last press, also on a page that was left since: an earlier status would offer it again. */
export const getClockingStatus =
  (): AppThunk<Promise<ClockingStatusRecord>> => async (dispatch, getState) => {
    if (lastPress?.company === companyOf(getState())) {
      await lastPress?.settled;
    }
    return dispatch(fetchStatus());
  };
