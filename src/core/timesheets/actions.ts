import { actionTypes } from '@/core/actionTypes';
import { load, refuse, send } from '@/core/api/answer';
import type { ApiError } from '@/core/api/errors';
import { LOOK_UP, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { HttpCode, HttpMethod, Server } from '@/core/codes';
import { getParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';

import type { TimesheetEditorData, TimesheetRecord } from './types';

/** What the employee's timesheets share with the pages on which managers authorise them and see who is at work. */

const { DELETE_TIMESHEET_AUTHORISATION } = actionTypes.TIMESHEET_AUTHORISATION;

/** Fills in fields of the timesheet editor; also before it opens. */
export const setTimesheetData = (data: TimesheetEditorData) => ({
  type: actionTypes.SET_TIMESHEET_DATA,
  data,
});

/** One timesheet. Rejects when it can't be had, and the person has been told: without its employee it can't be saved. */
export const loadTimesheet =
  (request: RequestAction<TimesheetRecord>): AppThunk<Promise<TimesheetRecord>> =>
  async (dispatch) => {
    const record = await dispatch(load(request));
    return record.Employee ? record : dispatch(refuse(record));
  };

const deleteRequest = (guidKey: string): RequestAction => ({
  type: DELETE_TIMESHEET_AUTHORISATION.REQUEST,
  method: HttpMethod.delete,
  server: Server.kw,
  path: `/Timesheet/${guidKey}`,
});

/** Sends the deletion of a timesheet. Only its answer was lost when the service no longer knows the timesheet. */
export const sendDeletion = (request: RequestAction): AppThunk<Promise<unknown>> => {
  const isGone: AppThunk<Promise<true | undefined>> = (dispatch) =>
    dispatch(send({ ...request, ...LOOK_UP, method: HttpMethod.get })).then(
      () => undefined,
      (error: ApiError) => error.status === HttpCode.notFound || undefined,
    );
  return tellAtEnd(orFindOut<unknown>(send({ ...request, isSilent: true }), isGone));
};

/** Deletes a timesheet from its editor or from the manager's lists. Resolves with whether it is gone; never rejects. */
export const deleteTA =
  (guidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isGone = await dispatch(
      perform(DELETE_TIMESHEET_AUTHORISATION, sendDeletion(deleteRequest(guidKey)), () => ({ guidKey })),
    );
    const { reloadAuthorisedDay } = getParts();
    // Employees may not read the manager's lists.
    if (isGone && reloadAuthorisedDay && getState().userReducer.isManagerRole) {
      dispatch(reloadAuthorisedDay());
    }
    return isGone;
  };
