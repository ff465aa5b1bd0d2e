/*
 * Keeps the state of timesheet authorisation: lists of rows by day, the chosen day and tab,
 * selection mode, filters and loading flags. Each day has three lists, placed by the value of
 * TimesheetType. Choosing a day or requesting it creates empty lists, a successful request fills
 * one of them, and later successes move or remove rows without loading them again. Rows for a day
 * without lists are ignored, so one of the first two actions has to come before.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer, type HandlerTable } from '@/core/reducer';
import { initialState } from '@/core/state';
import { TimesheetType } from '@/core/codes';
import type { DayLists, DaySummary, MSSFilter } from '@/core/state/records';
import type { TimesheetAuthorisationState, TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';

type State = TimesheetAuthorisationState;
type Lists = DayLists<TimesheetAuthRow>;

const {
  CHANGE_AUTHORISATION_SHIFT_STATUS,
  CHANGE_MULTISELECT_MODE,
  CLEAR_TIMESHEET_AUTH_FILTERS,
  DELETE_TIMESHEET_AUTHORISATION,
  GENERATE_TIMESHEET,
  GET_TIMESHEET_AUTHORISATION,
  GET_TIMESHEET_AUTHORISATION_SUMMARY,
  GET_TIMESHEET_AUTH_DATA,
  PREFER_DASHBOARD_FILTERS_IN_TIMESHEET_AUTH,
  PREFER_TIMESHEET_AUTH_FILTERS,
  SET_ACTIVE_SCREEN_TA,
  SET_DATE_TA,
  SET_TIMESHEET_AUTH_FILTERS,
} = actionTypes.TIMESHEET_AUTHORISATION;

/** Every day that is shown or asked for has its lists. */
const withDay = (shifts: State['timesheetAuthShifts'], day: string): State['timesheetAuthShifts'] =>
  shifts[day] ? shifts : { ...shifts, [day]: [[], [], []] };

/** The lists of a day, changed; those of a day that is unknown by now stay so. */
const changeDay = (
  { timesheetAuthShifts }: State,
  day: string,
  change: (lists: Lists) => TimesheetAuthRow[][],
): Pick<State, 'timesheetAuthShifts'> => {
  // For an unknown day the same object is returned, so its rows are not stored and the other days
  // keep their references.
  const lists = timesheetAuthShifts[day];
  return {
    timesheetAuthShifts: lists
      ? { ...timesheetAuthShifts, [day]: change(lists) as Lists }
      : timesheetAuthShifts,
  };
};

/**
 * The value of TimesheetType doubles as the position in the array, so its values must match the
 * order of the lists. The other lists are passed on unchanged.
 */
const replaceList = (lists: Lists, type: TimesheetType, rows: TimesheetAuthRow[]) =>
  lists.map((current, position) => (position === type ? rows : current));

/** Rows go to the end of the list that they now belong to. */
const moveRows = (lists: Lists, keys: readonly string[], isAuthorised: boolean): TimesheetAuthRow[][] => {
  const { authorised, unauthorised } = TimesheetType;
  // The direction follows from the flag alone; the no-show list is never involved.
  const [from, to] = isAuthorised ? [unauthorised, authorised] : [authorised, unauthorised];
  const moved = new Set(keys);
  const isMoved = ({ TimesheetGuidKey }: TimesheetAuthRow) => moved.has(TimesheetGuidKey ?? '');
  const left = replaceList(
    lists,
    from,
    lists[from].filter((row) => !isMoved(row)),
  ) as Lists;
  // Reads the moved rows from the old lists, as left no longer has them. They keep the order of
  // their list, not that of the keys: authorising c and a from [a, b, c] with [d] already
  // authorised leaves [b] and gives [d, a, c].
  return replaceList(left, to, [...lists[to], ...lists[from].filter(isMoved)]);
};

const listHandlers: HandlerTable<State> = {
  // A day seen before keeps its lists, so its rows are there at once when the person returns to
  // it.
  [SET_DATE_TA]: (state, { date }: { date: string }) => ({
    ...state,
    chosenDay: date,
    timesheetAuthShifts: withDay(state.timesheetAuthShifts, date),
  }),
  [SET_ACTIVE_SCREEN_TA]: (state, { screenNumber }: { screenNumber: TimesheetType }) => ({
    ...state,
    activeScreen: screenNumber,
  }),

  // Rows already loaded stay during the request, and the error of an earlier attempt is cleared.
  [GET_TIMESHEET_AUTHORISATION.REQUEST]: (state, { date }: { date: string }) => ({
    ...state,
    timesheetAuthShifts: withDay(state.timesheetAuthShifts, date),
    gettingTimesheetAuthByDate: true,
    hasTimesheetAuthError: false,
  }),
  // Stored under the date of the request, not the chosen day, so an answer that arrives after a
  // change of day still lands in its own lists. Only the list of shiftType is replaced.
  [GET_TIMESHEET_AUTHORISATION.SUCCESS]: (
    state,
    {
      serverResponse,
      shiftType,
      date,
    }: { serverResponse: TimesheetAuthRow[]; shiftType: TimesheetType; date: string },
  ) => ({
    ...state,
    ...changeDay(state, date, (lists) => replaceList(lists, shiftType, serverResponse)),
    gettingTimesheetAuthByDate: false,
  }),
  [GET_TIMESHEET_AUTHORISATION.FAILURE]: {
    gettingTimesheetAuthByDate: false,
    hasTimesheetAuthError: true,
  },
};

const changeHandlers: HandlerTable<State> = {
  // Without a mode this toggles. An explicit false still switches off, because ?? gives way only
  // to null and undefined.
  [CHANGE_MULTISELECT_MODE]: (state, { mode }: { mode?: boolean }) => ({
    ...state,
    multiselectMode: mode ?? !state.multiselectMode,
  }),

  // The shifts only leave the no-show list. Their new timesheets are not added to another one
  // here; they appear there once that list is loaded.
  [GENERATE_TIMESHEET.SUCCESS]: (state, { payload: keys }: { payload: string[] }) => ({
    ...state,
    ...changeDay(state, state.chosenDay, (lists) =>
      replaceList(
        lists,
        TimesheetType.noShow,
        lists[TimesheetType.noShow].filter(
          ({ RosterItemGuidKey }) => !keys.includes(RosterItemGuidKey ?? ''),
        ),
      ),
    ),
    multiselectMode: false,
  }),

  [CHANGE_AUTHORISATION_SHIFT_STATUS.REQUEST]: { changingStatusTA: true },
  // IsAuthorise tells which way the rows go. Ending selection mode here also makes TimesheetsView
  // forget its selected keys.
  [CHANGE_AUTHORISATION_SHIFT_STATUS.SUCCESS]: (
    state,
    { body: { GuidKeys, IsAuthorise } }: { body: { GuidKeys: string[]; IsAuthorise: boolean } },
  ) => ({
    ...state,
    ...changeDay(state, state.chosenDay, (lists) => moveRows(lists, GuidKeys, IsAuthorise)),
    changingStatusTA: false,
    multiselectMode: false,
  }),
  [CHANGE_AUTHORISATION_SHIFT_STATUS.FAILURE]: { changingStatusTA: false },

  [DELETE_TIMESHEET_AUTHORISATION.REQUEST]: {
    deletingTA: true,
    deletedTA: false,
    deleteTAFailure: false,
  },
  // Removes the timesheet from the list of the open tab. A key that isn't in it leaves the rows as
  // they are, but the flags are set all the same.
  [DELETE_TIMESHEET_AUTHORISATION.SUCCESS]: (state, { guidKey }: { guidKey: string }) => ({
    ...state,
    ...changeDay(state, state.chosenDay, (lists) =>
      replaceList(
        lists,
        state.activeScreen,
        lists[state.activeScreen].filter(({ TimesheetGuidKey }) => TimesheetGuidKey !== guidKey),
      ),
    ),
    deletingTA: false,
    deletedTA: true,
    deleteTAFailure: false,
    multiselectMode: false,
  }),
  [DELETE_TIMESHEET_AUTHORISATION.FAILURE]: {
    deletingTA: false,
    deletedTA: false,
    deleteTAFailure: true,
  },
};

const pageHandlers: HandlerTable<State> = {
  [GET_TIMESHEET_AUTHORISATION_SUMMARY.REQUEST]: { isSummaryLoading: true },
  // The new summary replaces the old one as a whole, so days that it doesn't contain are gone
  // afterwards.
  [GET_TIMESHEET_AUTHORISATION_SUMMARY.SUCCESS]: (
    state,
    { newSummary }: { newSummary: Record<string, DaySummary> },
  ) => ({ ...state, summary: newSummary, isSummaryLoading: false }),
  [GET_TIMESHEET_AUTHORISATION_SUMMARY.FAILURE]: { isSummaryLoading: false },

  [GET_TIMESHEET_AUTH_DATA.REQUEST]: { isTimesheetAuthDataLoading: true },
  [GET_TIMESHEET_AUTH_DATA.SUCCESS]: { isTimesheetAuthDataLoading: false },
  [GET_TIMESHEET_AUTH_DATA.FAILURE]: { isTimesheetAuthDataLoading: false },
  [SET_TIMESHEET_AUTH_FILTERS]: (state, { filters }: { filters: MSSFilter[] }) => ({ ...state, filters }),
  [CLEAR_TIMESHEET_AUTH_FILTERS]: { filters: [] },
  [PREFER_DASHBOARD_FILTERS_IN_TIMESHEET_AUTH]: { isUsingDashboardFilters: true },
  [PREFER_TIMESHEET_AUTH_FILTERS]: { isUsingDashboardFilters: false },
};

/**
 * The tables are merged into one, and a later entry would silently replace an earlier one for the
 * same action, so each action type belongs in one table only.
 */
export const timesheetAuthorisationReducer = injectReducer(initialState.timesheetAuthorisationReducer, {
  ...listHandlers,
  ...changeHandlers,
  ...pageHandlers,
});
