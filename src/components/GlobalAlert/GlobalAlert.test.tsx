/*
 * Runs the alert against a real test store, to show that what is on screen outlives the text in
 * the store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { clearErrorText, setErrorSettings } from '@/core/alert';
import { makeTestStore } from '@/core/testStore.testing';

import { GlobalAlert } from '.';

test('stays until it is closed, and opens again for the same text', () => {
  const store = makeTestStore();
  render(
    <Provider store={store as never}>
      <GlobalAlert />
    </Provider>,
  );
  expect(screen.queryByRole('button')).toBeNull();

  act(() => void store.dispatch(setErrorSettings('No answer')));
  act(() => void store.dispatch(setErrorSettings('Still no answer')));
  // Empties the store as another part of the app might; the newest text must remain, and the first
  // was replaced by the second.
  act(() => void store.dispatch(clearErrorText()));
  expect(screen.queryByText('No answer')).toBeNull();
  expect(screen.getByText('Still no answer')).toBeTruthy();

  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(screen.queryByText('Still no answer')).toBeNull();

  // The same words arrive in a new state object, which is what the component compares, so they
  // open it again.
  act(() => void store.dispatch(setErrorSettings('Still no answer')));
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(store.getState().alertReducer.alertText).toBe('');
});
