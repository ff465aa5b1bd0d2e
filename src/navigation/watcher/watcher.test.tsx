/*
 * Checks two things that happen when the app returns to the front: whether it locks, and whether
 * it restarts after the time zone has changed. States are dispatched straight into the shared
 * store, and the navigator's titles show the result. The restart is mocked, so the tests can see
 * when it is asked for and what follows if the phone doesn't carry it out.
 */
import { render } from '@testing-library/react-native';
import { AppState, Platform } from 'react-native';
import { Provider } from 'react-redux';
import type { Action } from 'redux';

import { clearErrorText, setErrorSettings } from '@/core/alert';
import { hideGlobalLoader, showGlobalLoader } from '@/core/appActions';
import { store } from '@/core/store';
import { timeZone } from '@/platform/timeZone';
import { setClockOutTab } from '../actions';
import { freshLaunch, titles } from '../appShell.testing';
import { navigator } from '../navigator';
import { _navPages, type Route } from '../pages';
import { AppStateWatcher, handleAppStateChange } from './AppStateWatcher';

const { dispatch, getState } = store;

beforeEach(async () => {
  await freshLaunch();
  dispatch({ type: 'USER.SET_FEATURES', payload: ['lockScreen'] });
  dispatch({ type: 'UPDATE_SECURITY_SETTINGS', payload: { isPincodeEnabled: true } });
  // With null as the stored state, the first 'active' of a test counts as a start and not as a
  // return.
  dispatch({ type: 'SET_APP_STATE', appState: null });
  navigator.resetTo({ ..._navPages.SettingsPage });
});

test.each([
  ['the start', ['active'], false],
  ['a return from the background', ['active', 'background', 'active'], true],
  ['a return by way of "inactive"', ['active', 'inactive', 'background', 'inactive', 'active'], true],
  ['a glance at a system overlay', ['active', 'inactive', 'active'], false],
])('%s: %p, locked %p', (_name, states, isLocked) => {
  states.forEach((state) => dispatch(handleAppStateChange(state)));
  expect(titles().includes('LockScreen')).toBe(isLocked);
  expect(getState().appSettingsReducer.appState).toBe('active');
});

test.each([
  ['for a dialog of the system', 5_000, false],
  ['over a question that took the phone a while, pocketed,', 3_600_000, true],
])('on Android a return %s after %d ms: locked %p', (_name, ms, isLocked) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  // The clock is a variable, so the absence lasts exactly `ms` without any waiting: 5,000 later
  // the app is still open, 3,600,000 later it is locked.
  let now = 1e12;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  dispatch(handleAppStateChange('active'));
  // Both cases set this before the app goes to the background, so only the length of the absence
  // tells them apart.
  dispatch({ type: 'SET_ACTIVITY_STATUS', payload: true });
  dispatch(handleAppStateChange('background'));
  now += ms;
  dispatch(handleAppStateChange('active'));
  expect(titles().includes('LockScreen')).toBe(isLocked);
});

describe('in another time zone', () => {
  let restart: jest.SpyInstance;
  const comeBack = () =>
    ['active', 'background', 'active'].forEach((state) => dispatch(handleAppStateChange(state)));

  beforeEach(() => {
    jest.useFakeTimers();
    // Made anew for each test, since the mocked restart below turns it off.
    let hasChanged = true;
    jest.spyOn(timeZone, 'hasChanged').mockImplementation(() => hasChanged);
    restart = jest.spyOn(timeZone, 'restart').mockClear();
    // The mocked restart leaves the app running, and from then on `hasChanged` answers false.
    restart.mockImplementation(async () => void (hasChanged = false));
  });
  afterEach(() => jest.useRealTimers());

  test('the app begins anew before it locks, and goes on when the phone does not do it', () => {
    AppState.currentState = 'active';
    navigator.resetTo({ ..._navPages.ClockingPage });
    comeBack();
    // Straight after the return the restart has been requested once and the lock page is still
    // held back.
    expect([restart.mock.calls.length, titles()]).toEqual([1, ['ClockingPage']]);
    // Fake timers let the wait run out at once. The lock page then appears, and the count stays at
    // 1: no second restart is tried.
    jest.runAllTimers();
    expect([restart.mock.calls.length, titles()]).toEqual([1, ['ClockingPage', 'LockScreen']]);
  });

  const { CalendarPage, ClockingPage, LoginPage, OffersPage, ShiftTransferEditor, Timesheets } = _navPages;
  const setPressed = (payload: string | null) => ({ type: 'CLOCKING.SET_PRESSED', payload });

  test.each<[string, Route[], begin: Action | null, end: Action | null]>([
    ['a form', [ClockingPage, ShiftTransferEditor], null, null],
    ['a sign-in', [LoginPage], null, null],
    ['the page of a pressed notification', [{ ...CalendarPage, pageProps: {} }], null, null],
    ['the comment to a shift', [ClockingPage], setClockOutTab(true), setClockOutTab(false)],
    ['a press', [ClockingPage], setPressed('startWork'), setPressed(null)],
    ['an alert', [ClockingPage], setErrorSettings('Please press again.'), clearErrorText()],
    ['what the loader stands for', [OffersPage], showGlobalLoader(), hideGlobalLoader()],
  ])('%s is not lost: the app begins anew on the next main page', (_name, pages, begin, end) => {
    // Without a pincode no lock page joins the stacks under test.
    dispatch({ type: 'UPDATE_SECURITY_SETTINGS', payload: { isPincodeEnabled: false } });
    navigator.immediatelyResetRouteStack(pages);
    if (begin) dispatch(begin);
    render(
      <Provider store={store}>
        <AppStateWatcher />
      </Provider>,
    );
    comeBack();
    expect(restart).not.toHaveBeenCalled();
    // The first three cases have neither action: there the page itself holds the restart back. In
    // the others something in the store does, and it has to end before the navigation below can
    // let the restart through.
    if (end) dispatch(end);
    navigator.resetTo(Timesheets);
    expect(restart).toHaveBeenCalledTimes(1);
  });
});
