/*
 * Loads, sends and words the details of a shift for the clock page's form. Both loaders run as
 * presses: they clear the stored details, let a finder look for new ones, then store and return
 * what it found. A transfer fetches coordinates first and passes its request to `change`, which
 * asks the status when the answer fails to arrive. The transfer and the defaults for the next
 * clock-in share one mapping from chosen items to keys.
 */
import { actionTypes } from '@/core/actionTypes';
import { loadRecord } from '@/core/api/answer';
import { ClockingStatus } from '@/core/codes';
import { findUsualPlace } from '@/core/common/actions';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper } from '@/core/dates';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { ClockingStatusRecord, ShiftDetailsKeys } from '@/core/state/clocking';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import { getCoordinates } from '../geolocation';
import { press } from '../queue';
import * as requests from '../requests';
import { askStatus, change } from '../status';
import type { ShiftDetailsSelection, ShiftTransferDetails } from '../types';

import { getLabels, type DetailName } from './fields';

const { CLOCKING, CLOCKING_SHIFT_TRANSFER } = actionTypes;

const clearClockingShiftEditorData = () => ({ type: CLOCKING_SHIFT_TRANSFER.CLEAR_DATA });

/** For the form, which begins with these details. Those of an earlier shift go first, whatever comes. */
const loadDetails =
  <T extends Partial<ShiftTransferDetails>>(find: AppThunk<Promise<T>>): AppThunk<Promise<T>> =>
  async (dispatch) => {
    dispatch(clearClockingShiftEditorData());
    // When the finder rejects, the success action is not reached and the details stay cleared.
    const payload = await dispatch(find);
    dispatch({ type: CLOCKING_SHIFT_TRANSFER.GET_DATA.SUCCESS, payload });
    return payload;
  };

/** Never rejects: without a usual place the form begins empty. */
const findOwnPlace = (): AppThunk<Promise<ShiftDetailsSelection>> => async (dispatch, getState) => {
  try {
    // The `await` keeps a rejection inside this `try`; a bare `return` would let it past the
    // `catch`.
    return await dispatch(findUsualPlace(getState().userReducer.guidKey ?? ''));
  } catch (error) {
    CrashReporter.notifyDefect(error);
    return {};
  }
};

export const getDefaultShiftDetails = () => press('changePlace', loadDetails(findOwnPlace()));

/** The shift that the service proposes; without a `RosterItemGuidKey` it proposes none. */
const findProposal = (): AppThunk<Promise<Partial<ShiftTransferDetails>>> => async (dispatch) => {
  const proposal = await dispatch(loadRecord(requests.getTransferDetails()));
  const { Location, Department, Role } = proposal;
  // One of the three is enough to count as a place, so a proposal with a role alone is passed on
  // untouched.
  const isWithoutPlace = !Location && !Department && !Role;
  // The usual place is spread last and so replaces the empty fields, while the rest of the
  // proposal stays. If that lookup fails it yields an empty object, and the proposal goes on as it
  // came.
  return isWithoutPlace ? { ...proposal, ...(await dispatch(findOwnPlace())) } : proposal;
};

export const getTransferDetails = () => press('transfer', loadDetails(findProposal()));

/**
 * `ShiftType` has no key here; `transferShift` adds it to the request itself.
 */
const toKeys = (details: ShiftDetailsSelection): ShiftDetailsKeys =>
  ObjectExt.sanitise({
    LocationGuidKey: details.Location?.GuidKey,
    DepartmentGuidKey: details.Department?.GuidKey,
    RoleGuidKey: details.Role?.GuidKey,
    AreaGuidKey: details.Area?.GuidKey,
    EventGuidKey: details.Event?.GuidKey,
    FunctionGuidKey: details.Function?.GuidKey,
  });

/** Ends the running shift for the proposed one, or for one with other details, which has no `RosterItemGuidKey`. */
export const transferShift = (shift: Partial<ShiftTransferDetails>) =>
  press('transfer', async (dispatch, getState) => {
    const coordinates = await dispatch(getCoordinates());
    // Read before the request goes out: by the time `isTransferred` is called, `askStatus` has
    // already refreshed the stored status, and the key found there could be the new one.
    const earlier = getState().clockingReducer.Timesheet.TimesheetGuidKey;
    const request = requests.transferShift(coordinates, {
      ...toKeys(shift),
      RosterItemGuidKey: shift.RosterItemGuidKey,
      ShiftTypeGuidKey: shift.ShiftType?.GuidKey,
    });
    // Being at work proves nothing, since a shift was running before. With 't1' as the earlier
    // timesheet, a status with 't1' means that the transfer was not made, and one with 't2' that
    // it was.
    const isTransferred = ({ Status, Timesheet }: ClockingStatusRecord) =>
      Status !== ClockingStatus.notWorking &&
      Boolean(Timesheet.TimesheetGuidKey) &&
      Timesheet.TimesheetGuidKey !== earlier;
    // A normal answer is read as null; a status comes back only when the answer was lost but the
    // transfer was made.
    const answer = await dispatch(change(request, () => null, isTransferred));
    // That status is already stored, so the service is asked again only after a normal answer.
    return answer ?? dispatch(askStatus());
  });

/**
 * Unlike the form, the summary names the shift type before the area.
 */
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
export function getShiftTransferStats({
  DTRStart,
  DTREnd,
  ...details
}: Partial<ShiftTransferDetails>): string {
  // The range needs both ends; with one missing, the summary has no line for the time.
  const time = DTRStart && DTREnd ? [DateTimeHelper.formatRange(DTRStart, DTREnd, c.TIME_FORMAT_CLIENT)] : [];
  const labels = getLabels(screenTexts);
  const lines = summaryOrder.flatMap((name) => {
    const detail = details[name];
    return detail ? [`${labels[name]}: ${detail.Name}`] : [];
  });
  // Every line ends in a line break, the last one too, and a shift without details gives an empty
  // string.
  return [...time, ...lines].map((line) => `${line}\n`).join('');
}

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
