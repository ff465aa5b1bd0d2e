/*
 * Drives the transfer page with the app's own store and navigator and with prepared answers, then
 * checks what was sent and which pages remain. Each test opens the page for somebody at work and
 * presses Next, which brings up the dialog, and then Transfer, which confirms it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { later, namesOf } from '@/core/answers.testing';
import { store } from '@/core/store';
import { answers, asked, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { permissions } from '@/platform/permissions';

import { status } from '../clocking.testing';

import { ShiftTransferEditor } from './ShiftTransferEditor';

const Department = { GuidKey: 'd', Name: 'Kitchen' };
const Role = { GuidKey: 'r', Name: 'Cook' };

const running = status('work');

/**
 * The order counts. The details must be in the store before render, because the form reads them
 * once and disables Next without a department and a role. Without a known status the page would
 * close itself at once.
 */
async function open(rights = {}) {
  await freshLaunch();
  store.dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: 'central' });
  store.dispatch({ type: 'SET_ACCESS_LEVEL_PERMISSIONS', payload: rights });
  store.dispatch({ type: 'CLOCKING.GET_STATUS.SUCCESS', payload: running, answeredAt: Date.now() });
  store.dispatch({ type: 'CLOCKING_SHIFT_TRANSFER.GET_DATA.SUCCESS', payload: { Department, Role } });
  navigator.resetTo({ ..._navPages.ClockingPage });
  navigator.push({ ..._navPages.ShiftTransferEditor });
  render(
    <Provider store={store}>
      <ShiftTransferEditor testID="page" route={top()} navigator={navigator} />
    </Provider>,
  );
  // Stops the transfer in the first test. The others open with canUseGeolocation false, and theirs
  // goes out all the same.
  jest.spyOn(permissions, 'check').mockResolvedValue('blocked');
}

/**
 * The async act lets the promises that a press sets off go on before the test looks at the result.
 */
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));

test('a transfer that may not go without a position sends nothing and keeps the page', async () => {
  await open();
  await press('Next');
  expect(screen.getByText(/Department: Kitchen Role: Cook/)).toBeTruthy();
  await press('Transfer');
  expect(asked).toEqual([]);
  expect(store.getState().alertReducer.alertText).toMatch(/enable location services/);
  expect(titles()).toEqual(['ClockingPage', 'ShiftTransferEditor']);
  expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled();
});

test('a transfer that ends after the page was left closes no other page', async () => {
  await open({ canUseGeolocation: false });
  const transfer = later<object>();
  answers['/Clocking/ShiftTransfer'] = transfer.answer;
  answers['/clocking/GetStatus'] = () => running;
  await press('Next');
  await press('Transfer');
  // The page goes while its transfer is still unanswered, and another takes its place on top.
  // Closing simply the top page after the answer would take CovidSurvey away; popPage with the
  // editor's own route doesn't.
  navigator.pop();
  screen.unmount();
  navigator.push({ ..._navPages.CovidSurvey });
  await act(async () => transfer.give({}));
  expect(namesOf(asked)).toEqual(['ShiftTransfer', 'GetStatus']);
  expect(store.getState().clockingReducer.Status).toBe(1);
  expect(titles()).toEqual(['ClockingPage', 'CovidSurvey']);
});

test('a transfer of which nobody can tell whether it was made is not offered again', async () => {
  await open({ canUseGeolocation: false });
  // With the status lost as well, nothing tells what became of the transfer. The failed status
  // clears answeredAt, and the editor's effect then closes the page.
  answers['/Clocking/ShiftTransfer'] = answers['/clocking/GetStatus'] = () => new Error('down');
  await press('Next');
  await press('Transfer');
  expect(titles()).toEqual(['ClockingPage']);
});
