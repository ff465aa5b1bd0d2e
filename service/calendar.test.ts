/** @jest-environment node */
import { CalendarEventType } from '../src/core/codes';
import { addDays, at, weekday } from './dates';
import { startTestService } from './testClient';

let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

const { unavailable, leave, roster, rosterOffer, publicHoliday, grayOut, blackOut } = CalendarEventType;

interface Entry {
  GuidKey: string;
  Type: number;
  DateTimeStart: string;
  DateTimeEnd: string;
}

test('a calendar holds what touches the asked-for time, of every kind, and of nobody else', async () => {
  const ask = async (name: string, DateFrom: string, DateTo: string) => {
    const { work } = await service.signIn(name);
    const answer = await work('POST', '/Calendar/GetCalendarByDateRange', { DateFrom, DateTo });
    return answer.data as Entry[];
  };
  const all = await ask('ava', at(-30, '00:00'), at(60, '23:59'));
  const kinds = new Set(all.map(({ Type }) => Type));
  for (const kind of [unavailable, leave, roster, rosterOffer, publicHoliday, grayOut, blackOut]) {
    expect(kinds).toContain(kind);
  }
  // The times are compared as text: `sort()` without a comparator orders strings, and in this date
  // format text order is time order. Both sides come from `map`, so sorting leaves `all` as it
  // arrived.
  expect(all.map(({ DateTimeStart }) => DateTimeStart)).toEqual(
    all.map(({ DateTimeStart }) => DateTimeStart).sort(),
  );

  // Tuesdays and Thursdays, every week.
  const evenings = all.filter(({ Type }) => Type === unavailable).map(({ DateTimeStart }) => DateTimeStart);
  // The set folds repeats, so this fails both on a stray weekday and when one of the two is
  // missing.
  expect(new Set(evenings.map(weekday))).toEqual(new Set([2, 4]));
  // Day -30 to day 60 is 91 days or 13 weeks, so two evenings a week come to about 26.
  expect(evenings.length).toBeGreaterThan(20);

  const period = all.find(({ Type }) => Type === grayOut)!;
  // Harbour's grey-out runs from day 16 to day 20, so this is day 17. The period starts before
  // that day and ends after it, and is found only if overlapping counts, not just starting or
  // ending inside the range.
  const middle = addDays(period.DateTimeStart, 1);
  const oneDay = await ask('ava', `${middle}T00:00`, `${middle}T23:59`);
  expect(oneDay).toContainEqual(period);

  const others = await ask('mia', at(0, '00:00'), at(60, '23:59'));
  // Company days are left out because their key is made per company, so two colleagues rightly
  // receive the same ones.
  const own = new Set(all.filter(({ Type }) => Type < publicHoliday).map(({ GuidKey }) => GuidKey));
  expect(others.filter(({ GuidKey }) => own.has(GuidKey))).toEqual([]);
});
