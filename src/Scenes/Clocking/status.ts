import { actionTypes } from '@/core/actionTypes';
import { send } from '@/core/api/answer';
import { isSessionRefused } from '@/core/api/errors';
import { PATIENCE } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { CrashReporter } from '@/core/crashReporter';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import type { AppThunk } from '@/core/store';

import { inTurn } from './queue';
import * as requests from './requests';

/* What the page shows must be what the service knows, whatever became of a request. */

const { CLOCKING } = actionTypes;

const toFields = (payload: ClockingStatusRecord) => ({ payload, answeredAt: Date.now() });

export const storeStatus = (
  request: 'START_WORK' | 'START_BREAK' | 'END_BREAK',
  status: ClockingStatusRecord,
) => ({ ...toFields(status), type: CLOCKING[request].SUCCESS });

/** Rejects when nobody can tell the status: the page then says so itself, in place of a banner. */
export const askStatus = (): AppThunk<Promise<ClockingStatusRecord>> => async (dispatch) => {
  // Whoever has to sign in again should learn it before a shift begins, not by a press that doesn't count.
  const request = { ...requests.getStatus(), ...PATIENCE, isSilent: true };
  const status = dispatch(send(request)).then(requests.readStatus);
  await dispatch(perform(CLOCKING.GET_STATUS, () => status, toFields));
  return status;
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
        CrashReporter.notifyDefect(error);
        return status;
      }
      throw error;
    }
  };
