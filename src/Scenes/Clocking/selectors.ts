import { ClockingStatus } from '@/core/codes';
import { remember } from '@/core/helpers/remember';
import type { RootState } from '@/core/state';
import type { ClockingState } from '@/core/state/clocking';
import type { LDR } from '@/core/state/records';

import type { Progress } from './progress';

const { notWorking, working, onBreak } = ClockingStatus;

export const isStatusKnown = ({ clockingReducer: { Status, answeredAt } }: RootState): boolean =>
  answeredAt !== null && [notWorking, working, onBreak].some((status) => status === Status);

export type ClockingView = 'clockIn' | 'work' | 'clockOut';

/** The review is open as long as the shift runs and nobody went back from it. */
export const getClockingView = ({ clockingReducer, routerReducer }: RootState): ClockingView => {
  if (clockingReducer.Status === notWorking) {
    return 'clockIn';
  }
  return routerReducer.clockOutTab ? 'clockOut' : 'work';
};

export const isAtWork = ({ clockingReducer }: RootState): boolean => clockingReducer.Status === working;

const getClocking = ({ clockingReducer }: RootState): ClockingState => clockingReducer;

export const getWorkProgress = remember(
  getClocking,
  ({ Status, Roster, Timesheet, answeredAt }): Progress => ({
    seconds: Timesheet.TotalTimesheetSeconds,
    planned: Roster.TotalRosterSeconds,
    runningSince: Status === working ? answeredAt : null,
  }),
);

export const getBreakProgress = remember(
  getClocking,
  ({ Status, Roster, Timesheet, answeredAt }): Progress => ({
    seconds: Timesheet.TotalBreakSeconds,
    planned: Roster.TotalRosterBreakSeconds,
    runningSince: Status === onBreak ? answeredAt : null,
  }),
);

/** Where the next clock-in leads: what was chosen for it, else what the service says. */
export const getNextPlace = remember(getClocking, ({ LDR, customShiftDetailsNames }): LDR => ({
  ...LDR,
  ...customShiftDetailsNames,
}));
