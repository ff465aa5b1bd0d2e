import { measureClock } from '@/core/dates';
import type { AttendanceShiftDetails } from '@/core/state/attendance';
import type { TimesheetEditorState } from '@/core/state/timesheetEditor';
import { getShift, placeInShift } from '@/core/timesheets/times';
import type { TimesheetEditorData } from '@/core/timesheets/types';

import { toBreaks, toSelectedDetails } from '../details/editorData';
import type { ShiftOfferPayload } from './requests';

type Text = string | null | undefined;

/** In minutes. */
export const getBreakLength = (start: Text, end: Text): number =>
  start && end ? measureClock(start, end) / 60_000 : 0;

/** The planned shift as it stands. */
export const toExistingOffer = (shift: AttendanceShiftDetails): ShiftOfferPayload => ({
  RosterItemGuidKey: shift.RosterGuidKey,
  AreaGuidKey: shift.AreaGuidKey,
  EventGuidKey: shift.EventGuidKey,
  FunctionGuidKey: shift.FunctionGuidKey,
  DTRStart: shift.DTRStart,
  DTREnd: shift.DTREnd,
  DTRBreakStart: shift.DTRBreakStart,
  Breaklength: getBreakLength(shift.DTRBreakStart, shift.DTRBreakEnd),
  EmployeeGuidKeys: [],
  Comments: shift.Comments,
  LocationGuidKey: shift.LDR?.LocationGuidKey,
  DepartmentGuidKey: shift.LDR?.DepartmentGuidKey,
  RoleGuidKey: shift.LDR?.RoleGuidKey,
});

/** The shift for the timesheet editor, in which it can be changed before it is offered. */
export const toEditorData = (
  shift: AttendanceShiftDetails,
  employee: { key: string; name: string },
): TimesheetEditorData => ({
  employee: { EmployeeGuidKey: employee.key, EmployeeName: employee.name },
  startDay: shift.DTRStart ?? '',
  startTime: shift.DTRStart ?? '',
  endDay: shift.DTREnd ?? '',
  endTime: shift.DTREnd ?? '',
  selectedDetails: toSelectedDetails(shift),
  breaks: toBreaks(shift),
  comment: shift.Comments ?? '',
  // An editor further down may have left its own.
  isLocked: false,
  isAuthorised: false,
  allowances: [],
  attachments: [],
});

/** A copy of the shift, as it was changed in the editor. Offers know one break. */
export function toChangedOffer(
  shift: AttendanceShiftDetails,
  edited: Pick<
    TimesheetEditorState,
    'startDay' | 'startTime' | 'endDay' | 'endTime' | 'selectedDetails' | 'breaks' | 'comment'
  >,
): ShiftOfferPayload {
  const { selectedDetails: details, breaks, comment } = edited;
  const times = getShift(edited);
  const [first] = breaks;
  const hasBreak = Boolean(first?.BreakStart && first.BreakEnd);
  // A break moves along when the shift moves to another day.
  const breakStart = hasBreak ? placeInShift(first!.BreakStart, times) : null;
  const breakEnd = hasBreak ? placeInShift(first!.BreakEnd, times) : null;
  return {
    RosterItemGuidKey: shift.RosterGuidKey,
    AreaGuidKey: details.Area?.GuidKey,
    EventGuidKey: details.Event?.GuidKey,
    FunctionGuidKey: details.Function?.GuidKey,
    DTRStart: times.start,
    DTREnd: times.end,
    DTRBreakStart: breakStart,
    Breaklength: getBreakLength(breakStart, breakEnd),
    EmployeeGuidKeys: [],
    Comments: comment,
    LocationGuidKey: details.Location?.GuidKey,
    DepartmentGuidKey: details.Department?.GuidKey,
    RoleGuidKey: details.Role?.GuidKey,
  };
}
