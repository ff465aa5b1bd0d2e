import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { DayLists } from '@/core/state/records';
import type { TimesheetAuthorisationState, TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';

const { DELETE_TIMESHEET_AUTHORISATION } = actionTypes.TIMESHEET_AUTHORISATION;

/** The lists of the chosen day with a change of the one that shows. */
const changeOpenList = (
  { timesheetAuthShifts, chosenDay, activeScreen }: TimesheetAuthorisationState,
  change: (rows: TimesheetAuthRow[]) => TimesheetAuthRow[],
) => {
  const lists = timesheetAuthShifts[chosenDay];
  return lists
    ? {
        ...timesheetAuthShifts,
        [chosenDay]: lists.map((rows, tab) =>
          tab === activeScreen ? change(rows) : rows,
        ) as DayLists<TimesheetAuthRow>,
      }
    : timesheetAuthShifts;
};

export const timesheetAuthorisationReducer = injectReducer(initialState.timesheetAuthorisationReducer, {
  [DELETE_TIMESHEET_AUTHORISATION.REQUEST]: (state) => ({
    ...state,
    deletingTA: true,
    deletedTA: false,
    deleteTAFailure: false,
  }),
  [DELETE_TIMESHEET_AUTHORISATION.SUCCESS]: (state, { guidKey }: { guidKey: string }) => ({
    ...state,
    timesheetAuthShifts: changeOpenList(state, (rows) =>
      rows.filter(({ TimesheetGuidKey }) => TimesheetGuidKey !== guidKey),
    ),
    deletingTA: false,
    deletedTA: true,
    deleteTAFailure: false,
    multiselectMode: false,
  }),
  [DELETE_TIMESHEET_AUTHORISATION.FAILURE]: (state) => ({
    ...state,
    deletingTA: false,
    deletedTA: false,
    deleteTAFailure: true,
  }),
});
