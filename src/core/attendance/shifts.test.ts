/*
 * Checks when a shift counts as late and that list rows get distinct, stable keys. Each case lays
 * its clocked times over one planned shift from 09:00 to 17:00.
 */
import { AttendanceResponseStatus as status } from '@/core/codes';
import type { AttendanceShift } from '@/core/state/attendance';

import { getRowKeys, isShiftLate } from './shifts';

const times = { DTRStart: '2024-03-04T09:00', DTREnd: '2024-03-04T17:00' };

// Whole minutes count: 30 seconds give 0 and are in time, 09:01 gives 1 and is late. Once
// finished, only the end is compared, so 17:20 is late whatever the start.
test.each([
  ['working, half a minute after the start', status.working, { DTStart: '2024-03-04T09:00:30' }, false],
  ['working, a minute after it', status.working, { DTStart: '2024-03-04T09:01' }, true],
  ['working without a clocked start', status.working, {}, false],
  [
    'finished late, started in time',
    status.finished,
    { DTStart: '2024-03-04T09:00', DTEnd: '2024-03-04T17:20' },
    true,
  ],
  [
    'finished in time, started late',
    status.finished,
    { DTStart: '2024-03-04T10:00', DTEnd: '2024-03-04T17:00' },
    false,
  ],
  ['on a break, started late', status.onBreak, { DTStart: '2024-03-04T10:00' }, false],
])('%s', (_, Status, actual, isLate) => {
  expect(isShiftLate({ Status, ...times, ...actual } as AttendanceShift)).toBe(isLate);
});

test('every row has a key of its own, also those that were only checked in', () => {
  const rows = [
    { RosterItemGuidKey: 'a' },
    { TimesheetGuidKey: 'a' },
    { CheckInGuidKey: 'a' },
    { CheckInGuidKey: 'b' },
    {},
    {},
  ] as AttendanceShift[];
  // The same a in different places gives a//, /a/ and //a, and the two empty rows give // and
  // ///2.
  expect(new Set(getRowKeys(rows)).size).toBe(rows.length);
  // A row that stays keeps its picture when others come and go.
  expect(getRowKeys(rows.slice(3))[0]).toBe(getRowKeys(rows)[3]);
});
