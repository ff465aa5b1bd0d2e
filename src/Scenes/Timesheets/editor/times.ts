import { c } from '@/core/constants';
import { DateTimeHelper, mergeDayTime, parse, toServer } from '@/core/dates';
import type { TimesheetBreak, TimesheetEditorState } from '@/core/state/timesheetEditor';
import { screenTexts } from '@/localisation/l';

export interface Span {
  /** As the service takes them; empty while they are open. */
  start: string;
  end: string;
}

type Times = Pick<TimesheetEditorState, 'startDay' | 'startTime' | 'endDay' | 'endTime'>;

/** A day without a time is no moment yet: it would count from midnight. */
const join = (day: string, time: string): string => (day && time ? mergeDayTime(day, time) : '');

export const getShift = ({ startDay, startTime, endDay, endTime }: Times): Span => ({
  start: join(startDay, startTime),
  end: join(endDay, endTime),
});

/**
 * A break's time is picked as a time of day, and comes with today's date or that of the last edit. One that lies
 * outside the shift belongs to the shift's day, or to the next when the shift had not begun by then.
 */
export function placeInShift(time: string | null | undefined, { start, end }: Span): string {
  const asGiven = toServer(time);
  if (!asGiven || !start) {
    return asGiven;
  }
  const latest = end || toServer(parse(start).add(1, 'day'));
  if (asGiven >= start && asGiven <= latest) {
    return asGiven;
  }
  const onFirstDay = mergeDayTime(start, asGiven);
  return onFirstDay < start ? toServer(parse(onFirstDay).add(1, 'day')) : onFirstDay;
}

const MINUTE = 60_000;

const milliseconds = (start: string, end: string): number => parse(end).diff(parse(start));

/** How long a break lasts by its edited times; 0 while one is missing or the end lies before the start. */
export function getBreakSeconds({ BreakStart, BreakEnd }: TimesheetBreak, shift: Span): number {
  const start = placeInShift(BreakStart, shift);
  const end = placeInShift(BreakEnd, shift);
  return start && end ? Math.max(milliseconds(start, end) / 1000, 0) : 0;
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
  return start && end && start <= end ? String(Math.round(milliseconds(start, end) / MINUTE)) : null;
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
  const minutes = seconds ? Math.floor(seconds / 60) : milliseconds(start, end) / MINUTE;
  return seconds || minutes
    ? { time: DateTimeHelper.formatRange(start, end, c.TIME_FORMAT_CLIENT), minutes: String(minutes) }
    : null;
}

/** The length that counts: as last edited or kept by the service, else as clocked, else by its times. */
function getCountedSeconds(entry: TimesheetBreak, shift: Span): number {
  const { AdjustedDurationSeconds, ActualDurationSeconds, DTABreakStart, DTABreakEnd } = entry;
  if (typeof AdjustedDurationSeconds === 'number') {
    return AdjustedDurationSeconds;
  }
  if (typeof ActualDurationSeconds === 'number') {
    return ActualDurationSeconds;
  }
  return DTABreakStart && DTABreakEnd
    ? Math.max(milliseconds(DTABreakStart, DTABreakEnd) / 1000, 0)
    : getBreakSeconds(entry, shift);
}

const HOUR = 3_600_000;

/** The length of the shift without its unpaid breaks, in words; empty while there is none. */
export function getNetHours({ breaks, ...times }: Times & Pick<TimesheetEditorState, 'breaks'>): string {
  const shift = getShift(times);
  if (!shift.start || !shift.end) {
    return '';
  }
  const unpaid = breaks.filter(({ IsPaid }) => !IsPaid);
  const pause = unpaid.reduce((sum, entry) => sum + getCountedSeconds(entry, shift), 0);
  const net = milliseconds(shift.start, shift.end) - pause * 1000;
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
