/*
 * Checks when a reviewer's remark still marks its field: while the field's text equals the
 * reviewed value, or the Name of a reviewed item.
 */
import type { EmployeeDetails } from '@/core/state/authorization';

import { isAsReviewed } from './fieldStatus';

test.each([
  ['a text', 'Perth', 'Perth', true],
  ['a changed text', 'Perth', 'Hobart', false],
  ['nothing, still missing', null, '', true],
  ['a picked item', { GuidKey: 'm', Name: 'Mr' }, 'Mr', true],
  ['another picked item', { GuidKey: 'm', Name: 'Mr' }, 'Dr', false],
])('a remark on %s marks the field: %p, now %p: %p', (_case, reviewed, value, isMarked) => {
  const serverOnbFields = { Title: reviewed } as Partial<EmployeeDetails>;
  expect(isAsReviewed({ serverOnbFields }, 'Title', value, 'Please check')).toBe(isMarked);
  // Without a remark nothing is marked, whether the values agree or not.
  expect(isAsReviewed({ serverOnbFields }, 'Title', value, '')).toBe(false);
});
