/*
 * Plays the phone's part to check when a position is asked for anew and when the last one is only
 * refreshed. The steps share the position held by the module, so each depends on those before it.
 */
import { location } from '@/platform/location';
import type { Position } from '@/platform/location.types';
import { permissions } from '@/platform/permissions';

import { getCurrentPosition } from './geolocation';
import { makeTestStore } from './testStore.testing';

const at = (latitude: number): Position => ({
  coords: { latitude, longitude: 151, accuracy: 5 },
  timestamp: 0,
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('on iOS a recent position is brought up to date, and an old one is never passed off as the present', async () => {
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  const fix = jest.spyOn(location, 'getCurrentPosition');
  const stop = jest.fn();
  let report = (_position: Position) => {};
  let fail = (_error: Error) => {};
  jest.spyOn(location, 'watchPosition').mockImplementation((_options, onPosition, onError) => {
    report = onPosition;
    fail = onError;
    return stop;
  });
  const { dispatch } = makeTestStore();
  // Advancing by 0 lets the permission check settle, so that the watch has begun before
  // `meanwhile` reports to it.
  const ask = async (meanwhile = async () => {}) => {
    const position = dispatch(getCurrentPosition());
    await jest.advanceTimersByTimeAsync(0);
    await meanwhile();
    return (await position)?.coords.latitude ?? null;
  };

  // A failed fix holds nothing, so the next request asks for a full fix again.
  fix.mockRejectedValueOnce(new Error('No position came in time'));
  expect(await ask()).toBeNull();
  fix.mockResolvedValueOnce(at(1));
  expect(await ask()).toBe(1);

  // An unchanged position settles nothing; the timer then answers with the last one after a
  // second.
  const waitASecond = async () => {
    report(at(1));
    await jest.advanceTimersByTimeAsync(1000);
  };
  expect(await ask(waitASecond)).toBe(1);
  expect(await ask(async () => report(at(2)))).toBe(2);
  // Counts as a move, because 2 was held by the step before.
  expect(await ask(async () => report(at(1)))).toBe(1);
  expect(await ask(async () => fail(new Error('refused')))).toBeNull();
  expect(stop).toHaveBeenCalledTimes(4);
  expect(fix).toHaveBeenCalledTimes(2);

  // The fake clock moves `Date.now` too: six minutes exceed the limit of five, so a full fix is
  // taken.
  await jest.advanceTimersByTimeAsync(6 * 60_000);
  fix.mockResolvedValueOnce(at(3));
  expect(await ask()).toBe(3);
});
