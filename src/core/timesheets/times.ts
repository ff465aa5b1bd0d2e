import { mergeDayTime, toDay, toNextDay, toServer } from '@/core/dates';
import type { TimesheetEditorState } from '@/core/state/timesheetEditor';

export interface Span {
  /** As the service takes them; empty while they are open. */
  start: string;
  end: string;
}

/** As the timesheet editor holds them. */
export type ShiftTimes = Pick<TimesheetEditorState, 'startDay' | 'startTime' | 'endDay' | 'endTime'>;

/** A day without a time is no moment yet: it would count from midnight. */
const join = (day: string, time: string): string => (day && time ? mergeDayTime(day, time) : '');

export const getShift = ({ startDay, startTime, endDay, endTime }: ShiftTimes): Span => ({
  start: join(startDay, startTime),
  end: join(endDay, endTime),
});

/**
 * A break's time is picked as a time of day, and comes with today's date or that of the last edit. One that lies
 * outside the shift belongs to the shift's day, or to the next when the shift runs into it and had not begun by then.
 */
export function placeInShift(time: string | null | undefined, { start, end }: Span): string {
  const asGiven = toServer(time);
  if (!asGiven || !start) {
    return asGiven;
  }
  const latest = end > start ? end : toNextDay(start);
  if (asGiven >= start && asGiven <= latest) {
    return asGiven;
  }
  const onFirstDay = mergeDayTime(start, asGiven);
  return onFirstDay < start && toDay(latest) > toDay(start) ? toNextDay(onFirstDay) : onFirstDay;
}
