import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import isBetween from 'dayjs/plugin/isBetween';
import isSameOrAfter from 'dayjs/plugin/isSameOrAfter';
import isSameOrBefore from 'dayjs/plugin/isSameOrBefore';
import localeData from 'dayjs/plugin/localeData';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import updateLocale from 'dayjs/plugin/updateLocale';
import utc from 'dayjs/plugin/utc';
import weekday from 'dayjs/plugin/weekday';

import { clock24 } from '@/platform/clock24';

import { loadDateLocales } from './dateLocales';

/*
 * Everything the app does with dates goes through here. A day ("YYYY-MM-DD") and a wall-clock time of the
 * service ("YYYY-MM-DDTHH:mm") carry no zone. They are printed and passed on as they are written; `parse` reads them
 * in the phone's own zone, for lengths and for comparing with the present, and moves those in the hour that its clocks
 * skip. Count days with `diff` or `add`, never in milliseconds, because a day of a clock change has 23 or 25 hours.
 */
[
  customParseFormat,
  isBetween,
  isSameOrAfter,
  isSameOrBefore,
  localeData,
  // Gives plain English its patterns, too.
  localizedFormat,
  updateLocale,
  utc,
  weekday,
].forEach((plugin) => dayjs.extend(plugin));

export type { Dayjs };
export type DateValue = string | number | Date | Dayjs | null | undefined;

export const DATE_STUB = '--/--';
export const SERVER_FORMAT = 'YYYY-MM-DDTHH:mm';
export const DAY_FORMAT = 'YYYY-MM-DD';
export const MONTH_FORMAT = 'YYYY-MM';

const loadedLocales = (dayjs as unknown as { Ls: Record<string, unknown> }).Ls;
const setInvalidDate = () =>
  Object.keys(loadedLocales).forEach((name) => dayjs.updateLocale(name, { invalidDate: DATE_STUB }));
setInvalidDate();

/** Has to be over before `setDateLanguage`, or the dates become English. */
export async function loadDateLanguage(language: string): Promise<void> {
  await loadDateLocales(language);
  setInvalidDate();
}

/** The service's way of saying "no date": the year 1, which would otherwise be read as 1901. */
const EMPTY_SERVER_DATE = /^000\d-/;

/**
 * `value` as a date; with `pattern`, a text that must match it exactly. An absent value gives an invalid
 * date, which prints as "--/--", and never the current time: for that there is `now`.
 */
export function parse(value: DateValue, pattern?: string): Dayjs {
  if (value === undefined || (typeof value === 'string' && EMPTY_SERVER_DATE.test(value))) {
    return dayjs(null);
  }
  return pattern ? dayjs(value, pattern, true) : dayjs(value);
}

const WALL_CLOCK = /^(?!000\d-)\d{4}-\d\d-\d\d(T\d\d:\d\d(:\d\d(\.\d+)?)?)?$/;

/** `value` with the day and time that are written in it: UTC skips no hour. */
const toWritten = (value: DateValue): Dayjs =>
  typeof value === 'string' && WALL_CLOCK.test(value) ? dayjs.utc(value) : parse(value);

/** A moment that the service keeps in UTC and sends without saying so, on the clock of the phone. */
export const parseUtc = (value: string | null | undefined): Dayjs =>
  parse(value && /T[\d:.]+$/.test(value) ? `${value}Z` : value);

export const now = (): Dayjs => dayjs();

export const isValidDate = (value: DateValue): boolean => parse(value).isValid();

/** The day of `value` as "YYYY-MM-DD"; "" for an invalid date, so that "--/--" never travels. */
export const toDay = (value: DateValue): string => toText(value, DAY_FORMAT);

const DAY_LENGTH = 86_400_000;

/** The day "YYYY-MM-DD" as a count of days, for walking through a calendar: day + 1 is the next one. */
export const toDayNumber = (day: string): number =>
  Date.UTC(Number(day.slice(0, 4)), Number(day.slice(5, 7)) - 1, Number(day.slice(8, 10))) / DAY_LENGTH;

/** The day "YYYY-MM-DD" of such a count. */
export const fromDayNumber = (number: number): string =>
  new Date(number * DAY_LENGTH).toISOString().slice(0, 10);

/** `value` as the service takes it, "YYYY-MM-DDTHH:mm"; "" for an invalid date. */
export const toServer = (value: DateValue): string => toText(value, SERVER_FORMAT);

function toText(value: DateValue, pattern: string): string {
  const date = toWritten(value);
  return date.isValid() ? date.format(pattern) : '';
}

/**
 * The calendar day of `day` with the hour and minute of `time`, as the service takes it; when only one is a
 * date, that one whole.
 */
export function mergeDayTime(day: DateValue, time: DateValue): string {
  const date = toDay(day);
  const clock = toText(time, 'HH:mm');
  return date && clock ? `${date}T${clock}` : toServer(date ? day : time);
}

const asUtc = (wallClock: string): number => Date.parse(`${wallClock}Z`);

/**
 * The wall-clock time `value` moved by the time from `from` to `to`, all as the service takes them. Clocks
 * alone count: a night in which they change makes no hour of difference.
 */
export const moveClock = (value: string, from: string, to: string): string =>
  new Date(asUtc(value) + asUtc(to) - asUtc(from)).toISOString().slice(0, SERVER_FORMAT.length);

/** The same time of the next day, as the service takes it. */
export const toNextDay = (value: string): string => moveClock(value, '2000-01-01T00:00', '2000-01-02T00:00');

/**
 * The milliseconds from `start` to `end` as both are written, for breaks: half an hour on paper stays that, also in a
 * night in which the phone's clocks change, which need not be those of the place of work.
 */
export const measureClock = (start: DateValue, end: DateValue): number =>
  toWritten(end).diff(toWritten(start));

/** Minutes from local time to UTC, as the service takes them: -600 ten hours east of Greenwich. */
export const timezoneOffset = (at: Date = new Date()): number => at.getTimezoneOffset();

/** The first day of the roster week that today belongs to; it starts on a weekday from 0 or 7, Sunday, to 6. */
export function getWeekStart(rostWeekStartDay: number): Dayjs {
  const today = now().startOf('day');
  return today.subtract((today.day() - rostWeekStartDay + 7) % 7, 'day');
}

/** The pattern for times of day; kept in the app settings as `momentTimeFormat`. */
export const getTimeFormat = (is12h: boolean): string => (is12h ? 'h:mm A' : 'H:mm');

const findLocale = (candidates: readonly string[]): string =>
  candidates.find((name) => name in loadedLocales) ?? 'en';

/** Makes the first of `candidates` that has locale data the locale of all dates; gives its name. */
export const setDateLocale = (...candidates: string[]): string => dayjs.locale(findLocale(candidates));

/** The language and region of the phone; until it has told them, those of the app's home. */
let phoneLocale = 'en-au';

/** Takes the phone's own locale, "en-au". The dates begin in the first of `candidates` that has locale data. */
export function setPhoneLocale(locale: string, ...candidates: string[]): void {
  phoneLocale = locale;
  setDateLocale(...candidates);
}

/** The date locale of an app language: "zh" is kept under "zh-cn". */
export const setDateLanguage = (language: string): string =>
  setDateLocale(language === 'zh' ? 'zh-cn' : language);

const toLanguage = (locale: string) => locale.split('-')[0]!;

/** Plain English has the month first, which is so in few places. */
const MONTH_FIRST = /^en$|-(us|ph)$/;

/**
 * The habits of the phone's region in `language`. The app knows its own language, but not whether the day or the
 * month comes first.
 */
function getRegionData(language = toLanguage(dayjs.locale())) {
  const region = phoneLocale.split('-').pop();
  const english = MONTH_FIRST.test(phoneLocale) ? 'en' : 'en-gb';
  const general = language === 'en' ? english : language;
  return dayjs()
    .locale(findLocale([`${language}-${region}`, general, english]))
    .localeData();
}

/** What calendars need of the locale in force; all weekday names begin with Sunday. */
export function getDateLocale() {
  const data = dayjs.localeData();
  return {
    name: dayjs.locale(),
    /** 0 Sunday to 6 Saturday */
    firstDayOfWeek: getRegionData().firstDayOfWeek(),
    monthNames: data.months(),
    monthNamesShort: data.monthsShort(),
    dayNames: data.weekdays(),
    dayNamesShort: data.weekdaysShort(),
  };
}

/** The pattern for a day in digits, as the rest of the phone has it whatever the language of the app. */
export const getNumericDayFormat = (): string => getRegionData(toLanguage(phoneLocale)).longDateFormat('L');

/** What is to be read of a day, in the order of Australia. The phone's region has its own. */
export type DayForm = `${'' | 'ddd ' | 'dddd '}D ${'MMM' | 'MMMM'}${'' | ' YYYY'}` | `${'MMM' | 'MMMM'} YYYY`;

/** How a month and its year are written, where it differs from "MMMM YYYY". */
const monthFormats: Record<string, string> = {
  es: 'MMMM [de] YYYY',
  vi: 'MMMM [năm] YYYY',
  zh: 'YYYY年 MMM',
  ja: 'YYYY年 MMM',
  ko: 'YYYY년 MMM',
};

/** With what ties it to the rest: "MMMM D, YYYY", "D [de] MMMM [de] YYYY", "YYYY年M月D日". */
const YEAR = /,?( \[[^\]]+\])? ?YYYY(年|년 )?/;

function getDayFormat(form: DayForm): string {
  const pattern = form.includes('D')
    ? getRegionData().longDateFormat('LL')
    : (monthFormats[toLanguage(dayjs.locale())] ?? 'MMMM YYYY');
  const weekday = /^d+ /.exec(form)?.[0] ?? '';
  const day = form.includes('YYYY') ? pattern : pattern.replace(YEAR, '');
  return weekday + (form.includes('MMMM') ? day : day.replace('MMMM', 'MMM'));
}

let is12h: boolean | undefined;

/** Times in the 12 or 24 hours of the phone's clock setting. */
export const DateTimeHelper = {
  get is12h(): boolean {
    return is12h ?? false;
  },

  get timeFormat(): string {
    return getTimeFormat(this.is12h);
  },

  format: (value: DateValue, pattern: string): string => toWritten(value).format(pattern),

  /** A day with the name of its month: "12 January 2027", and "January 12, 2027" on an American phone. */
  formatDay: (value: DateValue, form: DayForm): string => toWritten(value).format(getDayFormat(form)),

  formatTime(value: DateValue): string {
    return this.format(value, this.timeFormat);
  },

  formatRange(start: DateValue, end: DateValue, pattern: string): string {
    return `${this.format(start, pattern)} - ${this.format(end, pattern)}`;
  },

  formatTimeRange(start: DateValue, end: DateValue): string {
    return this.formatRange(start, end, this.timeFormat);
  },

  getDaysDiff: (a: Timestamp, b: Timestamp): number => diff(a, b, 'day'),

  getMonthsDiff: (a: Timestamp, b: Timestamp): number => diff(a, b, 'month'),

  async init(): Promise<void> {
    is12h = !(await clock24.is24Hour());
  },
};

/** Milliseconds since 1970, also as the text in which they are stored; absent counts as 0. */
type Timestamp = number | string | null | undefined;

const diff = (a: Timestamp, b: Timestamp, unit: 'day' | 'month'): number =>
  dayjs(Number(a ?? 0)).diff(Number(b ?? 0), unit);
