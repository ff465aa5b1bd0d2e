/*
 * Checks how a picked time becomes the end of a shift, and what is sent back when that end is
 * added to a stored timesheet.
 */
import type { TimesheetRecord } from '@/core/timesheets/types';

import { getEnd, getTimesheetData } from './endTime';

// Each picked value lies on another day than the expected end, which proves that only its time of
// day is used. An end equal to the start moves on a day, so 09:00 to 09:00 lasts until the 5th.
test.each([
  ['a day shift ends on its own day', '2024-03-04T09:00', '2024-03-08T17:30', '2024-03-04T17:30'],
  ['a night shift on the next', '2024-03-04T22:00', '2024-03-08T06:00', '2024-03-05T06:00'],
  ['the same time is a day later', '2024-03-04T09:00', '2024-03-08T09:00', '2024-03-05T09:00'],
  ['seconds of the start don’t count', '2024-03-04T09:00:40', '2024-03-08T09:01', '2024-03-04T09:01'],
  ['also when the clocks change', '2024-04-06T22:00', '2024-04-08T02:30', '2024-04-07T02:30'],
])('%s', (_, start, picked, end) => expect(getEnd(start, picked)).toBe(end));

test('the timesheet is sent back with its end; what it already says stays with the service', () => {
  const record = {
    Employee: { GuidKey: 'ann', Name: 'Ann' },
    DTAStart: '2024-03-04T09:00',
    DTAEnd: null,
    Details: { Location: { GuidKey: 'pier', Name: 'Pier' }, Area: null, Comments: 'By Ann' },
    Breaks: [{}],
    IsLocked: false,
    IsPaid: true,
    IsAuthorised: false,
  } as unknown as TimesheetRecord;
  const sent = {
    EmployeeGuidKey: 'ann',
    DTAStart: '2024-03-04T09:00',
    DTAEnd: '2024-03-04T17:00',
    Details: { LocationGuidKey: 'pier' },
    IsLocked: false,
    IsPaid: true,
    IsAuthorised: false,
  };
  // An empty comment is left out together with the stored "By Ann", while a single space is sent
  // as it is: nothing is trimmed.
  expect(getTimesheetData(record, '2024-03-08T17:00', '')).toEqual(sent);
  expect(getTimesheetData(record, '2024-03-08T17:00', ' ').Details).toEqual({
    LocationGuidKey: 'pier',
    Comments: ' ',
  });
});
