/*
 * Turns the summary of the service into the counts the dashboard keeps, and sorts shifts by
 * lateness. Whether a summary is old decides how its timesheet counts are read. In the sort, equal
 * lateness is tested before subtracting, since two shifts without times would give -Infinity minus
 * -Infinity, which is NaN and no order.
 */
import { isValidDate, parse } from '@/core/dates';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { AttendanceShift } from '@/core/state/attendance';
import type { DashboardAttendance, DashboardAuthorisation } from '@/core/state/mssDashboard';

import type { AuthorisationCounts, DashboardSummary } from './requests';

/** Older services know no finished shifts, and count timesheets of all days together. */
export function isOldSummary({ Attendance, Authorisation }: DashboardSummary): boolean {
  // When there is attendance, the finished count alone decides; the form of the timesheet counts
  // matters only without it.
  return Attendance ? Attendance.TotalFinished === undefined : ObjectExt.isObject(Authorisation);
}

/**
 * Without attendance there are no fields at all, not zeros.
 */
export const toAttendance = ({ Attendance }: DashboardSummary): Partial<DashboardAttendance> =>
  Attendance
    ? ObjectExt.sanitise({
        totalRostered: Attendance.TotalRostered,
        noStart: Attendance.NoStart,
        nonRostered: Attendance.NonRostered,
        working: Attendance.Working,
        lateStart: Attendance.LateStart,
        workingLateStart: Attendance.WorkingLateStart,
        workingRostered: Attendance.WorkingRostered,
        workingNonRostered: Attendance.WorkingNonRostered,
        finishedLateStart: Attendance.FinishedLateStart,
        finishedRostered: Attendance.FinishedRostered,
        finishedNonRostered: Attendance.FinishedNonRostered,
        totalFinished: Attendance.TotalFinished,
      })
    : {};

/**
 * Null and missing counts become 0, so that they can be added up later.
 */
const toCounts = (counts: AuthorisationCounts): DashboardAuthorisation => ({
  noShows: counts.NoShows || 0,
  unauthorised: counts.Unauthorised || 0,
  authorised: counts.Authorised || 0,
});

/**
 * No counts give one record of zeros. An old summary gives exactly one record, of zeros if a list
 * came; a new one gives a record for each entry, and none if a single record came.
 */
export function toAuthorisation(summary: DashboardSummary): DashboardAuthorisation[] {
  const { Authorisation } = summary;
  if (!Authorisation) {
    return [toCounts({})];
  }
  if (isOldSummary(summary)) {
    return [toCounts(Array.isArray(Authorisation) ? {} : Authorisation)];
  }
  return Array.isArray(Authorisation) ? Authorisation.map(toCounts) : [];
}

/** By how much a shift began late; nothing is known of one without both times, so it comes last. */
const getLateness = ({ DTAStart, DTRStart }: AttendanceShift): number =>
  isValidDate(DTAStart) && isValidDate(DTRStart) ? parse(DTAStart).diff(parse(DTRStart)) : -Infinity;

/** The most late first; otherwise in the order of the service. */
export const sortByLateness = (shifts: readonly AttendanceShift[]): AttendanceShift[] =>
  shifts
    .map((shift) => ({ shift, lateness: getLateness(shift) }))
    .sort((a, b) => (a.lateness === b.lateness ? 0 : b.lateness - a.lateness))
    .map(({ shift }) => shift);
