/*
 * Checks that a failed start says what stands in its way and is tried again by a press, a restored
 * connection or the passing of time. The start-up thunks are mocked, while the store is the real
 * one, shared by the tests.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { setInternetStatus } from '@/core/appActions';
import { store } from '@/core/store';

import { AfterSplash, Retry } from './AfterSplash';

/**
 * This is the thunk itself, which findWay returns, so its calls count the tries that were really
 * dispatched.
 */
const mockFindWay = jest.fn(async () => undefined);
jest.mock('./initApp', () => ({
  findWay: () => mockFindWay,
  initApp: () => async () => ({ text: 'Please check your internet connection.' }),
}));

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  store.dispatch(setInternetStatus(true));
});
afterEach(() => jest.useRealTimers());

test('a page that the phone builds anew says again what stands in the way', async () => {
  const app = (
    <Provider store={store}>
      <AfterSplash />
    </Provider>
  );
  // The first page goes before its try resolves. The second finds the same try in the module's
  // variable and must still show its outcome.
  render(app).unmount();
  render(app);
  await act(async () => undefined);
  screen.getByText('Please check your internet connection.');
});

test.each<[string, () => unknown]>([
  ['a press', () => fireEvent.press(screen.getByRole('button', { name: 'Try again' }))],
  ['the line that is back', () => store.dispatch(setInternetStatus(true))],
  ['some time', () => jest.advanceTimersByTime(15_000)],
])('a start that failed goes on after %s', async (_name, happen) => {
  const onOutcome = jest.fn();
  render(
    <Provider store={store}>
      <Retry obstacle={{ text: 'Please check your internet connection.' }} onOutcome={onOutcome} />
    </Provider>,
  );
  screen.getByText('Please check your internet connection.');
  // Goes offline first, since setting the status to true again would change nothing.
  act(() => void store.dispatch(setInternetStatus(false)));
  expect(mockFindWay).not.toHaveBeenCalled();
  // The async act also lets the try's promise settle, so onOutcome has been called by the checks
  // below.
  await act(async () => void happen());
  expect(mockFindWay).toHaveBeenCalledTimes(1);
  expect(onOutcome).toHaveBeenCalledWith(undefined);
});
