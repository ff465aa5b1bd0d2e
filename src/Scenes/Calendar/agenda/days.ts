import { fromDayNumber, toDayNumber } from '@/core/dates';

/**
 * Within the agenda a day is a number (see `toDayNumber`), and so is a month: 12 times the year, and the months of
 * the year before it.
 */
export const toMonth = (day: number): number => {
  const text = fromDayNumber(day);
  return Number(text.slice(0, 4)) * 12 + Number(text.slice(5, 7)) - 1;
};

export const firstDayOf = (month: number): number =>
  toDayNumber(`${Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, '0')}-01`);

/** 0 Sunday to 6 Saturday; day 0 was a Thursday. */
export const toWeekday = (day: number): number => (day + 4) % 7;

/** `weekStartDay`: 1 Monday to 6 Saturday; 7 and 0 are Sunday. */
export const firstDayOfWeek = (day: number, weekStartDay: number): number =>
  day - ((toWeekday(day) - weekStartDay + 7) % 7);

/** The weeks that a month touches, by their first days. */
export function weeksOf(month: number, weekStartDay: number): number[] {
  const weeks = [];
  const end = firstDayOf(month + 1);
  for (let day = firstDayOfWeek(firstDayOf(month), weekStartDay); day < end; day += 7) {
    weeks.push(day);
  }
  return weeks;
}
