import { actionTypes } from '@/core/actionTypes';
import { send } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { getParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';

import type { TimesheetEditorData } from './types';

/** What the employee's timesheets share with the pages on which managers authorise them and see who is at work. */

const { DELETE_TIMESHEET_AUTHORISATION } = actionTypes.TIMESHEET_AUTHORISATION;

/** Fills in fields of the timesheet editor; also before it opens. */
export const setTimesheetData = (data: TimesheetEditorData) => ({
  type: actionTypes.SET_TIMESHEET_DATA,
  data,
});

const deleteRequest = (guidKey: string): RequestAction => ({
  type: DELETE_TIMESHEET_AUTHORISATION.REQUEST,
  method: HttpMethod.delete,
  server: Server.kw,
  path: `/Timesheet/${guidKey}`,
});

/** Deletes a timesheet from its editor or from the manager's lists. Resolves with whether it is gone; never rejects. */
export const deleteTA =
  (guidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isGone = await dispatch(
      perform(DELETE_TIMESHEET_AUTHORISATION, send(deleteRequest(guidKey)), () => ({ guidKey })),
    );
    const { reloadAuthorisedDay } = getParts();
    // Employees may not read the manager's lists.
    if (isGone && reloadAuthorisedDay && getState().userReducer.isManagerRole) {
      dispatch(reloadAuthorisedDay());
    }
    return isGone;
  };
