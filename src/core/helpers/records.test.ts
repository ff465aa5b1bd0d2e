/*
 * Checks when two records count as the same, and how edits made side by side are merged on that
 * basis.
 */
import { applyChanges, isSame } from './records';

test.each<[unknown, unknown, boolean]>([
  [{ End: '17:00', Note: null, Name: '' }, { End: '17:00', Name: null }, true],
  [{ End: '17:00' }, { End: '19:00' }, false],
  [{ Breaks: [{ Mins: 30 }] }, { Breaks: [{ Mins: 30 }, { Mins: 10 }] }, false],
  [{ Mins: 0 }, {}, false],
  [[], {}, false],
])('%j and %j say the same: %s', (a, b, expected) => {
  expect(isSame(a, b)).toBe(expected);
  // Sameness must not depend on which record comes first.
  expect(isSame(b, a)).toBe(expected);
});

// Fields merge whole: Bank differs from the loaded one in its Number, so all of it comes from
// mine, BSB "1" included.
test('one’s own changes go into the record as it is now, and what others changed stays', () => {
  const loaded = { Mobile: '0400', Street: 'Old Rd', Bank: { BSB: '1', Number: '2' } };
  const mine = { ...loaded, Mobile: '0411', Bank: { BSB: '1', Number: '3' } };
  const theirs = { Mobile: '0499', Street: 'New Rd', Bank: { BSB: '9', Number: '2' }, Note: 'New' };
  expect(applyChanges(loaded, mine, theirs)).toEqual({ ...theirs, Mobile: '0411', Bank: mine.Bank });
});
