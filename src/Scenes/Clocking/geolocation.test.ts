/*
 * Runs `getCoordinates` through a table of company settings, permissions and positions, with the
 * platform calls replaced by mocks. Each row ends in coordinates, null or a rejection with a text
 * to show. The store is a real test store, so the settings take their usual way through the state.
 */
import { Platform } from 'react-native';

import { makeTestStore } from '@/core/testStore.testing';
import { location } from '@/platform/location';
import { permissions } from '@/platform/permissions';

import { getCoordinates } from './geolocation';

const coords = { latitude: -33.8, longitude: 151.2, accuracy: 10 };
const here = { coords, timestamp: 0 };
const must = 'To continue you must enable location services for this app';
const rough = /allow the precise location/;

// There every question asks for a fresh position.
beforeEach(() => void jest.replaceProperty(Platform, 'OS', 'android'));

// `as const` keeps the permissions as literal types, which the mocks need.
test.each([
  // canUse, shouldUse, permission, position, outcome
  ['off, whatever else is set', false, true, 'granted', here, null],
  ['optional, allowed', true, false, 'granted', here, coords],
  ['optional, refused', true, false, 'blocked', here, null],
  ['optional, not found', true, false, 'granted', null, null],
  ['optional, made up', true, false, 'granted', { ...here, mocked: true }, /not permitted/],
  ['compulsory, allowed', true, true, 'granted', here, coords],
  ['compulsory, refused', true, true, 'blocked', here, must],
  ['compulsory, only roughly', true, true, 'limited', here, rough],
  ['compulsory, not found', true, true, 'granted', null, must],
] as const)('location %s', async (_, canUseGeolocation, shouldUseGeolocation, permission, fix, outcome) => {
  // Cleared for each row, or calls from an earlier row could satisfy the count at the end.
  const check = jest.spyOn(permissions, 'check').mockClear().mockResolvedValue(permission);
  jest.spyOn(permissions, 'request').mockResolvedValue(permission);
  // The rejection is created only when a position is asked for, so a row that never asks leaves no
  // unhandled one.
  jest
    .spyOn(location, 'getCurrentPosition')
    .mockImplementation(async () => fix ?? Promise.reject(new Error('No position came in time')));
  const { dispatch } = makeTestStore({
    accessLevelPermissionsReducer: { canUseGeolocation, shouldUseGeolocation },
  });
  const answer = dispatch(getCoordinates());
  // A text or pattern stands for a rejection; coordinates and null are results.
  if (typeof outcome === 'string' || outcome instanceof RegExp) {
    await expect(answer).rejects.toThrow(outcome);
  } else {
    await expect(answer).resolves.toEqual(outcome);
  }
  // Checks both directions: with location switched off, the permission isn't even looked at.
  expect(check.mock.calls.length > 0).toBe(canUseGeolocation);
});
