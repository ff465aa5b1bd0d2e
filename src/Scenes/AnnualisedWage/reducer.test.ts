/*
 * Feeds summaries to the reducer and checks what the pages will show: totals cut to two decimals,
 * and timesheets grouped by day and put in order.
 */
import { annualisedWageReducer } from './reducer';
import type { AnnualWageTimesheet } from './types';

const Period = { StartDate: '2024-02-26T00:00', EndDate: '2024-03-10T00:00' };
const LDR = { Location: 'Pier', Department: 'Bar', Role: 'Barista' };

/**
 * Builds a timesheet within one day, with breaks given as pairs of times.
 */
const timesheet = (day: string, start: string, end: string, Breaks: [string, string][] = []) =>
  ({
    StartDate: `${day}T00:00`,
    Hours: { StartTime: `${day}T${start}`, EndTime: `${day}T${end}` },
    ShiftTypeName: 'Ordinary',
    ShiftTypeStatus: 1,
    LDR,
    Breaks: Breaks.map(([from, to]) => ({ StartTime: `${day}T${from}`, EndTime: `${day}T${to}` })),
  }) satisfies AnnualWageTimesheet;

/**
 * An undefined state makes the reducer start from its initial one, so no case depends on another.
 */
const load = (payload: object) =>
  annualisedWageReducer(undefined, { type: 'ANNUAL_WAGE.FETCH_SUMMARY.SUCCESS', payload });

// The first and last rows show that hours are cut and not rounded: 37.456 gives 37.45. The rows
// 0.29 and 0.57 would lose a hundredth if floating point error were not allowed for.
test.each([
  [7.999, 7.99],
  [7.5, 7.5],
  [0.29, 0.29],
  [0.57, 0.57],
  [37.456, 37.45],
])('%d hours show as %d', (WorkHrs, shown) => {
  expect(load({ Period, WorkHrs, LeaveHrs: 0, Breakdowns: null }).summary.workHours).toBe(shown);
});

test('timesheets stand under their days, in the order in which they were worked', () => {
  // Out of order on purpose. The two of 29 February start together, so only their ends can decide
  // between them.
  const Timesheets = [
    timesheet('2024-03-01', '09:00', '17:00', [['13:00', '13:30']]),
    timesheet('2024-02-29', '09:00', '12:00'),
    // A whole day of leave.
    { ...timesheet('2024-02-28', '', ''), Hours: null },
    timesheet('2024-02-29', '09:00', '10:00'),
  ];
  const { breakdowns } = load({
    Period,
    WorkHrs: 12,
    LeaveHrs: 0,
    Breakdowns: [{ Period, WorkHrs: 12, LeaveHrs: 0, Timesheets }],
  });
  const row = { type: 'Ordinary', status: 1, LDR: 'Pier, Bar, Barista', breaks: [] };
  expect(breakdowns).toEqual([
    {
      period: '26/02/2024 - 10/03/2024',
      workHours: 12,
      leaveHours: 0,
      timesheets: {
        '28 FEB': [{ ...row, period: '' }],
        '29 FEB': [
          { ...row, period: '9:00 - 10:00' },
          { ...row, period: '9:00 - 12:00' },
        ],
        '1 MAR': [{ ...row, period: '9:00 - 17:00', breaks: ['13:00 - 13:30'] }],
      },
    },
  ]);
  // toEqual ignores the order of keys, so the order of the days needs a check of its own.
  expect(Object.keys(breakdowns[0]!.timesheets)).toEqual(['28 FEB', '29 FEB', '1 MAR']);
});
