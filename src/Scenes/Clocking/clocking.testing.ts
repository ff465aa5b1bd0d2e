/*
 * Builds the status that tests let the service answer with. Only the state and the timesheet key
 * vary; the rest is fixed, so tests can count on 3600 of 7200 seconds worked and 120 seconds of
 * break.
 */
import { ClockingStatus } from '@/core/codes';
import type { ClockingStatusRecord } from '@/core/state/clocking';

const codes = { off: ClockingStatus.notWorking, work: ClockingStatus.working, break: ClockingStatus.onBreak };

/** What the service says of a shift of which an hour is worked. */
export const status = (state: keyof typeof codes, TimesheetGuidKey = 'shift'): ClockingStatusRecord => ({
  Status: codes[state],
  Roster: {
    RosterStart: null,
    RosterEnd: null,
    RosterBreakStart: null,
    RosterBreakEnd: null,
    TotalRosterSeconds: 7200,
    TotalRosterBreakSeconds: 0,
  },
  Timesheet: {
    TimesheetGuidKey,
    TimesheetStart: '2026-07-06T06:00',
    TimesheetEnd: '',
    TimesheetBreaks: [],
    TotalTimesheetSeconds: 3600,
    TotalBreakSeconds: 120,
  },
  LDR: { Location: 'Pier' },
});
