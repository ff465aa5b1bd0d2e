import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { ApiError } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import { ClockingStatus, HttpCode } from '@/core/codes';
import { getDepartments, getLocations, getRoles } from '@/core/common/actions';
import { c } from '@/core/constants';
import { DateTimeHelper } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { RootState } from '@/core/state';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import type { ReferenceItem, ServerProblem } from '@/core/state/records';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { l } from '@/localisation/l';
import { load, send } from '@/session/account/send';

import * as requests from './requests';
import type { ShiftDetails, ShiftDetailsSelection, ShiftTransferDetails } from './types';

const { CLOCKING, CLOCKING_SHIFT_TRANSFER } = actionTypes;

type Position = requests.Coordinates | null | undefined;

const sessionOf = ({ userReducer }: RootState) => userReducer.sessionToken;

// Clocking. What the page shows must be what the service knows, whatever became of a request.

const USUAL_BREAK = 60 * 60;

function toStatus(answer: Partial<ClockingStatusRecord> | null | undefined): ClockingStatusRecord {
  if (!answer?.Roster) {
    throw new ApiError();
  }
  const { Status, Roster, Timesheet, LDR } = answer as ClockingStatusRecord;
  const TotalRosterBreakSeconds = Roster.TotalRosterBreakSeconds || USUAL_BREAK;
  return { Status, Roster: { ...Roster, TotalRosterBreakSeconds }, Timesheet, LDR };
}

type StatusType =
  `CLOCKING.${'GET_STATUS' | 'START_WORK' | 'END_WORK' | 'START_BREAK' | 'END_BREAK'}.SUCCESS`;

const store = (type: StatusType, payload: Partial<ClockingStatusRecord>) => ({
  type,
  payload,
  answeredAt: Date.now(),
});

const latestStatus = createLatest();

/** The page itself says so when the status can't be had. */
const fetchStatus = (): AppThunk<Promise<ClockingStatusRecord>> => async (dispatch, getState) => {
  const session = sessionOf(getState());
  const isLatest = latestStatus.ask();
  try {
    const status = toStatus(await dispatch(load({ ...requests.getStatus(), isSilent: true })));
    if (isLatest()) {
      dispatch(store(CLOCKING.GET_STATUS.SUCCESS, status));
    }
    return status;
  } catch (error) {
    if (isLatest() && sessionOf(getState()) === session) {
      dispatch({ type: CLOCKING.GET_STATUS.FAILURE });
    }
    throw error;
  }
};

/** What was pressed and is not settled yet, and in whose session. */
let underway: { session: string | null; settled: Promise<unknown> } | undefined;

function follow<T>(session: string | null, result: Promise<T>): Promise<T> {
  const end = () => {
    if (underway === mine) {
      underway = undefined;
    }
  };
  const mine = { session, settled: result.then(end, end) };
  underway = mine;
  return result;
}

/** Waits for what was pressed, also on a page that was left since: an earlier status offers that press again. */
export const getClockingStatus =
  (): AppThunk<Promise<ClockingStatusRecord>> => async (dispatch, getState) => {
    while (underway && underway.session === sessionOf(getState())) {
      await underway.settled;
    }
    return dispatch(fetchStatus());
  };

/**
 * Sends a change. A failure doesn't tell whether the service made the change, so the status is asked for:
 * it puts the page right, and when it shows the change made, only the answer was lost.
 */
const change =
  <T>(
    request: RequestAction<T>,
    isMade: (status: ClockingStatusRecord) => boolean,
  ): AppThunk<Promise<T | ClockingStatusRecord | null | undefined>> =>
  (dispatch, getState) => {
    const session = sessionOf(getState());
    const sendOnce = async () => {
      try {
        return await dispatch(send({ ...request, isSilent: true }));
      } catch (error) {
        if (sessionOf(getState()) === session && (error as ApiError).status !== HttpCode.unauthorised) {
          const status = await dispatch(fetchStatus()).catch(ErrorExt.log);
          if (status && isMade(status)) {
            return status;
          }
        }
        throw error;
      }
    };
    // A status that was asked for before is older than this change.
    latestStatus.cancel();
    return follow(session, sendOnce());
  };

/**
 * Does what was pressed, from finding the position to the last step, and tells why it failed. Nothing is sent
 * once the person has signed out or changed the company.
 */
export const perform =
  <T>(
    getCoordinates: () => Promise<Position>,
    work: (coordinates: Position) => Promise<T>,
  ): AppThunk<Promise<T | undefined>> =>
  (dispatch, getState) => {
    const session = sessionOf(getState());
    const isSameSession = () => sessionOf(getState()) === session;
    const result = getCoordinates()
      .then((coordinates) => (isSameSession() ? work(coordinates) : undefined))
      .catch((error) => {
        if (isSameSession()) {
          dispatch(setErrorSettings(error));
        }
        return undefined;
      });
    return follow(session, result);
  };

const isWorking = ({ Status }: ClockingStatusRecord) => Status === ClockingStatus.working;

export const startWork =
  (coordinates?: Position): AppThunk<Promise<ClockingStatusRecord>> =>
  async (dispatch, getState) => {
    const { customShiftDetailsKeys } = getState().clockingReducer;
    const request = requests.startWork(coordinates, customShiftDetailsKeys);
    const status = toStatus(await dispatch(change(request, isWorking)));
    dispatch(store(CLOCKING.START_WORK.SUCCESS, status));
    return status;
  };

export const startBreak =
  (coordinates?: Position): AppThunk<Promise<ClockingStatusRecord>> =>
  async (dispatch) => {
    const isOnBreak = ({ Status }: ClockingStatusRecord) => Status === ClockingStatus.onBreak;
    const status = toStatus(await dispatch(change(requests.startBreak(coordinates), isOnBreak)));
    const { Timesheet } = status;
    // A break that has begun shows at once.
    status.Timesheet = { ...Timesheet, TotalBreakSeconds: Timesheet.TotalBreakSeconds + 1 };
    dispatch(store(CLOCKING.START_BREAK.SUCCESS, status));
    return status;
  };

export const endBreak =
  (coordinates?: Position): AppThunk<Promise<ClockingStatusRecord>> =>
  async (dispatch) => {
    const status = toStatus(await dispatch(change(requests.endBreak(coordinates), isWorking)));
    dispatch(store(CLOCKING.END_BREAK.SUCCESS, status));
    return status;
  };

export interface ClockOutResult {
  /** To be answered before the service ends the shift. */
  problems: ServerProblem[] | null;
  isStillWorking: boolean;
}

export const endWork =
  (clockOut: requests.ClockOut): AppThunk<Promise<ClockOutResult>> =>
  async (dispatch) => {
    const hasEnded = ({ Status }: ClockingStatusRecord) => Status === ClockingStatus.notWorking;
    const answer = await dispatch(change(requests.endWork(clockOut), hasEnded));
    if (!answer) {
      throw new ApiError();
    }
    dispatch(store(CLOCKING.END_WORK.SUCCESS, answer));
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

// Work details of the next clock-in and of a shift transfer

const latestDetails = createLatest();

const pickDefault = (items: readonly ReferenceItem[]): ReferenceItem | null =>
  items.find((item) => item.IsDefault) ?? items[0] ?? null;

const findDefaults = (): AppThunk<Promise<Partial<ShiftDetails>>> => async (dispatch, getState) => {
  const employeeKey = getState().userReducer.guidKey ?? '';
  const Location = pickDefault(await dispatch(getLocations({ employeeKey })));
  if (!Location) {
    return { Location };
  }
  const locationKey = Location.GuidKey;
  const Department = pickDefault(await dispatch(getDepartments({ employeeKey, locationKey })));
  if (!Department) {
    return { Location, Department };
  }
  const departmentKey = Department.GuidKey;
  const Role = pickDefault(await dispatch(getRoles({ employeeKey, locationKey, departmentKey })));
  return { Location, Department, Role };
};

/** Empties the details first, so that those of an earlier shift are never sent with this one. */
const loadDetails =
  <R>(
    find: () => AppThunk<Promise<{ details: Partial<ShiftTransferDetails>; result: R }>>,
  ): AppThunk<Promise<R>> =>
  async (dispatch, getState) => {
    const session = sessionOf(getState());
    const isLatest = latestDetails.ask();
    dispatch(clearClockingShiftEditorData());
    const { details, result } = await dispatch(find());
    if (isLatest() && sessionOf(getState()) === session) {
      dispatch({ type: CLOCKING_SHIFT_TRANSFER.GET_DATA.SUCCESS, payload: details });
    }
    return result;
  };

/** Never rejects: without defaults the form begins empty. */
export const getDefaultShiftDetails = (): AppThunk<Promise<void>> => (dispatch) =>
  dispatch(
    loadDetails(() => async () => ({ details: await dispatch(findDefaults()), result: undefined })),
  ).catch(ErrorExt.log);

/** The shift that the service proposes; without a `RosterItemGuidKey` it proposes none. */
export const getTransferDetails = (): AppThunk<Promise<Partial<ShiftTransferDetails>>> =>
  loadDetails(() => async (dispatch) => {
    const proposal = await dispatch(load(requests.getTransferDetails()));
    const { Location, Department, Role, RosterItemGuidKey, DTRStart, DTREnd } = proposal;
    if (Location !== null || Department !== null || Role !== null) {
      return { details: proposal, result: proposal };
    }
    const defaults = await dispatch(findDefaults()).catch(ErrorExt.log);
    return {
      details: { ...defaults, RosterItemGuidKey, DTRStart, DTREnd },
      result: { RosterItemGuidKey },
    };
  });

interface Transfer {
  userInput?: ShiftDetailsSelection;
  /** The person changed the shift, so it is no longer the proposed one. */
  isEdited?: boolean;
  coordinates?: Position;
}

const merge = ({ clockingShiftTransferReducer }: RootState, userInput: ShiftDetailsSelection = {}) => ({
  ...clockingShiftTransferReducer,
  ...userInput,
});

/** Rejects only when the employee still works the earlier shift, or when nobody can tell. */
export const transferShift =
  ({ userInput, isEdited = false, coordinates }: Transfer = {}): AppThunk<Promise<ClockingStatusRecord>> =>
  async (dispatch, getState) => {
    const details = merge(getState(), userInput);
    const earlier = getState().clockingReducer.Timesheet.TimesheetGuidKey;
    const request = requests.transferShift({
      ...(coordinates && {
        Coordinates: { Latitude: coordinates.latitude, Longitude: coordinates.longitude },
      }),
      RosterItemGuidKey: isEdited ? null : details.RosterItemGuidKey,
      LocationGuidKey: details.Location?.GuidKey,
      DepartmentGuidKey: details.Department?.GuidKey,
      RoleGuidKey: details.Role?.GuidKey,
      ShiftTypeGuidKey: details.ShiftType?.GuidKey,
      AreaGuidKey: details.Area?.GuidKey,
      EventGuidKey: details.Event?.GuidKey,
      FunctionGuidKey: details.Function?.GuidKey,
    });
    await dispatch(change(request, ({ Timesheet }) => Timesheet.TimesheetGuidKey !== earlier));
    return dispatch(getClockingStatus());
  };

/** The shift in lines, for the question before a transfer. */
export const getShiftTransferStats =
  ({ userInput, isEdited = false }: Omit<Transfer, 'coordinates'> = {}): AppThunk<string> =>
  (_dispatch, getState) => {
    const { DTRStart, DTREnd, ...details } = merge(getState(), userInput);
    const time =
      !isEdited && DTRStart && DTREnd
        ? [DateTimeHelper.formatRange(DTRStart, DTREnd, c.TIME_FORMAT_CLIENT)]
        : [];
    const { Common } = l;
    const labels: [keyof ShiftDetails, string][] = [
      ['Location', Common.lbl_Location || 'Location'],
      ['Department', Common.lbl_Department || 'Department'],
      ['Role', Common.lbl_Role || 'Role'],
      ['ShiftType', Common.lbl_ShiftType || 'Shift Type'],
      ['Area', Common.lbl_Area || 'Area'],
      ['Event', Common.lbl_Event || 'Event'],
      ['Function', Common.lbl_Function || 'Function'],
    ];
    const lines = labels.flatMap(([name, label]) => {
      const detail = details[name];
      return detail ? [`${label}: ${detail.Name}`] : [];
    });
    return [...time, ...lines].map((line) => `${line}\n`).join('');
  };

/** Work details for the next clock-in, in force until the person signs out or changes the company. */
export const changeDefaultShiftDetails = (details: ShiftDetailsSelection = {}) => ({
  type: CLOCKING.CHANGE_DEFAULT_SHIFT_DETAILS,
  payload: {
    customShiftDetailsKeys: ObjectExt.sanitise({
      LocationGuidKey: details.Location?.GuidKey,
      DepartmentGuidKey: details.Department?.GuidKey,
      RoleGuidKey: details.Role?.GuidKey,
      AreaGuidKey: details.Area?.GuidKey,
      EventGuidKey: details.Event?.GuidKey,
      FunctionGuidKey: details.Function?.GuidKey,
    }),
    LDR: ObjectExt.sanitise({
      Location: details.Location?.Name,
      Department: details.Department?.Name,
      Role: details.Role?.Name,
    }),
  },
});

export const clearClockingShiftEditorData = () => ({ type: CLOCKING_SHIFT_TRANSFER.CLEAR_DATA });
