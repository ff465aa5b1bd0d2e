import { ClockingStatus } from '@/core/codes';
import { isValidDate } from '@/core/dates';
import { remember } from '@/core/helpers/remember';
import type { RootState } from '@/core/state';
import type { ClockingButton, ClockingState, ShiftDetailsKeys } from '@/core/state/clocking';
import type { LDR } from '@/core/state/records';

import type { Progress } from './progress';

const { notWorking, working, onBreak } = ClockingStatus;

export const isStatusKnown = ({ clockingReducer }: RootState): boolean => clockingReducer.answeredAt !== null;

/** The button whose work is under way. */
export const getPressed = ({ clockingReducer }: RootState): ClockingButton | null => clockingReducer.pressed;

/** The service can tell again what became of a clock-in whose answers were lost. */
export const canSettleClockIn = ({ clockingReducer }: RootState): boolean =>
  clockingReducer.isClockInUnclear && clockingReducer.answeredAt !== null && clockingReducer.pressed === null;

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

/** The place that a person chose is meant for a clock-in without a planned shift, and no other. */
const isPlaceOpen = ({ Roster }: ClockingState): boolean => !isValidDate(Roster.RosterStart);

const NO_KEYS: ShiftDetailsKeys = {};

export const getChosenPlaceKeys = ({ clockingReducer }: RootState): ShiftDetailsKeys =>
  isPlaceOpen(clockingReducer) ? clockingReducer.customShiftDetailsKeys : NO_KEYS;

/** Where the next clock-in leads. */
export const getNextPlace = remember(getClocking, (clocking): LDR => ({
  ...clocking.LDR,
  ...(isPlaceOpen(clocking) && clocking.customShiftDetailsNames),
}));
