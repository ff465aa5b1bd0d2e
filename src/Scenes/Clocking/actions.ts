import { ApiError } from '@/core/api/errors';
import { ClockingStatus } from '@/core/codes';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import type { ServerProblem } from '@/core/state/records';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';
import { change, storeStatus, toStatus } from './status';

type StatusAction = (coordinates?: requests.Position) => AppThunk<Promise<ClockingStatusRecord>>;

const hasStatus =
  (status: ClockingStatus) =>
  ({ Status }: ClockingStatusRecord) =>
    Status === status;

const isWorking = hasStatus(ClockingStatus.working);
const isOnBreak = hasStatus(ClockingStatus.onBreak);
const hasEnded = hasStatus(ClockingStatus.notWorking);

export const startWork: StatusAction = (coordinates) => async (dispatch, getState) => {
  const { customShiftDetailsKeys } = getState().clockingReducer;
  const request = requests.startWork(coordinates, customShiftDetailsKeys);
  const status = await dispatch(change(request, toStatus, isWorking));
  dispatch(storeStatus('START_WORK', status));
  return status;
};

export const startBreak: StatusAction = (coordinates) => async (dispatch) => {
  const answer = await dispatch(change(requests.startBreak(coordinates), toStatus, isOnBreak));
  // A break that has begun shows at once.
  const TotalBreakSeconds = answer.Timesheet.TotalBreakSeconds + 1;
  const status = { ...answer, Timesheet: { ...answer.Timesheet, TotalBreakSeconds } };
  dispatch(storeStatus('START_BREAK', status));
  return status;
};

export const endBreak: StatusAction = (coordinates) => async (dispatch) => {
  const status = await dispatch(change(requests.endBreak(coordinates), toStatus, isWorking));
  dispatch(storeStatus('END_BREAK', status));
  return status;
};

export interface ClockOutResult {
  /** To be answered before the service ends the shift. */
  problems: ServerProblem[] | null;
  isStillWorking: boolean;
}

/** While there are problems to answer, the service may send nothing else. */
function toClockOut(answer?: Partial<ClockingStatusRecord> | null): Partial<ClockingStatusRecord> {
  if (answer?.Status !== undefined || answer?.Problems?.length) {
    return answer;
  }
  throw new ApiError();
}

export const endWork =
  (clockOut: requests.ClockOut): AppThunk<Promise<ClockOutResult>> =>
  async (dispatch) => {
    const answer = await dispatch(change(requests.endWork(clockOut), toClockOut, hasEnded));
    dispatch(storeStatus('END_WORK', answer));
    const { Status, Problems } = answer;
    if (Status !== ClockingStatus.working && Problems?.length) {
      return { problems: Problems, isStillWorking: false };
    }
    const isStillWorking = Status === ClockingStatus.working || Status === ClockingStatus.onBreak;
    return { problems: null, isStillWorking };
  };

/** The satisfaction survey is offered only to people who have clocked in often. */
export const recordSuccessfulClockIn = (): AppThunk<Promise<void>> => async () => {
  const count = Number(await CustomStorage.getItem(CustomStorage.successfulClockInsCount)) || 0;
  await CustomStorage.setItem(CustomStorage.successfulClockInsCount, String(count + 1));
};
