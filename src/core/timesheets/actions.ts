import { actionTypes, type ActionType } from '@/core/actionTypes';
import { load, refuse, send } from '@/core/api/answer';
import { orGone, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import { HttpMethod } from '@/core/codes';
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
  (type: ActionType, guidKey: string): AppThunk<Promise<TimesheetRecord>> =>
  async (dispatch) => {
    const record = await dispatch(load(timesheetRequest<TimesheetRecord>(type, guidKey)));
    return record.Employee ? record : dispatch(refuse(record));
  };

export const sendDeletion = (type: ActionType, guidKey: string): AppThunk<Promise<unknown>> => {
  const deletion = { ...timesheetRequest(type, guidKey, HttpMethod.delete), isSilent: true };
  return tellAtEnd(orGone(send(deletion), timesheetRequest(type, guidKey)));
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
