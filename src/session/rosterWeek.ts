import { getWeekStart, parse, toDay, type Dayjs } from '@/core/dates';
import type { RootState } from '@/core/state';
import type { DaySummary } from '@/core/state/records';

/** The first and the last moment of the roster week that today belongs to, as the week strip shows it. */
export function getRosterWeek({ systemSettingsReducer }: RootState): [start: Dayjs, end: Dayjs] {
  const start = getWeekStart(systemSettingsReducer.RostWeekStartDay);
  return [start, start.add(6, 'day').endOf('day')];
}

/** The figures by day, with those that have come over the earlier ones of the same days. */
export const mergeSummary = (
  summary: Record<string, DaySummary>,
  records: (DaySummary & { Date: string })[],
): Record<string, DaySummary> => ({
  ...summary,
  ...Object.fromEntries(records.map(({ Date, ...figures }) => [toDay(parse(Date)), figures])),
});
