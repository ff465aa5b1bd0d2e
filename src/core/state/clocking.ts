import { ClockingStatus } from '@/core/codes';

import type { LDR, ServerProblem } from './records';

export interface ClockingRoster {
  /** Null when no shift is rostered. */
  RosterStart: string | null;
  RosterEnd: string | null;
  RosterBreakStart: string | null;
  RosterBreakEnd: string | null;
  TotalRosterSeconds: number;
  TotalRosterBreakSeconds: number;
}

export interface ClockingTimesheet {
  TimesheetStart: string;
  TimesheetEnd: string;
  TimesheetBreaks: { BreakStart: string; BreakEnd: string }[];
  TotalTimesheetSeconds: number;
  TotalBreakSeconds: number;
  TimesheetGuidKey?: string;
}

/** The answer of every clocking request. */
export interface ClockingStatusRecord {
  Status: ClockingStatus;
  Roster: ClockingRoster;
  Timesheet: ClockingTimesheet;
  LDR: LDR;
  Problems?: ServerProblem[] | null;
}

/** Work details chosen for the next clock-in; only chosen ones are present. */
export type ShiftDetailsKeys = Partial<
  Record<
    | 'LocationGuidKey'
    | 'DepartmentGuidKey'
    | 'RoleGuidKey'
    | 'AreaGuidKey'
    | 'EventGuidKey'
    | 'FunctionGuidKey',
    string
  >
>;

export type ClockingButton = 'startWork' | 'startBreak' | 'endBreak' | 'endWork' | 'transfer' | 'changePlace';

export interface ClockingState extends ClockingStatusRecord {
  customShiftDetailsKeys: ShiftDetailsKeys;
  /** The names to those keys. `LDR` is replaced by every answer, before the next clock-in too. */
  customShiftDetailsNames: LDR;
  /** When the service last told all this, in milliseconds; null while nobody knows what holds. */
  answeredAt: number | null;
  /** Why the service doesn't tell it, in its own words; null after any other failure. */
  refusal: string | null;
  /** The button whose work is under way: until it is done, no other press counts. */
  pressed: ClockingButton | null;
  /** A clock-in was sent, and nobody could tell yet what became of it. */
  isClockInUnclear: boolean;
}

export const initialClocking = (): ClockingState => ({
  LDR: {},
  customShiftDetailsKeys: {},
  customShiftDetailsNames: {},
  Roster: {
    RosterBreakEnd: null,
    RosterBreakStart: null,
    RosterEnd: null,
    RosterStart: null,
    TotalRosterBreakSeconds: 30 * 60,
    TotalRosterSeconds: 8.5 * 60 * 60,
  },
  Timesheet: {
    TimesheetBreaks: [],
    TimesheetEnd: '',
    TimesheetStart: '',
    TotalBreakSeconds: 0,
    TotalTimesheetSeconds: 0,
  },
  Status: ClockingStatus.notWorking,
  answeredAt: null,
  refusal: null,
  pressed: null,
  isClockInUnclear: false,
});
