/*
 * Plays one visit to the pay question from a first answer that fails to a second that arrives,
 * then closes the page. It runs against the real store and navigator, with the server's answers
 * faked per path.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/core/store';
import { answers, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { FlexiblePayScreen } from './FlexiblePayScreen';

beforeEach(freshLaunch);

/**
 * Pressing inside an async act lets the request and the redraw it leads to settle before the next
 * expectation reads the screen.
 */
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));

test('only an answer that has arrived is thanked for, and a failure holds nobody on the page', async () => {
  navigator.resetTo({ ..._navPages.Timesheets });
  navigator.push({ ..._navPages.FlexiblePayScreen });
  render(
    <Provider store={store}>
      <FlexiblePayScreen testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );
  const sent = jest.fn();
  // The reply is a failure, so this press covers both the body that is sent and the way the page
  // recovers.
  answers['/user/saveuserchoice'] = (body) => {
    sent(body);
    return { success: false };
  };
  await press('Not for me');
  expect(sent).toHaveBeenCalledWith({ type: 'wagestreamInterest', payload: { choice: 'No' } });
  expect(store.getState().flexPayReducer.hasSubmittedFeedback).toBe(false);
  expect(store.getState().alertReducer.alertText).toMatch(/error/);
  expect(screen.getByRole('button', { name: 'Close' })).toBeTruthy();

  // The same path now answers without a failure, and the second press shows that the question
  // could still be answered.
  answers['/user/saveuserchoice'] = () => ({});
  await press('I am interested');
  expect(screen.getByText(/Thank/)).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Not for me' })).toBeNull();
  await press('Close');
  expect(titles()).toEqual(['Timesheets']);
});
