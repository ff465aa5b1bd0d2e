/*
 * Sets up and draws a single page for a test, over the app's store and navigator and with prepared
 * answers of the service. Opening goes from a fresh launch through the answers and the record to
 * the first drawing; drawing and preparing also serve alone, for a page that is shown again or a
 * record that changes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import type { AuthorizationState, EmployeeDetails } from '@/core/state/authorization';
import { store } from '@/core/store';
import { answers, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages, type PageName } from '@/navigation/pages';

export { answers, titles };

type Changes = Omit<Partial<AuthorizationState>, 'fields'>;

/** Opens a page over the login page, with the record and the state of an onboarding under way. */
export async function open(
  name: PageName,
  Page: ComponentType<any>,
  fields: Partial<EmployeeDetails> = {},
  changes: Changes = {},
  given: typeof answers = {},
) {
  await freshLaunch();
  // What the test gives comes last and so replaces the default answer of the same path.
  Object.assign(answers, { '/GetStagingDetails': () => ({}) }, given);
  prepare(fields, changes);
  navigator.resetTo({ ..._navPages.LoginPage });
  navigator.push({ ..._navPages[name] });
  await draw(Page);
}

/** Draws the page that is on top. */
export async function draw(Page: ComponentType<any>) {
  render(
    <Provider store={store}>
      <SafeAreaInsetsContext.Provider value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
        <Page testID="screen" route={top()} navigator={navigator} />
      </SafeAreaInsetsContext.Provider>
    </Provider>,
  );
  // Lets answers that are ready arrive before the test goes on.
  await act(async () => {});
}

export function prepare(fields: Partial<EmployeeDetails>, changes: Changes = {}) {
  // The merge is shallow: a nested group given here replaces that whole group of the record.
  store.dispatch({
    type: 'SET_INITIAL_ONBOARDING_DATA',
    payload: { ...changes, fields: { ...state().fields, ...fields } },
  });
}

export const state = () => store.getState().authorizationReducer;

export const press = (name: string | RegExp) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })));

export const alerts = () => screen.queryAllByRole('alert').map((alert) => alert.props.children);
