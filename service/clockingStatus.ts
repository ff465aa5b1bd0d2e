/*
 * Works out where an employee stands with clocking and shapes it as one answer. A running shift,
 * or one just ended that the caller passes in, decides the status; without either, the next
 * planned shift fills the roster part. Stored times are milliseconds, while planned times are
 * already local, so everything goes through the offset that the request's header gives, or the
 * server's own when the header is absent. Nothing here changes a shift, so callers must make their
 * change before they ask for the status.
 */
import { ClockingStatus } from '../src/core/codes';

import { detailsOf, keysOf, placeNames } from './data/workDetails';
import { addMinutes, secondsBetween } from './dates';
import { number, optional, record } from './read';
import { refuse } from './refusal';
import type { EmployeeCall } from './router';
import { rosterOf, type RosterItem } from './roster';
import { breakSeconds, onClock, runningBreak, runningShift, shifts, workSeconds, type Shift } from './shifts';

/** A position, as clocking requests carry it. */
export const coordinates = optional(record({ latitude: number, longitude: number }));

/** UTC less the caller's local time, in minutes. */
export const offsetOf = ({ headers }: EmployeeCall): number =>
  Number(headers['timezoneoffset'] ?? new Date().getTimezoneOffset());

/** The next planned shift within a day that is not worked yet. */
export const nextRoster = (call: EmployeeCall): RosterItem | undefined => {
  const now = onClock(Date.now(), offsetOf(call));
  // Holds the roster keys of everybody's shifts, running or ended, so a planned shift drops out as
  // soon as somebody clocks in for it.
  const worked = new Set(shifts().map(({ rosterKey }) => rosterKey));
  // Testing the end rather than the start keeps a shift that has already begun: at 10:00 one from
  // 9:00 to 17:00 is still offered. `find` takes the first match, so this relies on the roster
  // being in order of time.
  return rosterOf(call.employee.GuidKey).find(
    (item) => !worked.has(item.GuidKey) && item.end > now && item.start < addMinutes(now, 24 * 60),
  );
};

/** The answer to every clocking request; `last` is a shift that has just ended. */
export const status = (call: EmployeeCall, last?: Shift) => {
  const { company, employee } = call;
  const offset = offsetOf(call);
  // A shift that has just ended is no longer running, so it has to be handed in to appear in the
  // answer to clocking out.
  const shift = last ?? runningShift(employee.GuidKey);
  const roster = shift
    ? rosterOf(employee.GuidKey).find(({ GuidKey }) => GuidKey === shift.rosterKey)
    : nextRoster(call);
  // The place of work comes from the shift itself first, then from the plan, and last from the
  // employee's usual place.
  const details = detailsOf(company.id, shift?.keys ?? roster?.keys ?? keysOf(company.id, employee));
  const moment = (time: number | null | undefined) => (time ? onClock(time, offset) : '');
  // Without a shift this compares undefined with null and is false, which gives `notWorking`, the
  // same as an ended shift.
  const isRunning = shift?.endedAt === null;
  return {
    Status: !isRunning
      ? ClockingStatus.notWorking
      : runningBreak(shift)
        ? ClockingStatus.onBreak
        : ClockingStatus.working,
    Roster: {
      RosterStart: roster?.start ?? null,
      RosterEnd: roster?.end ?? null,
      RosterBreakStart: roster?.breakStart ?? null,
      RosterBreakEnd: roster?.breakEnd ?? null,
      TotalRosterSeconds: secondsBetween(roster?.start, roster?.end) ?? 0,
      TotalRosterBreakSeconds: secondsBetween(roster?.breakStart, roster?.breakEnd) ?? 0,
    },
    Timesheet: {
      TimesheetGuidKey: shift?.GuidKey ?? '',
      TimesheetStart: moment(shift?.startedAt),
      TimesheetEnd: moment(shift?.endedAt),
      TimesheetBreaks: shift?.breaks.length
        ? shift.breaks.map((entry) => ({
            BreakStart: moment(entry.startedAt),
            BreakEnd: moment(entry.endedAt),
          }))
        : null,
      TotalTimesheetSeconds: shift ? workSeconds(shift) : 0,
      TotalBreakSeconds: shift ? breakSeconds(shift) : 0,
    },
    LDR: placeNames(details),
  };
};

/**
 * For requests that make sense only during a shift: the refusal takes the place of a missing one,
 * so callers get a `Shift` and need no check of their own.
 */
export const currentShift = ({ employee }: EmployeeCall): Shift =>
  runningShift(employee.GuidKey) ?? refuse(409, 'You are not clocked in.');
