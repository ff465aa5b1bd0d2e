/*
 * Drives useToday with a fake clock and a real store, and reads from a mock which day it reports
 * as today and which as the one before. The store is shared by the tests, so the connection that
 * the first one restores stays on for the later ones.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { setInternetStatus } from '@/core/appActions';
import { comeBack } from '@/core/comeBack.testing';
import { store } from '@/core/store';
import '@/slices';

import { useToday } from './hooks';

const setOnline = (isOnline: boolean) => act(() => void store.dispatch(setInternetStatus(isOnline)));

function open() {
  // The clock must be set before the hook renders, which reads its first day and starts its minute
  // timer then.
  jest.useFakeTimers({ now: new Date('2026-05-20T21:00') });
  const lookAgain = jest.fn();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  renderHook(() => useToday(lookAgain), { wrapper });
  return lookAgain;
}
afterEach(() => jest.useRealTimers());

test('who comes back without a connection sees what is true as soon as there is one', async () => {
  const lookAgain = open();
  setOnline(false);
  jest.setSystemTime(new Date('2026-05-21T06:00'));
  await comeBack();
  expect(lookAgain).not.toHaveBeenCalled();
  setOnline(true);
  // The offline return left the remembered day alone, so the 20th is still the day before.
  expect(lookAgain.mock.calls).toEqual([['2026-05-21', '2026-05-20']]);
  await comeBack();
  expect(lookAgain).toHaveBeenLastCalledWith('2026-05-21', '2026-05-21');
});

// At 00:05 on the 21st the remembered 20th is yesterday and stays; on the 22nd it is two days old
// and gives way.
test('who comes back after midnight still sees the night shift of the evening before', async () => {
  const lookAgain = open();
  jest.setSystemTime(new Date('2026-05-21T00:05'));
  await comeBack();
  jest.setSystemTime(new Date('2026-05-22T00:05'));
  await comeBack();
  expect(lookAgain.mock.calls).toEqual([
    ['2026-05-20', '2026-05-20'],
    ['2026-05-22', '2026-05-20'],
  ]);
});

// Six hours from 21:00 end at 03:00, still night; the seventh reaches 04:00, when the day turns.
test('a page that stays open all night turns to the new day in the morning, once', () => {
  const lookAgain = open();
  const wait = (hours: number) => act(() => void jest.advanceTimersByTime(hours * 3_600_000));
  wait(6);
  expect(lookAgain).not.toHaveBeenCalled();
  wait(1);
  wait(2);
  expect(lookAgain.mock.calls).toEqual([['2026-05-21', '2026-05-20']]);
});
