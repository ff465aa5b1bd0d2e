/*
 * Renders the page on the real store and navigator with prepared service answers, then checks
 * routes, requests and visible texts. Store and navigator outlive a single test, so `open` resets
 * both before it renders. It hands back the list of recorded requests and a table of summary
 * answers, which a test may change halfway.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith } from '@/core/answers.testing';
import { NpsTrigger, PayPeriod } from '@/core/codes';
import { provide } from '@/core/parts';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { TimesheetsPage } from './TimesheetsPage';

const day = (Date: string, NetMins: number) => ({ Date, NetMins, Count: NetMins ? 1 : 0 });
const rows = ['a', 'b'].map((TimesheetGuidKey) => ({ TimesheetGuidKey, Status: 1, IsLeaveType: false }));
/**
 * The page shows these as hours: 0 + 30 + 120 minutes make 2.5, and 480 make 8.
 */
const hours = {
  [PayPeriod.current]: [
    day('2024-02-26T00:00', 0),
    day('2024-02-27T00:00', 30),
    day('2024-02-28T00:00', 120),
  ],
  [PayPeriod.previous]: [day('2024-02-12T00:00', 480)],
};

const requestNps = jest.fn((trigger: NpsTrigger) => ({ type: 'SHOW_GLOBAL_LOADER', trigger }) as any);

async function open({
  features = ['UIRefresh', 'addEditTimesheet', 'fetchLimitedTimesheets'],
  rights = {},
} = {}) {
  // The mock sits in the inner function, so it records a call only when that function runs, not
  // when the trigger is handed over.
  provide({ requestNps: (trigger) => () => requestNps(trigger) });
  requestNps.mockClear();
  // A copy, so that a test can take an answer away without changing `hours` for the next one. The
  // key is the last character of the path, which is the period's digit.
  const answers: Record<string, object | undefined> = { ...hours };
  const asked = answerWith({
    '/Timesheet/GetTimesheetsByDateRange': rows,
    '/Timesheet/GetSummaryModel': (_: unknown, path: string) => answers[path.slice(-1)],
    'DELETE /Timesheet/a': { Success: true },
  });
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  store.dispatch({ type: 'USER.SET_FEATURES', payload: features });
  // Laid over the rights left by the reset, so a test names only those that differ.
  const payload = { ...store.getState().accessLevelPermissionsReducer, ...rights };
  store.dispatch({ type: 'SET_ACCESS_LEVEL_PERMISSIONS', payload });
  navigator.resetTo({ ..._navPages.Timesheets });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <TimesheetsPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  // The tests start from a loaded list; pressing earlier would find no rows.
  await screen.findAllByTestId('timesheet');
  return { asked, answers };
}

const press = (target: ReturnType<typeof screen.getByTestId>) =>
  act(async () => void fireEvent.press(target));
const editor = () => navigator.getCurrentRoutes().at(-1) as Route;

test.each([
  ['changes', {}, {}, false],
  ['only looks, without the right', {}, { canEditTimesheet: false }, true],
  ['only looks, in a company without the feature', { features: ['fetchLimitedTimesheets'] }, {}, true],
])('somebody who %s opens a timesheet', async (_, company, rights, isReadOnlyMode) => {
  await open({ ...company, rights });
  await press(screen.getAllByTestId('timesheet')[1]!);
  expect(editor()).toMatchObject({
    title: 'NewTimesheetPage',
    navTitle: 'Edit Timesheet',
    pageProps: { isEditMode: true, isReadOnlyMode, timesheetId: 'b' },
  });
  // Losing the right to edit leaves the add button in place, because adding has a right of its
  // own. Only the missing feature removes it.
  expect(Boolean(screen.queryByTestId('timesheets-add-button'))).toBe(!('features' in company));
});

test('a new timesheet closes its own editor, under the lock too, and brings the list and the hours up to date', async () => {
  const { asked } = await open();
  await press(screen.getByTestId('timesheets-add-button'));
  const { pageProps } = editor();
  // The lock screen now lies on top of the editor, so closing whatever is on top would remove the
  // wrong page.
  navigator.push({ ..._navPages.LockScreen });
  // Forgets the requests of the first load, so that the check below sees only what the creation
  // caused.
  asked.length = 0;
  await act(async () => pageProps!.onCreate());
  expect(navigator.getCurrentRoutes().map(({ title }) => title)).toEqual(['Timesheets', 'LockScreen']);
  expect(asked.map(({ path }) => path)).toEqual([
    'POST /Timesheet/GetTimesheetsByDateRange',
    'GET /Timesheet/GetSummaryModel?periodState=0',
  ]);
  expect(requestNps).toHaveBeenCalledWith(NpsTrigger.createNewTimesheet);
  // Takes the lock screen off again, as the navigator is shared with the other tests.
  act(() => navigator.popPage(editor()));
});

test('the chosen period stays through a delete, and goes back when its hours can’t be had', async () => {
  const { asked, answers } = await open();
  const heights = () => screen.getAllByTestId('bar').map(({ props }) => props.style[1].height);
  // The busiest day, 120 minutes, gets the full 50. 30 minutes get 30 * 50 / 120 = 12.5, and the
  // day without hours gets the stub of 2.
  expect(heights()).toEqual([2, 12.5, 50]);
  expect(screen.getByText('Hours: 2.5')).toBeTruthy();

  await press(screen.getByTestId('pay-period-button'));
  await press(screen.getByText('Last pay period'));
  expect(await screen.findByText('Hours: 8')).toBeTruthy();
  expect(screen.getByText('Last pay period, you worked:')).toBeTruthy();

  const row = screen.getAllByTestId('timesheet')[0]!;
  fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: 'Delete' } });
  await press(screen.getByText('Confirm'));
  await waitFor(() => expect(screen.getAllByTestId('timesheet')).toHaveLength(1));
  expect(asked.at(-1)!.path).toMatch(`periodState=${PayPeriod.previous}`);
  expect(requestNps).toHaveBeenCalledWith(NpsTrigger.deleteTimesheet);

  // From here the current period has no answer. The choice below therefore fails, and the label
  // has to return to the period whose bars still show.
  answers[PayPeriod.current] = undefined;
  await press(screen.getByTestId('pay-period-button'));
  await press(screen.getByText('This pay period'));
  expect(await screen.findByText('Last pay period, you worked:')).toBeTruthy();
  expect(screen.getByText('Hours: 8')).toBeTruthy();
});
