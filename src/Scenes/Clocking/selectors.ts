import { ClockingStatus } from '@/core/codes';
import type { RootState } from '@/core/state';
import type { ClockingState } from '@/core/state/clocking';
import type { LDR } from '@/core/state/records';

import type { Progress } from './progress';

const { notWorking, working, onBreak } = ClockingStatus;

const isKnown = ({ Status, answeredAt }: ClockingState) =>
  answeredAt !== null && [notWorking, working, onBreak].some((status) => status === Status);

export const isStatusKnown = ({ clockingReducer }: RootState): boolean => isKnown(clockingReducer);

export type ClockingView = 'clockIn' | 'work' | 'clockOut';

/** The review is open as long as the shift runs and nobody went back from it. */
export const getClockingView = ({ clockingReducer, routerReducer }: RootState): ClockingView => {
  if (clockingReducer.Status === notWorking) {
    return 'clockIn';
  }
  return routerReducer.clockOutTab ? 'clockOut' : 'work';
};

export const isAtWork = ({ clockingReducer }: RootState): boolean => clockingReducer.Status === working;

/** Builds a record anew only when the clocking has changed, so that readers draw only then. */
const remember = <R>(build: (clocking: ClockingState) => R) => {
  let last: ClockingState | undefined;
  let result: R;
  return ({ clockingReducer }: RootState): R => {
    if (clockingReducer !== last) {
      last = clockingReducer;
      result = build(clockingReducer);
    }
    return result;
  };
};

export const getWorkProgress = remember(({ Status, Roster, Timesheet, answeredAt }): Progress => ({
  seconds: Timesheet.TotalTimesheetSeconds,
  planned: Roster.TotalRosterSeconds,
  runningSince: Status === working ? answeredAt : null,
}));

export const getBreakProgress = remember(({ Status, Roster, Timesheet, answeredAt }): Progress => ({
  seconds: Timesheet.TotalBreakSeconds,
  planned: Roster.TotalRosterBreakSeconds,
  runningSince: Status === onBreak ? answeredAt : null,
}));

/** Where the next clock-in leads: what was chosen for it, else what the service says. */
export const getNextPlace = remember(({ LDR, customShiftDetailsNames }): LDR => ({
  ...LDR,
  ...customShiftDetailsNames,
}));
