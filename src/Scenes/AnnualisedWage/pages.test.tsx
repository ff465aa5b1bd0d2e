/*
 * Runs the confirmation page against the real store and navigator with scripted answers from the
 * service. The tests follow the stack of routes and the analytics calls through a failed load, a
 * visit to the breakdown, a failed confirmation and one that succeeds.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { eventEmitter } from '@/core/emitter';
import { store } from '@/core/store';
import { answers, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { AnnualWageConfirmHours } from './AnnualWageConfirmHours';

const Period = { StartDate: '2024-02-26T00:00', EndDate: '2024-03-10T00:00' };
const hours = { Period, WorkHrs: 37.5, LeaveHrs: 0 };
const summary = { ...hours, CompanyName: 'Pier', Breakdowns: [{ ...hours, Timesheets: null }] };

/**
 * Builds the stack that a message would leave behind. Only the confirmation page is rendered; the
 * other routes exist just in the navigator.
 */
function open(confirmationGuidKey: string) {
  navigator.resetTo({ ..._navPages.MessagesPage });
  navigator.push({ ..._navPages.NotificationDetails });
  navigator.push({ ..._navPages.AnnualWageConfirmHours, data: { confirmationGuidKey } });
  render(
    <Provider store={store}>
      <AnnualWageConfirmHours testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );
}

const press = (id: string) => act(async () => void fireEvent.press(screen.getByTestId(id)));

beforeEach(freshLaunch);

test('a link that leads to no hours closes its own page only, and reaches the service as it is', async () => {
  let asked = false;
  // The answer is registered under the encoded key, so it is found only if '&' and '=' were
  // escaped.
  answers['?confirmationGuidKey=a%26b%3D1'] = () => {
    asked = true;
    return new Error('unknown');
  };
  open('a&b=1');
  // Covers the page before its answer arrives. Popping the top route would then close LockScreen
  // and leave the failed page open.
  navigator.push({ ..._navPages.LockScreen });
  await act(async () => {});
  expect(asked).toBe(true);
  expect(titles()).toEqual(['MessagesPage', 'NotificationDetails', 'LockScreen']);
});

test('hours count as unconfirmed when the page is left, not on the way back from the breakdown', async () => {
  const track = jest.spyOn(AnalyticsService, 'track').mockResolvedValue();
  // The properties are the third argument of track.
  const logged = () => track.mock.calls.map(([, , properties]) => properties?.hoursConfirmed);
  answers['?confirmationGuidKey=k'] = () => summary;
  answers['/AnnualWage/Confirm'] = () => new Error('down');
  open('k');
  await screen.findByText(/Pier/);
  await press('breakdown');
  expect(top()).toMatchObject({ title: 'AnnualWageFullBreakdown', data: { workHours: 37.5 } });
  // Sent while the breakdown is on top, so the listener of the page below must stay silent.
  eventEmitter.emit('did-press-navigation-back');
  navigator.pop();
  expect(logged()).toEqual([]);

  const confirm = () =>
    act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Confirm hours' })));
  await confirm();
  expect(top().title).toBe('AnnualWageConfirmHours');
  eventEmitter.emit('did-press-navigation-back');
  // The failed confirmation logged true on the press, and leaving afterwards logged false.
  expect(logged()).toEqual([true, false]);

  answers['/AnnualWage/Confirm'] = () => ({ Success: true });
  await confirm();
  expect(titles()).toEqual(['MessagesPage']);
});
