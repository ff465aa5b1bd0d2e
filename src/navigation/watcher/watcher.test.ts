/*
 * Drives the real store through sequences of app states and checks whether the lock page ends up
 * among the navigator's titles. Every case starts from a fresh launch with the lock feature and a
 * pincode switched on, so the sequence alone decides the outcome.
 */
import { store } from '@/core/store';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { freshLaunch, titles } from '../appShell.testing';
import { handleAppStateChange } from './AppStateWatcher';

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
  // In the last case 'active', 'inactive', 'active' never passes through 'background', so no lock
  // is expected.
  states.forEach((state) => dispatch(handleAppStateChange(state)));
  expect(titles().includes('LockScreen')).toBe(isLocked);
  expect(getState().appSettingsReducer.appState).toBe('active');
});
