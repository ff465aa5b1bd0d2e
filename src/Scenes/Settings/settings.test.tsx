/*
 * Drives the settings page and the push notifications page on the real store and navigator, with
 * the service's replies taken from the shared answers table. Each test starts from freshLaunch,
 * and open then renders one page by hand. The tests cover rows that follow the features, a switch
 * that moves ahead of its reply, and a retry after a failed load.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';

import { actionTypes } from '@/core/actionTypes';
import { store } from '@/core/store';
import { answers, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { setFeatures } from '@/session/actions/user';

import { PushNotificationsPage } from './PushNotificationsPage';
import { SettingsPage } from './SettingsPage';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

beforeEach(freshLaunch);

function open(name: 'SettingsPage' | 'PushNotificationsPage', Page: ComponentType<any>) {
  // Makes the page the only one on the stack, so top() below is its own route.
  navigator.resetTo({ ..._navPages[name] });
  render(
    <Provider store={store}>
      <Page testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );
}

test('offers what the company switched on, and the colours lead back to the agenda', () => {
  // Comes before the render, because the page takes its dispatch from the store while it is drawn.
  // The spy calls through, so the store still changes.
  const dispatched = jest.spyOn(store, 'dispatch');
  open('SettingsPage', SettingsPage);
  expect(screen.queryAllByRole('button')).toHaveLength(0);
  expect(screen.getByTestId('about-text')).toHaveTextContent('About');

  // The features arrive while the page is open, and the rows must appear without a new visit.
  act(() => void store.dispatch(setFeatures(['UIRefresh', 'lockScreen'])));
  fireEvent.press(screen.getByRole('button', { name: 'Theme' }));
  expect(dispatched).toHaveBeenCalledWith({ type: actionTypes.CALENDAR.SET_VIEW, value: false });
  expect(titles()).toEqual(['SettingsPage', 'Theme']);
});

test('a preference moves at once, is sent once, and turns back when the service refuses it', async () => {
  const option = { NotificationGuidKey: 'n1', NotificationName: 'Offers', Description: '', IsActive: true };
  const sent: unknown[] = [];
  // Becomes the promise's resolve once the request arrives, so the test can look at the switch
  // before the reply.
  let reply = (_body: object) => {};
  answers['/Notification?isESS=true'] = () => [option];
  answers['/Notification'] = (body) => {
    sent.push(body);
    return new Promise((resolve) => (reply = resolve));
  };
  open('PushNotificationsPage', PushNotificationsPage);
  expect(screen.getByTestId('loader')).toBeTruthy();
  await act(async () => {});
  expect(screen.queryByTestId('description')).toBeNull();

  const toggle = screen.getByRole('switch', { name: 'Offers' });
  await act(async () => void fireEvent.press(screen.getByText('Offers')));
  // The first request is still unanswered here, so this press must send nothing: one body is
  // expected, not two.
  await act(async () => void fireEvent.press(screen.getByText('Offers')));
  expect(toggle.props.value).toBe(false);
  expect(sent).toEqual([expect.objectContaining({ NotificationGuidKey: 'n1', IsActive: false })]);

  await act(async () => reply({ Success: false }));
  expect(toggle.props.value).toBe(true);
});

test('preferences that could not be had can be asked for again', async () => {
  answers['/Notification?isESS=true'] = () => new Error('cut');
  open('PushNotificationsPage', PushNotificationsPage);
  await act(async () => {});
  // The same path now gives a list, so the retry succeeds where the first load failed.
  answers['/Notification?isESS=true'] = () => [
    { NotificationGuidKey: 'n1', NotificationName: 'Offers', Description: '', IsActive: true },
  ];
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(screen.getByRole('switch', { name: 'Offers' })).toBeTruthy();
});
