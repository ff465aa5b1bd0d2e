/*
 * Checks which tab opens for a given set of allowed tabs and a given wish. The rows run through
 * one state each, in which both features are supported, so that the two rights alone decide.
 */
import { CalendarOptionsTab } from '@/core/codes';
import { freshInitialState } from '@/core/state';

import { resolveTab } from './tabs';

const { leave, availability } = CalendarOptionsTab;

// In the third row availability is asked for but only leave is allowed, so the search passes over
// the wish and ends at leave.
test.each([
  ['the first one that is allowed', [leave, availability], null, leave],
  ['the one that was asked for', [leave, availability], availability, availability],
  ['the other one when that is not allowed', [leave], availability, leave],
  ['the only one', [availability], null, availability],
  ['none', [], leave, null],
] as const)('shows %s', (_, allowed: readonly number[], asked, shown) => {
  const state = freshInitialState();
  Object.assign(state.userReducer, {
    addEditLeaveRequestSupported: true,
    addEditAvailabilitySupported: true,
  });
  Object.assign(state.accessLevelPermissionsReducer, {
    canMakeLeaveRequests: allowed.includes(leave),
    canMakeAvailabilityChanges: allowed.includes(availability),
  });
  expect(resolveTab(state, asked)).toBe(shown);
});
