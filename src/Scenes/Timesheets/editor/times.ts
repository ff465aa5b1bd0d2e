import { c } from '@/core/constants';
import { DateTimeHelper, measureClock, parse } from '@/core/dates';
import type { TimesheetBreak, TimesheetEditorState } from '@/core/state/timesheetEditor';
import { getShift, placeInShift, type ShiftTimes, type Span } from '@/core/timesheets/times';
import { screenTexts } from '@/localisation/l';

const MINUTE = 60_000;

/** How long a break lasts by its edited times; 0 while one is missing or the end lies before the start. */
export function getBreakSeconds({ BreakStart, BreakEnd }: TimesheetBreak, shift: Span): number {
  const start = placeInShift(BreakStart, shift);
  const end = placeInShift(BreakEnd, shift);
  return start && end ? Math.max(measureClock(start, end) / 1000, 0) : 0;
}

/** The length of a break in whole minutes, as text; null while it has none. */
export function getBreakMinutes(entry: TimesheetBreak, shift: Span): string | null {
  const { BreakStart, BreakEnd, AdjustedDurationSeconds } = entry;
  if (!BreakStart || !BreakEnd) {
    return null;
  }
  if (AdjustedDurationSeconds) {
    return String(Math.floor(AdjustedDurationSeconds / 60));
  }
  const start = placeInShift(BreakStart, shift);
  const end = placeInShift(BreakEnd, shift);
  return start && end && start <= end ? String(Math.round(measureClock(start, end) / MINUTE)) : null;
}

/** A break as it was clocked; null for one that never was. */
export function getClockedBreak({
  DTABreakStart: start,
  DTABreakEnd: end,
  ActualDurationSeconds: seconds,
}: TimesheetBreak): { time: string; minutes: string } | null {
  if (!start || !end) {
    return null;
  }
  const minutes = seconds ? Math.floor(seconds / 60) : measureClock(start, end) / MINUTE;
  return seconds || minutes
    ? { time: DateTimeHelper.formatRange(start, end, c.TIME_FORMAT_CLIENT), minutes: String(minutes) }
    : null;
}

/** The length that counts: as last edited or kept by the service, else as clocked, else by its times. */
function getCountedSeconds(entry: TimesheetBreak, shift: Span): number {
  const { AdjustedDurationSeconds, ActualDurationSeconds, DTABreakStart, DTABreakEnd } = entry;
  if (typeof AdjustedDurationSeconds === 'number') {
    // Times that were picked before those of the shift may have had no length then.
    return AdjustedDurationSeconds || getBreakSeconds(entry, shift);
  }
  if (typeof ActualDurationSeconds === 'number') {
    return ActualDurationSeconds;
  }
  return DTABreakStart && DTABreakEnd
    ? Math.max(measureClock(DTABreakStart, DTABreakEnd) / 1000, 0)
    : getBreakSeconds(entry, shift);
}

const HOUR = 3_600_000;

/** The length of the shift without its unpaid breaks, in words; empty while there is none. */
export function getNetHours({ breaks, ...times }: ShiftTimes & Pick<TimesheetEditorState, 'breaks'>): string {
  const shift = getShift(times);
  if (!shift.start || !shift.end) {
    return '';
  }
  const unpaid = breaks.filter(({ IsPaid }) => !IsPaid);
  const pause = unpaid.reduce((sum, entry) => sum + getCountedSeconds(entry, shift), 0);
  const net = parse(shift.end).diff(parse(shift.start)) - pause * 1000;
  if (!(net > 0)) {
    return '';
  }
  const { str_Hour, str_Hours } = screenTexts.AppCommon;
  // Tenths are rounded as whole numbers: 7.35 itself is a little less than that.
  const amount = net % HOUR === 0 ? String(net / HOUR) : (Math.round((net * 10) / HOUR) / 10).toFixed(1);
  return `${amount} ${(net === HOUR ? str_Hour : str_Hours).toLowerCase()}`;
}

/** When the shift really was; empty for one that was never clocked. */
export function getActualTime({
  actualStartTime,
  actualEndTime,
}: Pick<TimesheetEditorState, 'actualStartTime' | 'actualEndTime'>): string {
  if (!actualStartTime) {
    return '';
  }
  const format = (time: string) => DateTimeHelper.format(time, c.TIME_FORMAT_CLIENT);
  const end = actualEndTime ? format(actualEndTime) : `(${screenTexts.TimesheetEditor.str_StillWorking})`;
  return `${format(actualStartTime)} - ${end}`;
}
