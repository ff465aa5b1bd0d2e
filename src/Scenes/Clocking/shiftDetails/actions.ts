import { actionTypes } from '@/core/actionTypes';
import { ApiError } from '@/core/api/errors';
import { ClockingStatus } from '@/core/codes';
import { getDepartments, getLocations, getRoles } from '@/core/common/actions';
import { c } from '@/core/constants';
import { DateTimeHelper } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { RootState } from '@/core/state';
import type { ClockingStatusRecord, ShiftDetailsKeys } from '@/core/state/clocking';
import type { ReferenceItem } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import { load } from '@/core/api/answer';

import * as requests from '../requests';
import { change, fetchStatus } from '../status';
import type { ShiftDetails, ShiftDetailsSelection, ShiftTransferDetails } from '../types';

import { getLabels, type DetailName } from './fields';

const { CLOCKING, CLOCKING_SHIFT_TRANSFER } = actionTypes;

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
  <T extends Partial<ShiftTransferDetails>>(find: () => AppThunk<Promise<T>>): AppThunk<Promise<T>> =>
  async (dispatch) => {
    const isLatest = latestDetails.ask();
    dispatch(clearClockingShiftEditorData());
    const details = await dispatch(find());
    if (isLatest()) {
      dispatch({ type: CLOCKING_SHIFT_TRANSFER.GET_DATA.SUCCESS, payload: details });
    }
    return details;
  };

/** Never rejects: without defaults the form begins empty. */
export const getDefaultShiftDetails = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(loadDetails(findDefaults)).catch(ErrorExt.log);
};

/** The shift that the service proposes; without a `RosterItemGuidKey` it proposes none. */
export const getTransferDetails = (): AppThunk<Promise<Partial<ShiftTransferDetails>>> =>
  loadDetails(() => async (dispatch) => {
    const proposal = await dispatch(load(requests.getTransferDetails()));
    const { Location, Department, Role, RosterItemGuidKey, DTRStart, DTREnd } = proposal;
    if (Location !== null || Department !== null || Role !== null) {
      return proposal;
    }
    const defaults = await dispatch(findDefaults()).catch(ErrorExt.log);
    return { ...defaults, RosterItemGuidKey, DTRStart, DTREnd };
  });

interface Transfer {
  userInput?: ShiftDetailsSelection;
  /** The person changed the shift, so it is no longer the proposed one. */
  isEdited?: boolean;
  coordinates?: requests.Position;
}

const merge = ({ clockingShiftTransferReducer }: RootState, userInput: ShiftDetailsSelection = {}) => ({
  ...clockingShiftTransferReducer,
  ...userInput,
});

const toKeys = (details: ShiftDetailsSelection): ShiftDetailsKeys =>
  ObjectExt.sanitise({
    LocationGuidKey: details.Location?.GuidKey,
    DepartmentGuidKey: details.Department?.GuidKey,
    RoleGuidKey: details.Role?.GuidKey,
    AreaGuidKey: details.Area?.GuidKey,
    EventGuidKey: details.Event?.GuidKey,
    FunctionGuidKey: details.Function?.GuidKey,
  });

const expectAnswer = (answer: unknown) => {
  if (!answer) {
    throw new ApiError();
  }
};

export const transferShift =
  ({ userInput, isEdited = false, coordinates }: Transfer = {}): AppThunk<Promise<ClockingStatusRecord>> =>
  async (dispatch, getState) => {
    const details = merge(getState(), userInput);
    const earlier = getState().clockingReducer.Timesheet.TimesheetGuidKey;
    const request = requests.transferShift({
      ...(coordinates && {
        Coordinates: { Latitude: coordinates.latitude, Longitude: coordinates.longitude },
      }),
      ...toKeys(details),
      RosterItemGuidKey: isEdited ? null : details.RosterItemGuidKey,
      ShiftTypeGuidKey: details.ShiftType?.GuidKey,
    });
    const isTransferred = ({ Status, Timesheet }: ClockingStatusRecord) =>
      Status !== ClockingStatus.notWorking && Timesheet.TimesheetGuidKey !== earlier;
    await dispatch(change(request, expectAnswer, isTransferred));
    return dispatch(fetchStatus());
  };

const summaryOrder: readonly DetailName[] = [
  'Location',
  'Department',
  'Role',
  'ShiftType',
  'Area',
  'Event',
  'Function',
];

/** The shift in lines, for the question before a transfer. */
export const getShiftTransferStats =
  ({ userInput, isEdited = false }: Omit<Transfer, 'coordinates'> = {}): AppThunk<string> =>
  (_dispatch, getState) => {
    const { DTRStart, DTREnd, ...details } = merge(getState(), userInput);
    const time =
      !isEdited && DTRStart && DTREnd
        ? [DateTimeHelper.formatRange(DTRStart, DTREnd, c.TIME_FORMAT_CLIENT)]
        : [];
    const labels = getLabels(screenTexts);
    const lines = summaryOrder.flatMap((name) => {
      const detail = details[name];
      return detail ? [`${labels[name]}: ${detail.Name}`] : [];
    });
    return [...time, ...lines].map((line) => `${line}\n`).join('');
  };

/** Work details for the next clock-in, in force until the person signs out or changes the company. */
export const changeDefaultShiftDetails = (details: ShiftDetailsSelection = {}) => ({
  type: CLOCKING.CHANGE_DEFAULT_SHIFT_DETAILS,
  payload: {
    customShiftDetailsKeys: toKeys(details),
    LDR: ObjectExt.sanitise({
      Location: details.Location?.Name,
      Department: details.Department?.Name,
      Role: details.Role?.Name,
    }),
  },
});

export const clearClockingShiftEditorData = () => ({ type: CLOCKING_SHIFT_TRANSFER.CLEAR_DATA });
