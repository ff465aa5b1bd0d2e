/**
 * @jest-environment ./scripts/jest/zoneEnvironment.js
 * @jest-environment-options {"zone": "America/New_York"}
 */
import {
  DateTimeHelper,
  fromDayNumber,
  mergeDayTime,
  parse,
  timezoneOffset,
  toDay,
  toDayNumber,
  toNextDay,
  toServer,
} from './dates';

// Nothing here calls `init`, so the clock setting is never asked for and an empty object will do.
jest.mock('@/platform/clock24', () => ({ clock24: {} }));

// The clocks went forward on 14 March 2021 at 02:00 and back on 7 November.
const midnight = (day: string) => parse(day).valueOf();

// Divided by 24 hours, the 23 would be cut to 0 days; `diff` first makes up for the change of
// offset. From 7 to 9 November there are 49 hours, still 2 days.
test('days of 23 and 25 hours count as days', () => {
  expect(midnight('2021-03-15') - midnight('2021-03-14')).toBe(23 * 3_600_000);
  expect(DateTimeHelper.getDaysDiff(midnight('2021-03-15'), midnight('2021-03-14'))).toBe(1);
  expect(DateTimeHelper.getDaysDiff(midnight('2021-11-09'), midnight('2021-11-07'))).toBe(2);
  expect(toDay(parse('2021-11-07').add(1, 'day'))).toBe('2021-11-08');
  expect(fromDayNumber(toDayNumber('2021-11-07') + 1)).toBe('2021-11-08');
});

test('days and wall-clock times stay as they are west of Greenwich', () => {
  expect(toDay('2021-03-14')).toBe('2021-03-14');
  expect(toServer('2021-03-14T06:00')).toBe('2021-03-14T06:00');
  expect(mergeDayTime('2021-03-14', '2021-03-13T17:45')).toBe('2021-03-14T17:45');
  // The "Z" marks a real moment, so this one is converted: noon UTC is 08:00 at four hours behind.
  expect(toServer('2021-03-14T12:00:00Z')).toBe('2021-03-14T08:00');
});

// Read in the phone's zone, 02:30 would be moved to another hour; `toWritten` reads it as UTC,
// where each hour exists.
test('a time in the hour that the clocks skip stays as it is written', () => {
  const written = '2021-03-14T02:30';
  expect(toServer(`${written}:00`)).toBe(written);
  expect(mergeDayTime('2021-03-12', written)).toBe('2021-03-12T02:30');
  expect(mergeDayTime(written, '2021-03-12T02:45')).toBe('2021-03-14T02:45');
  expect(toNextDay('2021-03-13T02:30')).toBe(written);
  expect(DateTimeHelper.format(written, 'D MMM HH:mm')).toBe('14 Mar 02:30');
});

// West of Greenwich the minutes are positive: 300 in winter, 240 once the clocks have gone
// forward.
test('the offset is the one of the moment', () => {
  expect(timezoneOffset(parse('2021-03-13T12:00').toDate())).toBe(300);
  expect(timezoneOffset(parse('2021-03-15T12:00').toDate())).toBe(240);
});
