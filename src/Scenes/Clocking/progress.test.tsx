/*
 * Checks the arithmetic of running times directly, then two components that draw them. Moments are
 * in milliseconds and durations in seconds.
 */
import { act, render, screen } from '@testing-library/react-native';

import { initialClocking } from '@/core/state/clocking';

import { RunningDuration } from './components/DurationText';
import { NextShiftInfo } from './components/NextShiftInfo';
import { fillAt, formatDuration, secondsAt } from './progress';

// 3909 is 3600 + 5 × 60 + 9. Fractions are dropped, and a negative duration reads as zero.
test.each([
  [0, '0:00:00'],
  [3909, '1:05:09'],
  [45000.9, '12:30:00'],
  [-309, '0:00:00'],
])('%d seconds read %s', (duration, text) => expect(formatDuration(duration)).toBe(text));

test('a count goes on from the moment of the answer, and fills only what was planned', () => {
  const running = { seconds: 60, planned: 240, runningSince: 1_000_000 };
  // 60 seconds stood at the start and 60.9 have passed, which makes 120 whole seconds.
  expect(secondsAt(running, 1_060_900)).toBe(120);
  expect(fillAt(running, 1_060_000)).toBe(0.5);
  expect(secondsAt({ ...running, runningSince: null }, 9_000_000)).toBe(60);
  // A phone whose clock was put back.
  expect(secondsAt(running, 0)).toBe(60);
  // Nothing planned gives an empty ring and no division by zero.
  expect(fillAt({ ...running, planned: 0 }, 1_060_000)).toBe(0);
});

test.each([null, '0001-01-01T00:00:00'])('without a shift there is no countdown: %s', (RosterStart) => {
  render(<NextShiftInfo roster={{ ...initialClocking().Roster, RosterStart }} />);
  expect(screen.getByText('You have not been rostered to work at this time')).toBeTruthy();
});

test('after an hour of sleep the first drawing shows the right time', () => {
  jest.useFakeTimers({ now: 5_000_000 });
  render(<RunningDuration progress={{ seconds: 10, planned: 0, runningSince: 5_000_000 }} />);
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.getByText('0:00:12')).toBeTruthy();
  // Moves the clock without firing timers, as sleep does. One more tick makes 10 + 3601 seconds;
  // counting ticks would give 0:00:13.
  jest.setSystemTime(5_000_000 + 3_600_000);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('1:00:11')).toBeTruthy();
  jest.useRealTimers();
});
