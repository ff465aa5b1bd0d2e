import { mergeDayTime, now, parse, toDay, toServer, type DateValue } from '@/core/dates';

/** What is picked: a day, a time of day, or both at once. */
export type DateTimeMode = 'date' | 'time' | 'datetime';

/**
 * `value` after a pick, as "YYYY-MM-DDTHH:mm": a day keeps the value's time and a time its day. An empty value
 * counts as the start of today. Null for a pick that isn't allowed.
 */
export function pickDate(
  value: string,
  mode: DateTimeMode,
  picked: DateValue,
  isFutureAllowed = true,
): string | null {
  if (!parse(picked).isValid()) return null;
  const current = parse(value || null).isValid() ? value : now().startOf('day');
  const result =
    mode === 'datetime'
      ? toServer(picked)
      : mode === 'time'
        ? mergeDayTime(current, picked)
        : mergeDayTime(picked, current);
  const isRefused = !isFutureAllowed && mode !== 'time' && toDay(result) > toDay(now());
  return isRefused ? null : result;
}
