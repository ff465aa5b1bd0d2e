import { render } from '@testing-library/react-native';
import { AppState, Platform } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '@/core/store';
import { timeZone } from '@/platform/timeZone';
import { setClockOutTab } from '../actions';
import { freshLaunch, titles } from '../appShell.testing';
import { navigator } from '../navigator';
import { _navPages, type PageName } from '../pages';
import { AppStateWatcher, handleAppStateChange } from './AppStateWatcher';

const { dispatch, getState } = store;

beforeEach(async () => {
  await freshLaunch();
  dispatch({ type: 'USER.SET_FEATURES', payload: ['lockScreen'] });
  dispatch({ type: 'UPDATE_SECURITY_SETTINGS', payload: { isPincodeEnabled: true } });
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
  let now = 1e12;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  dispatch(handleAppStateChange('active'));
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
  const open = (...pages: PageName[]) =>
    navigator.immediatelyResetRouteStack(pages.map((name) => ({ ..._navPages[name] })));

  beforeEach(() => {
    jest.useFakeTimers();
    let hasChanged = true;
    jest.spyOn(timeZone, 'hasChanged').mockImplementation(() => hasChanged);
    restart = jest.spyOn(timeZone, 'restart').mockClear();
    restart.mockImplementation(async () => void (hasChanged = false));
  });
  afterEach(() => jest.useRealTimers());

  test('the app begins anew before it locks, and goes on when the phone does not do it', () => {
    AppState.currentState = 'active';
    open('ClockingPage');
    comeBack();
    expect([restart.mock.calls.length, titles()]).toEqual([1, ['ClockingPage']]);
    jest.runAllTimers();
    expect([restart.mock.calls.length, titles()]).toEqual([1, ['ClockingPage', 'LockScreen']]);
  });

  test.each<[string, PageName[], () => void]>([
    ['a form', ['ClockingPage', 'ShiftTransferEditor'], () => navigator.pop()],
    ['a sign-in', ['LoginPage'], () => navigator.resetTo({ ..._navPages.MessagesPage })],
    [
      'the comment to a shift',
      ['ClockingPage'],
      () => {
        dispatch(setClockOutTab(false));
        navigator.resetTo({ ..._navPages.Timesheets });
      },
    ],
    [
      'a press',
      ['ClockingPage'],
      () => {
        dispatch({ type: 'CLOCKING.SET_PRESSED', payload: null });
        navigator.resetTo({ ..._navPages.Timesheets });
      },
    ],
  ])('%s is not lost: the app begins anew on the next main page', (name, pages, end) => {
    dispatch({ type: 'UPDATE_SECURITY_SETTINGS', payload: { isPincodeEnabled: false } });
    open(...pages);
    dispatch(setClockOutTab(name === 'the comment to a shift'));
    dispatch({ type: 'CLOCKING.SET_PRESSED', payload: name === 'a press' ? 'startWork' : null });
    render(
      <Provider store={store}>
        <AppStateWatcher />
      </Provider>,
    );
    comeBack();
    expect(restart).not.toHaveBeenCalled();
    end();
    expect(restart).toHaveBeenCalledTimes(1);
  });
});
