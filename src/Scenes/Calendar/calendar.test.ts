/*
 * Runs the loading of calendar events from request to displayed days: a test sets the answers,
 * dispatches `getCalendarByDateRange` on a store of its own, and reads the result through
 * `getItems` or the reducers. Covered are the range asked for, the placing and linking of events,
 * failed loads, answers out of order, and the reuse of unchanged days. The answers have to be set
 * before the dispatch that uses them.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { CalendarEventType } from '@/core/codes';
import { parse } from '@/core/dates';
import type { CalendarEvent } from '@/core/state/calendar';
import { makeTestStore } from '@/core/testStore.testing';

import { getCalendarByDateRange } from './actions';
import { getItems } from './selectors';

const { available, preferred, leave, roster, grayOut, publicHoliday } = CalendarEventType;

/**
 * Without a second date the event ends on the day it starts, from 09:00 to 17:00.
 */
const toEvent = ([GuidKey, Type, from, to = from]: [string, number, string, string?]): CalendarEvent => ({
  GuidKey,
  Type,
  Status: 1,
  DateTimeStart: `${from}T09:00`,
  DateTimeEnd: `${to}T17:00`,
});

/**
 * Loads January to May 2024 with the default span, so the June days in a case below lie outside
 * what was asked for.
 */
const march = { timestamp: parse('2024-03-15').valueOf() };
const address = '/Calendar/GetCalendarByDateRange';

/** The days that hold something, each with its keys; a "+" is an event that hangs from the one before. */
const shown = ({ getState }: ReturnType<typeof makeTestStore>) =>
  Object.fromEntries(
    Object.entries(getItems(getState()))
      .filter(([, events]) => events.length)
      .map(([day, events]) => [
        day,
        events.map((event) => {
          // Follows the links to their end: an event "a" from which "b" hangs becomes "a+b".
          let keys = event.GuidKey;
          for (let next = event.linkedItem; next; next = next.linkedItem) keys += `+${next.GuidKey}`;
          return keys;
        }),
      ]),
  );

// By default the range reaches two months to either side, across a new year too; a span of 0
// leaves the month itself. The 31st and the leap day check that the length of a month doesn't
// shift the range.
test.each([
  ['2024-03-15', undefined, '2024-01-01T00:00', '2024-05-31T23:59'],
  ['2024-01-31', undefined, '2023-11-01T00:00', '2024-03-31T23:59'],
  ['2024-02-29', 0, '2024-02-01T00:00', '2024-02-29T23:59'],
])(
  'around %s it asks for whole months, and holds each of their days',
  async (day, span, DateFrom, DateTo) => {
    // The answer is empty, so the days found below come from the range and not from events.
    const asked = answerWith({ [address]: [] });
    const store = makeTestStore();
    await store.dispatch(getCalendarByDateRange({ timestamp: parse(day).valueOf() }, span));
    // The array has to match in length too, so a second request would fail the test.
    expect(asked).toMatchObject([{ path: `POST ${address}`, body: { DateFrom, DateTo } }]);
    const days = Object.keys(getItems(store.getState())).sort();
    expect([days[0], days.at(-1)]).toEqual([DateFrom.slice(0, 10), DateTo.slice(0, 10)]);
    // The difference counts whole days, and the last one stops at 23:59: for February 2024 that is
    // 28, plus 1 makes 29.
    expect(days).toHaveLength(parse(DateTo).diff(DateFrom, 'day') + 1);
  },
);

// Each row holds a name, the events in the order of the answer, and the days expected to list
// something. Order matters for the links: "d" stands between "c" and "e", so those two stay apart.
test.each<[string, Parameters<typeof toEvent>[0][], Record<string, string[]>]>([
  [
    'lists a leave of three days on its first',
    [['a', leave, '2024-03-04', '2024-03-06']],
    { '2024-03-04': ['a'] },
  ],
  [
    'lists a period on each of its days, also those of months that were not asked for',
    [['a', grayOut, '2024-05-31', '2024-06-02']],
    { '2024-05-31': ['a'], '2024-06-01': ['a'], '2024-06-02': ['a'] },
  ],
  [
    'lists a period that ends before it starts once',
    [['a', grayOut, '2024-03-04', '2024-03-01']],
    { '2024-03-04': ['a'] },
  ],
  [
    'lists an event once',
    [
      ['a', roster, '2024-03-04'],
      ['a', roster, '2024-03-04'],
    ],
    { '2024-03-04': ['a'] },
  ],
  [
    'hangs availabilities that follow each other on one day from the first, each once',
    [
      ['a', available, '2024-03-04'],
      ['b', preferred, '2024-03-04'],
      ['b', preferred, '2024-03-04'],
      ['a', available, '2024-03-04'],
      ['c', available, '2024-03-05'],
      ['d', roster, '2024-03-05'],
      ['e', available, '2024-03-05'],
    ],
    { '2024-03-04': ['a+b'], '2024-03-05': ['c', 'd', 'e'] },
  ],
  [
    'tells events without a key apart',
    [
      ['', publicHoliday, '2024-03-04'],
      ['', grayOut, '2024-03-04'],
      ['', grayOut, '2024-03-04'],
    ],
    { '2024-03-04': ['', ''] },
  ],
  ['leaves out what has no day', [['a', leave, '0001-01-01']], {}],
])('%s', async (_name, events, expected) => {
  answerWith({ [address]: () => events.map(toEvent) });
  const store = makeTestStore();
  await store.dispatch(getCalendarByDateRange(march));
  expect(shown(store)).toEqual(expected);
});

test.each([
  ['a cut connection', new Error('offline')],
  ['a refusal', { Success: false, Message: 'Closed' }],
  ['something that is no list', { Events: [] }],
])('%s keeps what was loaded, ends the loading and is told', async (_name, failure) => {
  // Kept in a variable, so that the same address can be given another answer after the first load.
  const answers: Record<string, any> = {
    [address]: () => [toEvent(['a', roster, '2024-03-04'])],
  };
  answerWith(answers);
  const store = makeTestStore();
  await store.dispatch(getCalendarByDateRange(march));
  const before = store.getState().calendarReducer.itemsByMonth;
  answers[address] = () => failure;
  // Not awaited yet: the loading flag has to be up as soon as the dispatch returns.
  const loading = store.dispatch(getCalendarByDateRange(march));
  expect(store.getState().calendarReducer.getCalendarByRangeLoading).toBe(true);
  await loading;
  expect(store.getState().calendarReducer).toMatchObject({
    itemsByMonth: before,
    getCalendarByRangeLoading: false,
  });
  expect(store.getState().alertReducer.alertText).toBeTruthy();
});

// The first request covers January to May, the second March to July. April belongs to the newer
// answer, so "old" is dropped, while January is only in the older one and is still filled.
test('an answer that was overtaken fills only the months that the newer one left', async () => {
  const [slow, quick] = [later<CalendarEvent[]>(), later<CalendarEvent[]>()];
  // Requests take their answers in the order they are sent: the first gets the slow one.
  const turns = [slow.answer, quick.answer];
  answerWith({ [address]: () => turns.shift()!() });
  const store = makeTestStore();
  const both = [
    store.dispatch(getCalendarByDateRange(march)),
    store.dispatch(getCalendarByDateRange({ timestamp: parse('2024-05-01').valueOf() })),
  ];
  quick.give([toEvent(['new', roster, '2024-04-04'])]);
  await both[1];
  slow.give([toEvent(['old', roster, '2024-04-04']), toEvent(['january', roster, '2024-01-08'])]);
  await both[0];
  expect(shown(store)).toEqual({ '2024-04-04': ['new'], '2024-01-08': ['january'] });
});

test('days that come back as they were are not drawn again, and a changed shift is', async () => {
  const shift = toEvent(['a', roster, '2024-03-04']);
  const others = [toEvent(['b', roster, '2024-03-05'])];
  // Each answer holds new copies, so sameness below can't come from the objects sent. It also
  // picks up the later change to `shift`.
  answerWith({ [address]: () => [{ ...shift }, ...others.map((event) => ({ ...event }))] });
  const store = makeTestStore();
  const load = async () => {
    await store.dispatch(getCalendarByDateRange(march));
    return getItems(store.getState());
  };
  const first = await load();
  // `toBe` asks for the very same object, not just an equal one.
  expect(await load()).toBe(first);
  shift.DateTimeStart = '2024-03-04T11:00';
  const changed = await load();
  expect(changed['2024-03-04']).toEqual([shift]);
  // Only the day of the changed shift may be replaced; its neighbour keeps its array.
  expect(changed['2024-03-05']).toBe(first['2024-03-05']);
});
