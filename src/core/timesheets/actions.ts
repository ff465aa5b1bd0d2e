import { actionTypes, type ActionType } from '@/core/actionTypes';
import { load, refuse, send } from '@/core/api/answer';
import type { ApiError } from '@/core/api/errors';
import { LOOK_UP, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestTerms } from '@/core/api/types';
import { HttpCode, HttpMethod } from '@/core/codes';
import { getParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';

import { timesheetRequest } from './requests';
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
  (type: ActionType, guidKey: string, terms: RequestTerms = {}): AppThunk<Promise<TimesheetRecord>> =>
  async (dispatch) => {
    const record = await dispatch(load<TimesheetRecord>({ ...timesheetRequest(type, guidKey), ...terms }));
    return record.Employee ? record : dispatch(refuse(record, terms.isSilent));
  };

/** Only this says that the service no longer knows the timesheet. */
const expectNotFound = (error: ApiError): true => {
  if (error.status !== HttpCode.notFound) {
    throw error;
  }
  return true;
};

/** Sends the deletion of a timesheet. One that is gone already, as after a lost answer, is what was wanted. */
export const sendDeletion = (type: ActionType, guidKey: string): AppThunk<Promise<unknown>> => {
  const remove: AppThunk<Promise<unknown>> = (dispatch) =>
    dispatch(send({ ...timesheetRequest(type, guidKey, HttpMethod.delete), isSilent: true })).catch(
      expectNotFound,
    );
  const isGone: AppThunk<Promise<true | undefined>> = (dispatch) =>
    dispatch(send({ ...timesheetRequest(type, guidKey), ...LOOK_UP })).then(() => undefined, expectNotFound);
  return tellAtEnd(orFindOut(remove, isGone));
};

/** Deletes a timesheet from its editor or from the manager's lists. Resolves with whether it is gone; never rejects. */
export const deleteTA =
  (guidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const deletion = sendDeletion(DELETE_TIMESHEET_AUTHORISATION.REQUEST, guidKey);
    const isGone = await dispatch(perform(DELETE_TIMESHEET_AUTHORISATION, deletion, () => ({ guidKey })));
    const { reloadAuthorisedDay } = getParts();
    // Employees may not read the manager's lists.
    if (isGone && reloadAuthorisedDay && getState().userReducer.isManagerRole) {
      dispatch(reloadAuthorisedDay());
    }
    return isGone;
  };
