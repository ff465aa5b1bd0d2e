/*
 * Keeps the calendar's part of the store: events by month and day, the loading flag and the state
 * of the view. An answer from the service goes through `store`, which lays out empty days for the
 * range, puts the events on them and then puts back the old objects wherever nothing changed. The
 * number of the request is kept by month, so a late answer to an older request can't replace a
 * newer one.
 */
import { actionTypes } from '@/core/actionTypes';
import { fromDayNumber, toDay, toDayNumber } from '@/core/dates';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { CalendarEvent, CalendarState, ItemsByMonth } from '@/core/state/calendar';

import { isAvailability, isPeriod } from './events';

const { GET_BY_DATE_RANGE, RESET_ITEMS_BY_MONTH, SCROLL_TO_CENTER, SELECT_DAY, SET_VIEW } =
  actionTypes.CALENDAR;

export interface LoadedRange {
  dateFrom: string;
  dateTo: string;
  events: CalendarEvent[];
  /** Counts the requests. */
  question: number;
}

/** How far a period reaches into months that were not asked for; it may last for years. */
const OVERHANG = 31;

/**
 * Splits "2024-03-04" into "2024-03" and, with dateOf, "04": the two keys under which a day's
 * events lie.
 */
const monthOf = (day: string) => day.slice(0, 7);
const dateOf = (day: string) => day.slice(8);

/** Every day of the range, without events. */
function emptyMonths(first: number, last: number): ItemsByMonth {
  const months: ItemsByMonth = {};
  // `last` is included. The empty lists matter: they tell a loaded day without events from one
  // that isn't loaded.
  for (let number = first; number <= last; number++) {
    const day = fromDayNumber(number);
    (months[monthOf(day)] ??= {})[dateOf(day)] = [];
  }
  return months;
}

/** `after` with everything that is as it was `before` in its very place, so that nothing of it is drawn again. */
function keepSame<T>(
  before: Record<string, T> = {},
  after: Record<string, T>,
  keep: (old: T, next: T) => T,
): Record<string, T> {
  const keys = Object.keys(after);
  // With a key more or less `after` must win, even if all the values they share are the same.
  let isSame = keys.length === Object.keys(before).length;
  for (const key of keys) {
    const old = before[key];
    // Writes into `after`. A month that is still the state's own object is equal here and gets
    // skipped, so the old state is not changed.
    if (old !== undefined && old !== after[key]) after[key] = keep(old, after[key]!);
    // If one day of 31 changed, its list, its month and the outer object are new, while the other
    // 30 lists stay the old ones.
    isSame &&= old === after[key];
  }
  return isSame ? before : after;
}

const keepSameMonths = (before: ItemsByMonth, after: ItemsByMonth): ItemsByMonth =>
  keepSame(before, after, (oldDays, days) =>
    keepSame(oldDays, days, (old, events) => (JSON.stringify(old) === JSON.stringify(events) ? old : events)),
  );

/** The calendar day of a time as the service sends it. */
const LOCAL_TIME = /^[1-9]\d{3}-\d\d-\d\dT\d\d:\d\d(:\d\d)?$/;
/**
 * "2024-05-10T22:00" is cut as text to "2024-05-10"; any other form is left to toDay.
 */
const dayOf = (time: string) => (LOCAL_TIME.test(time) ? time.slice(0, 10) : toDay(time));

/** An event can come twice. Some kinds, such as public holidays, need have no key. */
const isSame = (a: CalendarEvent, b: CalendarEvent): boolean =>
  a.GuidKey
    ? a.GuidKey === b.GuidKey
    : !b.GuidKey && a.Type === b.Type && a.DateTimeStart === b.DateTimeStart;

function store(state: CalendarState, { payload }: { payload: LoadedRange }): CalendarState {
  const { events, question } = payload;
  const first = toDayNumber(payload.dateFrom);
  const last = toDayNumber(payload.dateTo);
  // A month without a number counts as 0, and an equal number still passes.
  const isNewer = (month: string) => (state.questionByMonth[month] ?? 0) <= question;
  const loaded = Object.entries(emptyMonths(first, last)).filter(([month]) => isNewer(month));
  // Loaded months start again from empty days, so an event that the answer no longer has
  // disappears.
  const months: ItemsByMonth = { ...state.itemsByMonth, ...Object.fromEntries(loaded) };
  // Months whose objects were made during this call and may be written to. `add` copies any other
  // month before its first change, as the old state still holds it.
  const own = new Set(loaded.map(([month]) => month));

  const add = (event: CalendarEvent, day: string) => {
    const month = monthOf(day);
    // A period can reach into a month that a newer request has filled; that month stays as it is.
    if (!isNewer(month)) {
      return;
    }
    if (!own.has(month)) {
      own.add(month);
      months[month] = { ...months[month] };
    }
    const list = months[month]![dateOf(day)] ?? [];
    if (!list.some((listed) => isSame(listed, event))) {
      months[month]![dateOf(day)] = [...list, event];
    }
  };

  /** Availabilities of one day that follow each other: the first is listed, the others hang from it. */
  let chain: CalendarEvent[] = [];
  for (const event of events) {
    const day = dayOf(event.DateTimeStart);
    const end = dayOf(event.DateTimeEnd);
    const previous = chain.at(-1);
    if (!day) {
      continue;
    }
    // Needs the events in order: another day or another kind in between ends the chain. Of three
    // availabilities in a row the first is listed, links to the second, and that one to the third.
    if (isAvailability(event.Type) && previous && dayOf(previous.DateTimeStart) === day) {
      if (!chain.some((listed) => isSame(listed, event))) {
        previous.linkedItem = event;
        chain.push(event);
      }
      continue;
    }
    chain = isAvailability(event.Type) ? [event] : [];
    // Days are compared as text, which works because year, month and day stand in that order with
    // fixed widths.
    if (isPeriod(event.Type) && end > day) {
      // Bounds the loop: for a range of 31 days a period of ten years is put on 31 + 31 + 31 = 93
      // days at most.
      const from = Math.max(toDayNumber(day), first - OVERHANG);
      const to = Math.min(toDayNumber(end), last + OVERHANG);
      for (let number = from; number <= to; number++) {
        add(event, fromDayNumber(number));
      }
    } else {
      add(event, day);
    }
  }

  return {
    ...state,
    itemsByMonth: keepSameMonths(state.itemsByMonth, months),
    questionByMonth: {
      ...state.questionByMonth,
      ...Object.fromEntries(loaded.map(([month]) => [month, question])),
    },
    getCalendarByRangeLoading: false,
  };
}

export const calendarReducer = injectReducer(initialState.calendarReducer, {
  [GET_BY_DATE_RANGE.REQUEST]: { getCalendarByRangeLoading: true },
  [GET_BY_DATE_RANGE.SUCCESS]: store,
  [GET_BY_DATE_RANGE.FAILURE]: { getCalendarByRangeLoading: false },
  [RESET_ITEMS_BY_MONTH]: { itemsByMonth: {} },
  [SCROLL_TO_CENTER]: (state, { value }: { value: boolean }) => ({ ...state, isCentering: value }),
  [SET_VIEW]: (state, { value }: { value: boolean }) => ({ ...state, isCalendarDisplayed: value }),
  [SELECT_DAY]: (state, { payload }: { payload: string }) => ({ ...state, selectedDay: payload }),
});
