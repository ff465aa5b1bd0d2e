import { CalendarEventType } from '../src/core/codes';

import { companies } from './data/companies';
import { addDays, inDays } from './dates';
import { guid } from './keys';
import { part } from './world';

const { publicHoliday, grayOut, blackOut } = CalendarEventType;

/** Days that a company has marked for all its employees. */
export interface CompanyDays {
  GuidKey: string;
  companyId: string;
  /** On grey-out days leave is hard to get, on black-out days there is none. */
  type: typeof publicHoliday | typeof grayOut | typeof blackOut;
  /** First and last day, "YYYY-MM-DD". */
  first: string;
  last: string;
}

type Row = [type: CompanyDays['type'], offset: number, days: number];

const rows: Row[] = [
  [publicHoliday, -45, 1],
  [publicHoliday, 6, 1],
  [publicHoliday, 48, 1],
  [grayOut, 16, 5],
  [blackOut, 37, 3],
];

export const companyDays = part<CompanyDays[]>('companyDays', () =>
  companies.flatMap(({ id: companyId }) =>
    rows.map(([type, offset, days]) => {
      const first = inDays(offset);
      return {
        GuidKey: guid('company days', companyId, offset),
        companyId,
        type,
        first,
        last: addDays(first, days - 1),
      };
    }),
  ),
);

const longestRange = 62;

/** What the week strips show: a row a day of the range, with what `count` finds on it. */
export const summariseDays = <T extends object>(
  companyId: string,
  range: { dateStart: string; dateEnd: string },
  count: (date: string) => T,
) => {
  const holidays = companyDays().filter(
    (days) => days.companyId === companyId && days.type === publicHoliday,
  );
  return Array.from({ length: longestRange }, (_, i) => addDays(range.dateStart, i))
    .filter((date) => date <= range.dateEnd)
    .map((date) => ({
      Date: `${date}T00:00:00`,
      IsPublicHoliday: holidays.some(({ first, last }) => first <= date && date <= last),
      ...count(date),
    }));
};
