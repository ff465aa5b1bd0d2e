/*
 * Joins the roster with the timesheets into one list of shifts for a day, and derives from each
 * entry its status, its step towards pay and the row that managers see. `attendanceOn` builds the
 * entries; the functions after it only read them. Times are compared as text, which works because
 * they are written from year to minute. Statuses depend on the current moment, so entries are
 * worked out anew at each call.
 */
import { AttendanceResponseStatus, LeaveRequestAction, TimesheetType } from '../src/core/codes';

import { toListed, type Employee } from './data/employees';
import { detailsOf, type WorkDetailKeys } from './data/workDetails';
import { now } from './dates';
import { leaveOf, overlaps } from './leave';
import { roster, type RosterItem } from './roster';
import { isLeave, timesheets, type Timesheet } from './timesheets';
import { world } from './world';

const status = AttendanceResponseStatus;

/** A shift that was planned, worked or both, as managers follow it. */
export interface Attendance {
  employee: Employee;
  status: AttendanceResponseStatus;
  /**
   * Null if the timesheet has no roster item that can be found.
   */
  planned: RosterItem | null;
  /**
   * Null as long as nobody has clocked in or been given a timesheet for the shift.
   */
  worked: Timesheet | null;
  /**
   * Those of the timesheet if there is one, otherwise those of the roster item.
   */
  keys: WorkDetailKeys;
}

/**
 * For a shift from 09:00 to 17:00: waiting at 08:59, no start from 09:00 on, no show from 17:00
 * on.
 */
const ofPlanned = ({ start, end }: RosterItem): AttendanceResponseStatus => {
  const moment = now();
  if (start > moment) return status.waitingForStart;
  return end > moment ? status.noStart : status.noShow;
};

/**
 * The order decides: a timesheet with an end is finished even if a break in it was left open.
 */
const ofWorked = ({ clockedStart, end, rosterKey, breaks }: Timesheet): AttendanceResponseStatus => {
  if (!clockedStart) return status.manuallyAdded;
  if (end) return status.finished;
  if (breaks.some((entry) => !entry.end)) return status.onBreak;
  return rosterKey ? status.working : status.nonRostered;
};

/** The shifts that begin on a day, without those of people on leave or on call. */
export const attendanceOn = (companyId: string, day: string): Attendance[] => {
  const isOfDay = (entry: { companyId: string; start: string }) =>
    entry.companyId === companyId && entry.start.startsWith(day);
  // Gives a list of none or one, so that `flatMap` drops a shift whose employee isn't found.
  const employeeOf = (key: string) => world.employees.filter(({ GuidKey }) => GuidKey === key);
  const all = timesheets().filter((entry) => entry.companyId === companyId);
  // Taken from all the company's timesheets, before the day and leave are looked at: a planned
  // shift with a timesheet on another day must not show up as missed.
  const known = new Set(all.map(({ rosterKey }) => rosterKey));
  const isAway = (item: RosterItem) =>
    leaveOf(item.employeeKey).some(
      (leave) => leave.action === LeaveRequestAction.approved && overlaps(leave, item),
    );
  const planned = roster().filter(
    (item) => isOfDay(item) && !known.has(item.GuidKey) && !item.isNonAttended && !isAway(item),
  );
  const worked = all.filter((timesheet) => isOfDay(timesheet) && !isLeave(timesheet));
  return [
    ...worked.flatMap((timesheet) =>
      employeeOf(timesheet.employeeKey).map((employee) => ({
        employee,
        status: ofWorked(timesheet),
        planned: roster().find(({ GuidKey }) => GuidKey === timesheet.rosterKey) ?? null,
        worked: timesheet,
        keys: timesheet.keys,
      })),
    ),
    ...planned.flatMap((item) =>
      employeeOf(item.employeeKey).map((employee) => ({
        employee,
        status: ofPlanned(item),
        planned: item,
        worked: null,
        keys: item.keys,
      })),
    ),
  ];
};

/** Somebody should be at work, or have been, and nobody came. */
export const isMissing = ({ status: state }: Attendance): boolean =>
  state === status.noStart || state === status.noShow;

export const isNonRostered = ({ planned }: Attendance): boolean => planned === null;

/** Came, but after the planned start. */
export const isLateStart = ({ planned, worked }: Attendance): boolean =>
  Boolean(planned && worked?.clockedStart && worked.clockedStart > planned.start);

/** Where a shift stands on its way to being paid; null while it hasn't ended and nobody has come. */
export const timesheetTypeOf = ({ worked, planned }: Attendance): TimesheetType | null => {
  // Any timesheet goes before the plan, so one that is still running is already unauthorised.
  // Without one, the planned end counts as passed in the very minute it is reached, as in
  // `ofPlanned`.
  if (worked) return worked.authorisedBy ? TimesheetType.authorised : TimesheetType.unauthorised;
  return planned && planned.end <= now() ? TimesheetType.noShow : null;
};

/**
 * Three pairs: the planned times, the clocked ones, and the timesheet's own start and end. A
 * timesheet added by hand has the last pair without the clocked one.
 */
export const toTimes = ({ planned, worked }: Attendance) => ({
  DTRStart: planned?.start ?? null,
  DTREnd: planned?.end ?? null,
  DTStart: worked?.clockedStart ?? null,
  DTEnd: worked?.clockedEnd ?? null,
  DTAStart: worked?.start ?? null,
  DTAEnd: worked?.end ?? null,
});

/** A row of the manager's lists. */
export const toAttendanceShift = (entry: Attendance) => {
  const { employee, planned, worked } = entry;
  return {
    Status: entry.status,
    ...toListed(employee),
    Role: detailsOf(employee.companyId, entry.keys).Role?.Name ?? null,
    RosterItemGuidKey: planned?.GuidKey ?? null,
    TimesheetGuidKey: worked?.GuidKey ?? null,
    CheckInGuidKey: null,
    ...toTimes(entry),
  };
};
