import { mergeDayTime, now, toDay } from '@/core/dates';

export type DateTimeMode = 'date' | 'time';

/**
 * `value` after a pick, as "YYYY-MM-DDTHH:mm": a day, "YYYY-MM-DD", keeps the value's time, and a time, "HH:mm", its
 * day. An empty value counts as the start of today. Null for a pick that isn't allowed.
 */
export function pickDate(
  value: string,
  mode: DateTimeMode,
  picked: string,
  isFutureAllowed = true,
): string | null {
  const today = toDay(now());
  if (!picked) return null;
  if (mode === 'time') return `${toDay(value) || today}T${picked}`;
  return !isFutureAllowed && picked > today ? null : mergeDayTime(picked, value);
}
