/*
 * Pins how dates are read, printed and passed on, and how the phone's region and the app's
 * language share the choice of pattern. The helpers keep their state in module variables: the date
 * locale, the phone's locale and the clock setting. A test therefore inherits what an earlier one
 * set, and the order of the tests counts.
 */
import {
  DateTimeHelper,
  getDateLocale,
  getNumericDayFormat,
  mergeDayTime,
  parse,
  setDateLanguage,
  setDateLocale,
  setPhoneLocale,
  toDay,
  toServer,
} from './dates';

/**
 * Jest lifts `jest.mock` above this line, so the factory wraps the mock in an arrow that reads it
 * only when called.
 */
const mockIs24Hour = jest.fn<Promise<boolean>, []>();
jest.mock('@/platform/clock24', () => ({ clock24: { is24Hour: () => mockIs24Hour() } }));

const HOUR = 3_600_000;

// Puts back the date locale alone; the phone's locale and the clock setting stay as the last test
// left them.
afterEach(() => setDateLocale('en'));

test.each([undefined, null, '', 'nonsense', '0001-01-01T00:00:00'])(
  'the invalid date %p prints as "--/--" in every locale and never travels',
  (value) => {
    for (const language of ['en', 'de', 'zh', 'vi']) {
      setDateLanguage(language);
      expect(DateTimeHelper.format(value, 'DD MMM YYYY')).toBe('--/--');
    }
    expect(toServer(value)).toBe('');
    expect(toDay(value)).toBe('');
  },
);

// Strict parsing prints the result again and compares: 31 February would roll over into March, so
// it is refused.
test('a pattern must match exactly', () => {
  expect(toDay(parse('05/07/2021', 'DD/MM/YYYY'))).toBe('2021-07-05');
  expect(parse('31/02/2021', 'DD/MM/YYYY').isValid()).toBe(false);
});

// Has to run before any other `init` in this file, because its first expectation needs the setting
// to be still unknown.
test('times follow the clock setting of the phone, 24 hours until it is known', async () => {
  const range = () => DateTimeHelper.formatTimeRange('2021-07-05T09:05', '2021-07-05T17:30');
  expect(range()).toBe('9:05 - 17:30');
  mockIs24Hour.mockResolvedValue(false);
  await DateTimeHelper.init();
  expect(range()).toBe('9:05 AM - 5:30 PM');
});

// Part days are cut off towards zero: 49 hours are 2 days, and -49 hours are -2, not -3. Text is
// turned into a number and undefined counts as 0.
test.each([
  [47 * HOUR, 0, 1],
  [49 * HOUR, String(0), 2],
  [0, 49 * HOUR, -2],
  [30 * 24 * HOUR, undefined, 30],
  [Date.now(), 'nonsense', NaN],
])('whole days of %p less %p: %p', (a, b, days) => {
  expect(DateTimeHelper.getDaysDiff(a, b)).toBe(days);
});

// Three months after 31 January is 30 April, as that month has no 31st; 29 April falls a day short
// and gives 2.
test('whole months', () => {
  const at = (day: string) => parse(day).valueOf();
  expect(DateTimeHelper.getMonthsDiff(at('2021-04-30'), at('2021-01-31'))).toBe(3);
  expect(DateTimeHelper.getMonthsDiff(at('2021-04-29'), at('2021-01-31'))).toBe(2);
});

test('a day and a time make one date-time; one alone comes back whole', () => {
  const day = '2024-02-29T06:00';
  const time = '2023-01-01T17:45';
  expect(mergeDayTime(day, time)).toBe('2024-02-29T17:45');
  expect(mergeDayTime(day, '')).toBe(day);
  expect(mergeDayTime(null, time)).toBe(time);
  expect(mergeDayTime(null, '')).toBe('');
});

// "de-li" has no data, so the next candidate wins. Day names begin with Sunday even where the week
// begins on Monday.
test('the date locale: the first with data, else English', () => {
  expect(setDateLocale('en-au', 'en')).toBe('en-au');
  expect(setDateLocale('de-li', 'de', 'en')).toBe('de');
  expect(getDateLocale()).toMatchObject({ name: 'de', firstDayOfWeek: 1 });
  expect(getDateLocale().dayNames[0]).toBe('Sonntag');
  expect(setDateLanguage('zh')).toBe('zh-cn');
  expect(setDateLanguage('pt')).toBe('en');
});

const day = '2027-01-12';
// Digits follow the phone's language, words the app's: an American phone with the app in German
// gives 01/12/2027 but "12. Januar 2027".
test.each([
  ['en-au', 'en', ['12/01/2027', '12 January 2027', 'Tue 12 Jan', 'January 2027']],
  ['en-us', 'en', ['01/12/2027', 'January 12, 2027', 'Tue Jan 12', 'January 2027']],
  ['en-za', 'en', ['12/01/2027', '12 January 2027', 'Tue 12 Jan', 'January 2027']],
  ['pt-br', 'en', ['12/01/2027', '12 January 2027', 'Tue 12 Jan', 'January 2027']],
  ['de', 'en', ['12.01.2027', '12 January 2027', 'Tue 12 Jan', 'January 2027']],
  ['en-us', 'de', ['01/12/2027', '12. Januar 2027', 'Di. 12. Jan.', 'Januar 2027']],
  ['es', 'es', ['12/01/2027', '12 de enero de 2027', 'mar. 12 de ene', 'enero de 2027']],
  ['ja', 'ja', ['2027/01/12', '2027年1月12日', '火 1月12日', '2027年 1月']],
  ['ko', 'ko', ['2027.01.12.', '2027년 1월 12일', '화 1월 12일', '2027년 1월']],
])('a phone in %s with the app in "%s" reads days in its own order', (phone, language, texts) => {
  // Comes first, since without candidates it also sets the date locale to English, which would
  // undo the language chosen below.
  setPhoneLocale(phone);
  setDateLanguage(language);
  expect([
    parse(day).format(getNumericDayFormat()),
    DateTimeHelper.formatDay(day, 'D MMMM YYYY'),
    DateTimeHelper.formatDay(day, 'ddd D MMM'),
    DateTimeHelper.formatDay(day, 'MMMM YYYY'),
  ]).toEqual(texts);
});

// German has no data for the American region, so plain German decides and the week begins on
// Monday.
test.each([
  ['en-au', 'en', 1],
  ['en-us', 'en', 0],
  ['en-us', 'de', 1],
])('a phone in %s with the app in "%s" begins the week on day %d', (phone, language, day) => {
  setPhoneLocale(phone);
  setDateLanguage(language);
  expect(getDateLocale().firstDayOfWeek).toBe(day);
});
