import { AttendanceResponseStatus } from '@/core/codes';
import { parse, type DateValue } from '@/core/dates';
import type { AttendanceShift } from '@/core/state/attendance';

const { working, finished } = AttendanceResponseStatus;

const isAfter = (actual: DateValue, planned: DateValue): boolean =>
  parse(actual).diff(parse(planned), 'minute') >= 1;

/** Whoever works came late; whoever has finished left late. */
export function isShiftLate({ Status, DTStart, DTEnd, DTRStart, DTREnd }: AttendanceShift): boolean {
  switch (Status) {
    case working:
      return isAfter(DTStart, DTRStart);
    case finished:
      return isAfter(DTEnd, DTREnd);
    default:
      return false;
  }
}

/** Without a key the service can't find the shift, so it has no details. */
export const canOpenShift = (shift: AttendanceShift): boolean =>
  Boolean(shift.RosterItemGuidKey || shift.TimesheetGuidKey || shift.CheckInGuidKey);

/** Asks for the shifts of a day in place of those of one department. */
export const ALL_DEPARTMENTS = '00000000-0000-0000-0000-000000000000';

/** Somebody who starts or clocks out gets further keys; those that were there stay. */
export const isSameShift = (a: AttendanceShift, b: AttendanceShift): boolean =>
  (['RosterItemGuidKey', 'TimesheetGuidKey', 'CheckInGuidKey'] as const).some(
    (key) => Boolean(a[key]) && a[key] === b[key],
  );

/** A key for each row of a list. A shift may lack any of the keys, and rows without any are told apart by their order. */
export function getRowKeys(shifts: readonly AttendanceShift[]): string[] {
  const taken = new Map<string, number>();
  return shifts.map(({ RosterItemGuidKey, TimesheetGuidKey, CheckInGuidKey }) => {
    const key = [RosterItemGuidKey, TimesheetGuidKey, CheckInGuidKey].join('/');
    const number = (taken.get(key) ?? 0) + 1;
    taken.set(key, number);
    return number === 1 ? key : `${key}/${number}`;
  });
}
