/*
 * Checks how the editor turns picked and clocked times into lengths: where a break time lands
 * within its shift, how long that break counts, and what is left of the shift as net hours.
 * Fixtures made by `shift` and `pause` run through tables of cases, each row with its expected
 * text. The times carry no zone, so the rows about clocks going back or forward need a time zone
 * in which that happens on those nights.
 */
import type { TimesheetBreak } from '@/core/state/timesheetEditor';
import { placeInShift } from '@/core/timesheets/times';

import { getActualTime, getBreakMinutes, getBreakSeconds, getClockedBreak, getNetHours } from './times';

/**
 * Day and time both hold the full moment, so the shift comes out as written whichever part is read
 * from which field.
 */
const shift = (start: string, end: string) => ({
  startDay: start,
  startTime: start,
  endDay: end,
  endTime: end,
});
/**
 * Unpaid by default, because only unpaid breaks shorten the net length; `more` is spread last and
 * can override that.
 */
const pause = (BreakStart: string, BreakEnd: string, more = {}): TimesheetBreak => ({
  BreakStart,
  BreakEnd,
  IsPaid: false,
  ...more,
});
/**
 * Eight and a half hours, so half an hour of unpaid break leaves exactly '8 hours'.
 */
const day = shift('2024-02-29T08:00', '2024-02-29T16:30');

// The clock time is kept and only the date moves. With the default end at 02:00, a picked 00:15
// falls before the start at 08:00 and goes to 1 March. The last row passes its own end on the same
// day, so 07:45 has no next day to go to and stays before the start.
test.each([
  ['inside the shift', '2024-02-29T12:00', '2024-02-29T12:00'],
  ['picked on a later day', '2024-03-07T23:45', '2024-02-29T23:45'],
  ['after midnight', '2024-03-07T00:15', '2024-03-01T00:15'],
  ['not picked yet', '', ''],
  ['before a shift of one day', '2024-02-29T07:45', '2024-02-29T07:45', '2024-02-29T16:00'],
])('a break time %s', (_, picked, placed, end = '2024-03-01T02:00') => {
  expect(placeInShift(picked, { start: '2024-02-29T08:00', end })).toBe(placed);
});

// The first break lands on 23:45 and 00:15 of the next day, which is 1800 seconds. The second
// measures minus 15 minutes, which is cut off at 0.
test('a break over midnight has its length, one that ends before it starts has none', () => {
  const night = { start: '2024-02-29T20:00', end: '2024-03-01T04:00' };
  expect(getBreakSeconds(pause('2024-03-07T23:45', '2024-03-07T00:15'), night)).toBe(1800);
  expect(getBreakSeconds(pause('2024-03-01T00:30', '2024-03-01T00:15'), night)).toBe(0);
});

// Breaks are measured by what the clock shows, not by elapsed time: on the night the clocks go
// back, 02:45 comes twice and the same break could last 90 minutes.
test.each([
  ['skip an hour', '2026-10-04', '02:30', '03:00'],
  ['go back', '2027-04-04', '02:45', '03:15'],
])('a break of half an hour stays one in the night in which the clocks %s', (_, day, start, end) => {
  const night = { start: `${day}T00:00`, end: `${day}T08:00` };
  expect(getBreakMinutes(pause(`${day}T${start}`, `${day}T${end}`), night)).toBe('30');
});

// A kept length wins over the times and is rounded down: 1199 / 60 is 19.98, so '19' and not '30'.
// A missing end is looked at first and gives null even beside a kept length.
test.each<[string, TimesheetBreak, string | null]>([
  ['by its times', pause('2024-02-29T12:00', '2024-02-29T12:30'), '30'],
  [
    'as the service keeps it',
    pause('2024-02-29T12:00', '2024-02-29T12:30', { AdjustedDurationSeconds: 1199 }),
    '19',
  ],
  ['without an end', pause('2024-02-29T12:00', '', { AdjustedDurationSeconds: 1199 }), null],
  ['that ends before it starts', pause('2024-02-29T12:00', '2024-02-29T11:00'), null],
])('the length of a break %s', (_, entry, minutes) => {
  expect(getBreakMinutes(entry, { start: '2024-02-29T08:00', end: '2024-02-29T16:30' })).toBe(minutes);
});

// Thirty seconds round down to '0' minutes but still count as clocked. Without seconds, equal
// start and end times leave nothing to show.
test('a break that was clocked for less than a minute shows, one that never was does not', () => {
  const clocked = { DTABreakStart: '2024-02-29T12:00', DTABreakEnd: '2024-02-29T12:00' };
  expect(getClockedBreak(pause('', '', { ...clocked, ActualDurationSeconds: 30 }))?.minutes).toBe('0');
  expect(getClockedBreak(pause('', '', clocked))).toBeNull();
});

// Whole hours have no decimal, others are rounded to tenths: 8.25 hours are 82.5 tenths, so 83 and
// '8.3'. The singular is for exactly one hour, hence '1.0 hours' for 58 minutes. For breaks, an
// adjusted length comes before the clocked one, but an adjusted 0 falls back to the edited times:
// there 30 minutes count, not the clocked 60 seconds.
test.each<[string, ReturnType<typeof shift>, TimesheetBreak[], string]>([
  ['one hour', shift('2024-02-29T08:00', '2024-02-29T09:00'), [], '1 hour'],
  ['nearly one', shift('2024-02-29T08:00', '2024-02-29T08:58'), [], '1.0 hours'],
  ['a quarter more', shift('2024-02-29T08:00', '2024-02-29T16:15'), [], '8.3 hours'],
  [
    '7.35, of which a computer has a little less',
    shift('2024-02-29T08:00', '2024-02-29T15:21'),
    [],
    '7.4 hours',
  ],
  ['nothing', shift('2024-02-29T08:00', '2024-02-29T08:00'), [], ''],
  ['no time of the end yet', { ...day, endTime: '' }, [], ''],
  [
    'through the night in which the clocks go back',
    shift('2024-04-06T22:00', '2024-04-07T06:00'),
    [],
    '9 hours',
  ],
  ['an unpaid break', day, [pause('2024-02-29T12:00', '2024-02-29T12:30')], '8 hours'],
  ['a paid break', day, [pause('2024-02-29T12:00', '2024-02-29T12:30', { IsPaid: true })], '8.5 hours'],
  [
    'a kept length over the times',
    day,
    [
      pause('2024-02-29T12:00', '2024-02-29T14:00', {
        AdjustedDurationSeconds: 1800,
        ActualDurationSeconds: 60,
      }),
    ],
    '8 hours',
  ],
  [
    'a break whose times had no length before those of the shift were changed',
    day,
    [
      pause('2024-02-29T12:00', '2024-02-29T12:30', {
        AdjustedDurationSeconds: 0,
        ActualDurationSeconds: 60,
      }),
    ],
    '8 hours',
  ],
  [
    'a clocked length',
    day,
    [pause('', '', { AdjustedDurationSeconds: null, ActualDurationSeconds: 1800 })],
    '8 hours',
  ],
  [
    'a half-filled break beside a whole one',
    day,
    [pause('2024-02-29T12:00', ''), pause('2024-02-29T13:00', '2024-02-29T13:30')],
    '8 hours',
  ],
  [
    'breaks that were picked on another day',
    shift('2024-02-29T20:00', '2024-03-01T04:30'),
    [pause('2024-03-07T23:45', '2024-03-07T00:15')],
    '8 hours',
  ],
])('the net length with %s', (_, times, breaks, expected) => {
  expect(getNetHours({ ...times, breaks })).toBe(expected);
});

// A missing end reads as still working only when there is a start; without a start the text is
// empty.
test('the actual time, also of a shift that still runs', () => {
  const actualStartTime = '2024-02-29T06:05';
  expect(getActualTime({ actualStartTime, actualEndTime: '2024-02-29T14:00' })).toBe('6:05 - 14:00');
  expect(getActualTime({ actualStartTime, actualEndTime: null })).toBe('6:05 - (still working)');
  expect(getActualTime({ actualStartTime: null, actualEndTime: null })).toBe('');
});
