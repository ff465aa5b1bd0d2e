/*
 * Presses entries of the real menu and checks the outcome in the shared store and page stack, with
 * no navigation mocked. Before each test the stack, features, permissions and role are set anew,
 * then the menu is rendered inside a store and safe area provider. The companies are not reset
 * there, so a test that depends on them sets its own through live().
 */
import '@/slices';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { actionTypes } from '@/core/actionTypes';
import { provide } from '@/core/parts';
import { store } from '@/core/store';
import type { Instance } from '@/core/state/user';
import { l } from '@/localisation/l';
import { setUserInstances, setUserRole } from '@/session/actions/user';
import { getFullAccessPermissions } from '@/session/permissions';

import { titles } from '../appShell.testing';
import { navigator, onStackChange } from '../navigator';
import { _navPages } from '../pages';
import { SideMenu } from '.';

/**
 * The name doubles as both ids, so two companies in one test need different names.
 */
const company = (name: string, isDefault = true) =>
  ({ instanceId: name, userGuidKey: name, name, isDefault, endpointUrl: '' }) as Instance;
/**
 * The void keeps the dispatch result from act, which would treat a returned promise as
 * asynchronous work to be awaited.
 */
const live = (instances: Instance[]) => act(() => void store.dispatch(setUserInstances(instances)));

/**
 * With initial metrics the provider draws its children at once instead of waiting for a native
 * measurement.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, left: 0, right: 0, bottom: 34 },
};

beforeAll(() => provide({ l, _navPages }));
beforeEach(() => {
  navigator.resetTo({ ..._navPages.MessagesPage });
  act(() => {
    store.dispatch({
      type: actionTypes.USER.SET_FEATURES,
      payload: ['management', 'dashboards', 'noticeboard', 'payslips'],
    });
    store.dispatch({ type: actionTypes.SET_ACCESS_LEVEL_PERMISSIONS, payload: getFullAccessPermissions() });
    store.dispatch(setUserRole(false));
  });
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <SideMenu />
      </SafeAreaProvider>
    </Provider>,
  );
});

test('a page that was visited comes forward again, and the shell hears of it even when it shows', () => {
  const closesDrawer = jest.fn();
  const stop = onStackChange((isPresenting) => isPresenting && closesDrawer());
  fireEvent.press(screen.getByTestId('settings-button'));
  // Theme now covers the settings page, so the second press has to jump back to it rather than
  // push a second one.
  navigator.push({ ..._navPages.Theme });
  fireEvent.press(screen.getByTestId('settings-button'));
  expect(store.getState().routerReducer.route?.title).toBe('SettingsPage');
  expect(titles().filter((title) => title === 'SettingsPage')).toHaveLength(1);

  // The earlier presses have called the mock already. Cleared, it proves that a press reports even
  // when the settings page is in front.
  closesDrawer.mockClear();
  fireEvent.press(screen.getByTestId('settings-button'));
  expect(closesDrawer).toHaveBeenCalled();
  stop();
});

test('the entries follow the side of the app', () => {
  const ids = ['payslips-button', 'notice-board-button', 'dashboard-button'];
  // The result follows the order of ids, not the order on screen, where the notice board stands
  // above the payslips.
  const shown = () => ids.filter((id) => screen.queryByTestId(id));
  expect(shown()).toEqual(['payslips-button', 'notice-board-button']);
  fireEvent.press(screen.getByTestId('switch-to-mss-button'));
  expect(shown()).toEqual(['dashboard-button']);
  expect(titles()).toEqual(['MSSDashboardPage']);
  fireEvent.press(screen.getByTestId('switch-to-ess-button'));
  expect(titles()).toEqual(['MessagesPage']);
});

test('the companies stand in place of the entries only while there is a choice', () => {
  live([company('Harbour'), company('Northside', false)]);
  fireEvent.press(screen.getByTestId('side-menu-instance'));
  expect(screen.queryByTestId('settings-button')).toBeNull();
  expect(screen.getByLabelText('Northside')).toBeTruthy();
  expect(screen.queryByLabelText('Harbour')).toBeNull();

  // The list is still wanted here, but with one company the entries must return by themselves.
  live([company('Harbour')]);
  expect(screen.getByTestId('settings-button')).toBeTruthy();
  expect(screen.getByTestId('side-menu-instance')).toHaveTextContent('Harbour');
});
