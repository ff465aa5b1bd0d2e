import { actionTypes } from '@/core/actionTypes';
import { send } from '@/core/api/answer';
import { isSessionRefused } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import type { AppThunk } from '@/core/store';

import { inTurn } from './queue';
import * as requests from './requests';

/* What the page shows must be what the service knows, whatever became of a request. */

const { CLOCKING } = actionTypes;

/** A press may take its time, but nobody should wait long to read that the line is down. */
const PATIENCE = 15_000;

export const storeStatus = (
  request: 'GET_STATUS' | 'START_WORK' | 'START_BREAK' | 'END_BREAK',
  payload: ClockingStatusRecord,
) => ({ type: CLOCKING[request].SUCCESS, payload, answeredAt: Date.now() });

/** When nobody can tell the status, the page says so itself, in place of a banner. */
export const askStatus = (): AppThunk<Promise<ClockingStatusRecord>> => async (dispatch) => {
  try {
    const answer = await dispatch(send({ ...requests.getStatus(), isSilent: true, timeoutMs: PATIENCE }));
    const status = requests.readStatus(answer);
    dispatch(storeStatus('GET_STATUS', status));
    return status;
  } catch (error) {
    dispatch({ type: CLOCKING.GET_STATUS.FAILURE });
    throw error;
  }
};

export const getClockingStatus = () => inTurn(askStatus());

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
      return read(await dispatch(send({ ...request, isSilent: true })));
    } catch (error) {
      const status = isSessionRefused(error) ? undefined : await dispatch(askStatus()).catch(ErrorExt.log);
      if (status && isMade(status)) {
        return status;
      }
      throw error;
    }
  };
