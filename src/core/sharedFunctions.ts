import { c } from '@/core/constants';
import { DateTimeHelper, type DateValue, mergeDayTime, toDay } from '@/core/dates';
import { DimensionsExt } from '@/core/helpers/DimensionsExt';
import { randomUuid } from '@/platform/randomUuid';

/** Tags a control for the browser journeys. Screen readers get their own label, so this adds none. */
export const testProps = (id: string): { testID: string } => ({ testID: id });

/** The width that text sizes were chosen for, in points. */
const REFERENCE_WIDTH = 375;

/** A size in points for text or an icon: about 8 points a factor on a common phone. */
export function responsiveFont(factor: number): number {
  const scale = Math.min(Math.max(DimensionsExt.width / REFERENCE_WIDTH, 0.85), 1.15);
  return Math.round(factor * 8 * scale);
}

export const getRandomUUID = (): string => randomUuid();

/** The display text of a date-time. */
export const parseDate = (value: DateValue): string =>
  DateTimeHelper.format(value, `${c.DATE_FORMAT_CLIENT} ${c.TIME_FORMAT_CLIENT}`);

/** The records under the day ("YYYY-MM-DD") of their field `field`, in the order of the list. */
export function getListByDate<T extends object>(list: readonly T[], field: keyof T): Record<string, T[]> {
  const days: Record<string, T[]> = {};
  for (const record of list) {
    (days[toDay(record[field] as DateValue)] ??= []).push(record);
  }
  return days;
}

/** The shared functions as one record, for readers of the hub. */
export const sf = { testProps, responsiveFont, mergeDayTime, getRandomUUID, parseDate, getListByDate };
