import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { loadList, send } from '@/core/api/answer';
import { orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import { MssPageEnum, TimesheetType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { parse, toDay, toServer, type Dayjs } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import { isSame } from '@/core/helpers/records';
import { quietly } from '@/core/quietly';
import type { RootState } from '@/core/state';
import type { MSSFilter } from '@/core/state/records';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import type { AppThunk } from '@/core/store';
import { loadTimesheet } from '@/core/timesheets/actions';
import type { TimesheetRecord } from '@/core/timesheets/types';
import { fill } from '@/localisation/fill';
import { screenTexts } from '@/localisation/l';
import { changeMultiselectMode } from '@/navigation/featureActions';
import { loadFilters } from '@/session/filters/actions';
import { getRosterWeek, mergeSummary } from '@/session/rosterWeek';

import * as requests from './requests';
import { getOpenRows, getShiftKey } from './selectors';

export { changeMultiselectMode };

const {
  CHANGE_AUTHORISATION_SHIFT_STATUS,
  FIND_DECIDED_ROWS,
  GENERATE_TIMESHEET,
  GET_TIMESHEET_AUTHORISATION,
  GET_TIMESHEET_AUTHORISATION_SUMMARY,
  GET_TIMESHEET_AUTH_DATA,
  GET_TIMESHEET_FOR_EDIT,
  SET_ACTIVE_SCREEN_TA,
  SET_DATE_TA,
  SET_TIMESHEET_AUTH_FILTERS,
} = actionTypes.TIMESHEET_AUTHORISATION;

/** "YYYY-MM-DD" */
export const setDateTA = (date: string) => ({ type: SET_DATE_TA, date });

export const setActiveScreenTA = (screenNumber: TimesheetType) => ({
  type: SET_ACTIVE_SCREEN_TA,
  screenNumber,
});

export const setTimesheetAuthFilters = (filters: MSSFilter[] = []) => ({
  type: SET_TIMESHEET_AUTH_FILTERS,
  filters,
});

/** What is being selected belongs to its day. */
export const showDay =
  (date: string): AppThunk =>
  (dispatch, getState) => {
    if (!getState().timesheetAuthorisationReducer.multiselectMode) {
      dispatch(setDateTA(date));
    }
  };

const latestList = createLatest();

interface TimesheetsQuery {
  date: string;
  type?: TimesheetType;
}

/**
 * Loads the rows of a day and tab. Only the last ones asked for are stored, but each question resolves with its own;
 * with nothing after a failure. Never rejects.
 */
export const getTA =
  ({
    date,
    type = TimesheetType.noShow,
  }: TimesheetsQuery): AppThunk<Promise<TimesheetAuthRow[] | undefined>> =>
  async (dispatch, getState) => {
    const { isUsingDashboardFilters } = getState().timesheetAuthorisationReducer;
    const request = requests.getTA({ date, type, isFromDashboard: isUsingDashboardFilters });
    const loading = dispatch(loadList(request));
    const isLoaded = await dispatch(
      perform(
        GET_TIMESHEET_AUTHORISATION,
        () => loading,
        (serverResponse) => ({ serverResponse, shiftType: type, date }),
        latestList.ask(),
      ),
    );
    return isLoaded ? loading : undefined;
  };

/** Loads the rows that show. */
export const getShownTimesheets = (): AppThunk => (dispatch, getState) => {
  const { chosenDay: date, activeScreen: type } = getState().timesheetAuthorisationReducer;
  void dispatch(getTA({ date, type }));
};

let questions = 0;
/** By day, the question whose figures are stored: a slow answer about the week must not undo a newer one about a day. */
const answered = new Map<string, number>();

const startOfDay = (day: Dayjs): string => toServer(day.startOf('day'));

/** Loads the figures of the days from `start` to `end`. Never rejects. */
export const getSummary =
  (start: Dayjs, end = start): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!getState().userReducer.UIRefreshSupported) {
      return;
    }
    const question = ++questions;
    const isNewer = ({ Date }: { Date: string }) => question > (answered.get(toDay(Date)) ?? 0);
    const request = requests.getSummary(startOfDay(start), startOfDay(end));
    await dispatch(
      perform(
        GET_TIMESHEET_AUTHORISATION_SUMMARY,
        loadList(request),
        (records, { timesheetAuthorisationReducer }) => {
          const newer = records.filter(isNewer);
          newer.forEach(({ Date }) => answered.set(toDay(Date), question));
          return { newSummary: mergeSummary(timesheetAuthorisationReducer.summary, newer) };
        },
      ),
    );
  };

/** `day` is the first of the week. */
export const getWeeklySummary = (day: Dayjs) => getSummary(day, day.add(6, 'day'));

export const refreshChosenDay = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  dispatch(getSummary(parse(getState().timesheetAuthorisationReducer.chosenDay)));

/** Loads the rows that show, and the figures of their day. */
export const reloadDay = (): AppThunk => (dispatch) => {
  dispatch(getShownTimesheets());
  void dispatch(refreshChosenDay());
};

/** Somebody else may have settled the rows before, or only the answer was lost. The reason is still to be read. */
export const reloadAfterFailure = () => quietly(reloadDay());

/** After a change. Rows that were asked for before it may come without it, so they are asked for again. */
const refreshAfterChange = (): AppThunk => (dispatch, getState) =>
  dispatch(
    getState().timesheetAuthorisationReducer.gettingTimesheetAuthByDate ? reloadDay() : refreshChosenDay(),
  );

const latestData = createLatest();

/** Loads the filters of the page, then the figures of this roster week, which they narrow. Never rejects. */
export const getTimesheetAuthData = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const isLatest = latestData.ask();
  dispatch({ type: GET_TIMESHEET_AUTH_DATA.REQUEST });
  const work = async () => {
    const { isUsingDashboardFilters } = getState().timesheetAuthorisationReducer;
    const filters = await dispatch(loadFilters(MssPageEnum.timesheetAuth, isUsingDashboardFilters));
    if (isLatest()) {
      dispatch(setTimesheetAuthFilters(filters));
      void dispatch(getSummary(...getRosterWeek(getState())));
    }
  };
  return dispatch(perform(GET_TIMESHEET_AUTH_DATA, work, undefined, isLatest));
};

/** Loads the page anew. */
export const reloadAll = (): AppThunk => (dispatch) => {
  dispatch(getShownTimesheets());
  void dispatch(getTimesheetAuthData());
};

/** Rows that were drawn before the manager changed their timesheets: nobody else need have. */
const ownChanges = new WeakSet<TimesheetAuthRow>();

/** Loads the day after the manager has edited one of its timesheets. */
export const reloadAfterEdit =
  (timesheetId: TimesheetAuthRow['TimesheetGuidKey']): AppThunk =>
  (dispatch, getState) => {
    getOpenRows(getState().timesheetAuthorisationReducer)
      .filter(({ TimesheetGuidKey }) => TimesheetGuidKey === timesheetId)
      .forEach((row) => ownChanges.add(row));
    dispatch(reloadDay());
  };

/** All by which a manager decides on a row. */
const toDecideBy = (row: TimesheetAuthRow): string =>
  JSON.stringify(
    [
      row.TimesheetGuidKey,
      row.RosterItemGuidKey,
      row.ShiftType,
      row.NetHrs,
      ...[row.DTRStart, row.DTREnd, row.DTRBreak],
      ...[row.DTAStart, row.DTAEnd, row.DTABreak],
    ].map((value) => value ?? null),
  );

/**
 * Whether the open rows with these keys are still what the manager sees. People change their hours at any time, and
 * those that count are the ones that were looked at. Otherwise, or when nobody can say, the person has been told.
 */
const areAsSeen =
  (GuidKeys: string[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { timesheetAuthorisationReducer: page } = getState();
    const { chosenDay: date, activeScreen: type } = page;
    const seen = getOpenRows(page).filter((row) => GuidKeys.includes(getShiftKey(row, type)));
    const rows = await dispatch(getTA({ date, type }));
    if (!rows) {
      return false;
    }
    const current = new Set(rows.map(toDecideBy));
    const changed = seen.filter((row) => !ownChanges.has(row) && !current.has(toDecideBy(row)));
    if (changed.length > 0) {
      const names = new Set(changed.map(({ EmployeeName }) => EmployeeName));
      const { msg_ChangedMeanwhile } = screenTexts.TimesheetAuthorisation;
      dispatch(setErrorSettings(fill(msg_ChangedMeanwhile, [...names].join(', '))));
      void dispatch(quietly(refreshChosenDay()));
    }
    return changed.length === 0;
  };

/** Those by which the service narrows the rows. */
const getFiltersInUse = ({ timesheetAuthorisationReducer: page, MSSDashboardReducer }: RootState) => [
  page.filters,
  page.isUsingDashboardFilters && MSSDashboardReducer.filters,
];

/**
 * Does `work`, a decision about rows that were open when it was `pressed`, whose request is silent. After a lost answer it
 * is done when they have left that list; `result` is then what the answer would have been.
 */
const decide = <T>(pressed: RootState, GuidKeys: string[], work: AppThunk<Promise<T>>, result: T) =>
  tellAtEnd(
    orFindOut(work, async (dispatch, getState) => {
      const {
        chosenDay: date,
        activeScreen: type,
        isUsingDashboardFilters,
      } = pressed.timesheetAuthorisationReducer;
      const request = requests.getTA({ date, type, isFromDashboard: isUsingDashboardFilters });
      // Past the page, which may be loading another list by now.
      const rows = await dispatch(loadList({ ...request, type: FIND_DECIDED_ROWS.REQUEST }));
      // Another filter hides rows, too.
      const isSameList = isSame(getFiltersInUse(pressed), getFiltersInUse(getState()));
      return isSameList && !rows.some((row) => GuidKeys.includes(getShiftKey(row, type))) && result;
    }),
  );

const refusedIcon = 'ion/md-close-circle';

/** Makes timesheets of planned shifts to which nobody came. Never rejects: the person is told what went wrong. */
export const generateTimesheet =
  (GuidKeys: string[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const pressed = getState();
    if (!pressed.accessLevelPermissionsReducer.canAddAuthShift) {
      const { msg_NoPermissionGenerateShift } = screenTexts.TimesheetAuthorisation;
      dispatch(setErrorSettings(msg_NoPermissionGenerateShift, refusedIcon));
      return;
    }
    if (!(await dispatch(areAsSeen(GuidKeys)))) {
      return;
    }
    let results: requests.GenerateRowResult[];
    try {
      const all = GuidKeys.map((RosterItemGuidKey) => ({ RosterItemGuidKey, Success: true }));
      const generation = loadList({ ...requests.generateTimesheet(GuidKeys), isSilent: true });
      results = await dispatch(decide(pressed, GuidKeys, generation, all));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch({ type: GENERATE_TIMESHEET.FAILURE, error });
      dispatch(reloadAfterFailure());
      return;
    }
    const refused = results.find(({ Success }) => !Success);
    if (refused) {
      dispatch(setErrorSettings(refused.ErrorMessage || undefined, refusedIcon));
    }
    const payload = results
      .filter(({ Success }) => Success)
      .map(({ RosterItemGuidKey }) => RosterItemGuidKey);
    dispatch({ type: GENERATE_TIMESHEET.SUCCESS, payload });
    dispatch(refused ? reloadAfterFailure() : refreshAfterChange());
  };

/** Authorises timesheets, or takes that back. Never rejects: the rows tell what became of it. */
export const authoriseTA =
  (GuidKeys: string[], IsAuthorise = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const pressed = getState();
    const change = send<unknown>({ ...requests.authoriseTA(GuidKeys, IsAuthorise), isSilent: true });
    if (IsAuthorise) {
      // Nothing else can be pressed from here on.
      dispatch({ type: CHANGE_AUTHORISATION_SHIFT_STATUS.REQUEST });
      if (!(await dispatch(areAsSeen(GuidKeys)))) {
        dispatch({ type: CHANGE_AUTHORISATION_SHIFT_STATUS.FAILURE });
        return;
      }
    }
    const isDone = await dispatch(
      perform(CHANGE_AUTHORISATION_SHIFT_STATUS, decide(pressed, GuidKeys, change, true), () => ({
        body: { GuidKeys, IsAuthorise },
      })),
    );
    dispatch(isDone ? refreshAfterChange() : reloadAfterFailure());
  };

/** Rejects when it can't be had, and the person has been told. */
export const getTimesheetForEdit = (guidKey: string): AppThunk<Promise<TimesheetRecord>> =>
  loadTimesheet(GET_TIMESHEET_FOR_EDIT.REQUEST, guidKey);
