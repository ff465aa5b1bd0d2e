/*
 * Drives the page on which managers authorise timesheets, on the real store and navigator, with a
 * faked clock and service replies chosen by path. Each test calls open, which resets the store,
 * sets rights and replies, renders the page and lets its first requests settle. Rows are then
 * worked by presses or by their accessibility actions. The checks look at the requests sent, the
 * screen and the store.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { NpsTrigger, TimesheetType } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import { provide } from '@/core/parts';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import { store } from '@/core/store';
import { setFilterByEmployee } from '@/navigation/featureActions';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { changeMultiselectMode, setActiveScreenTA, setDateTA } from './actions';
import { noShow, timesheet } from './authorisation.testing';
import { TimesheetAuthorisationPage } from './TimesheetAuthorisationPage';

/**
 * Counts how often a checkbox is drawn, as a measure of rows drawn. The name has to begin with
 * mock: jest lifts jest.mock above the imports and lets its factory use outer variables with such
 * names only.
 */
const mockDraws = jest.fn();
jest.mock('@/components/Checkbox', () => ({
  Checkbox: () => {
    mockDraws();
    return null;
  },
}));

const { unauthorised } = TimesheetType;
const requestNps = jest.fn();
/**
 * Keyed by the tab's number, which the request carries as type. On tab 1 Ann is complete, Bea
 * lacks an end and Cid is locked.
 */
const byTab: Record<string, TimesheetAuthRow[]> = {
  0: [noShow('Nia')],
  1: [timesheet('Ann'), timesheet('Bea', { DTAEnd: null }), timesheet('Cid', { IsLocked: true })],
  2: [],
};

async function open({
  rows = byTab,
  rights = {},
  answers = {},
  tab = unauthorised as TimesheetType,
}: {
  rows?: typeof byTab;
  rights?: object;
  answers?: Record<string, unknown>;
  tab?: TimesheetType;
} = {}) {
  // Today is 5 March for the page. nextTick and setImmediate stay real, so that waiting work can
  // still settle while the timers stand still.
  jest.useFakeTimers({ now: new Date('2024-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  provide({ requestNps: (trigger) => () => requestNps(trigger) });
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  // Read after the clearing, so that the flags go into the objects the store holds now. They are
  // written without an action, which tells no component, so this must come before the render.
  const { userReducer, accessLevelPermissionsReducer } = store.getState();
  const features = { UIRefreshSupported: true, addEditTimesheetSupported: true };
  Object.assign(userReducer, { sessionToken: 'token', isManagerRole: true, ...features });
  Object.assign(accessLevelPermissionsReducer, rights);
  // The phone kept the app open since the day before.
  store.dispatch(setDateTA('2024-03-04'));
  store.dispatch(setActiveScreenTA(tab));
  // The rows are looked up at each request, so a test can swap them between two loads. Answers
  // given by a test are spread last and win over these.
  const asked = answerWith({
    '/Authorisations': (_: unknown, path: string) => rows[/type=(\d)/.exec(path)![1]!],
    '/Authorisations/GetAuthTimesheetSummary': [{ Date: '2024-03-05T00:00', NoShows: 1, Unauthorised: 3 }],
    '/Authorisations/Authorise': { Success: true },
    '/Filter': [],
    ...answers,
  });
  navigator.resetTo({ ..._navPages.TimesheetAuthorisation });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  const view = render(
    <Provider store={store}>
      <TimesheetAuthorisationPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  await act(async () => {});
  // splice empties the list as it hands it over, so each take shows just the requests since the
  // one before.
  return { ...view, take: () => asked.splice(0) };
}
afterEach(() => jest.useRealTimers());

const press = (target: Parameters<typeof fireEvent.press>[0]) =>
  act(async () => {
    fireEvent.press(target);
    // Runs what a press has put on a short timer, which would otherwise wait for good on the faked
    // clock.
    jest.advanceTimersByTime(50);
  });
const items = () => screen.getAllByTestId('timesheet-auth-item');
const actionsOf = (row: ReturnType<typeof items>[number]) =>
  (row.props.accessibilityActions ?? []).map(({ name }: { name: string }) => name);
/**
 * The row is its present place in the list, counted from 0, so the numbers shift when a row
 * leaves.
 */
const choose = (row: number, actionName: string) =>
  act(async () => void fireEvent(items()[row]!, 'accessibilityAction', { nativeEvent: { actionName } }));
const slice = () => store.getState().timesheetAuthorisationReducer;
const page = () => navigator.getCurrentRoutes().at(-1) as Route;

test('the page opens with today, its counts, and what each row allows', async () => {
  const { take } = await open();
  // The offset depends on the machine's time zone and is replaced by a word. The date asked for is
  // the 5th, although the store still held the 4th.
  expect(take().map(({ path }) => path.replace(/timezoneOffset=-?\d+/, 'zone'))).toContain(
    'GET /Authorisations?date=2024-03-05&zone&type=1&take=9999&skip=0&isFromDashboard=false',
  );
  expect(screen.getByRole('tab', { name: 'Unauthorised (3)', selected: true })).toBeTruthy();
  // Ann can be authorised, Bea has to be given an end first, and locked Cid allows nothing.
  expect(items().map(actionsOf)).toEqual([['Authorise', 'Delete'], ['Set end time', 'Delete'], []]);
  expect(within(items()[1]!).getByTestId('adjusted-time').props.children).toBe(
    '9:00 - --/-- (30 mins break)',
  );

  await choose(0, 'Authorise');
  // The authorisation is the second request, at index 1, because another goes out ahead of it.
  expect(take()[1]!.body).toMatchObject({ GuidKeys: ['Ann'], IsAuthorise: true });
  expect(items()).toHaveLength(2);
});

test('what changed since it was seen is shown first, also to who comes back, and only then authorised', async () => {
  // A shallow copy, so that change can replace tab 1 without touching byTab, which the other tests
  // share.
  const rows = { ...byTab };
  const { take } = await open({ rows });
  const change = (NetHrs: number) => {
    rows[1] = [timesheet('Ann', { NetHrs }), ...byTab[1]!.slice(1)];
  };
  change(10.5);
  await choose(0, 'Authorise');
  expect(take().some(({ path }) => path.includes('/Authorise'))).toBe(false);
  expect(store.getState().alertReducer.alertText).toMatch('Changed since you saw it: Ann.');
  expect(screen.getByText('10.5')).toBeTruthy();

  // This change is seen on coming back to the app, so 9.25 is already on the screen when Authorise
  // is chosen, and three rows become two.
  change(9.25);
  await comeBack();
  expect(screen.getByText('9.25')).toBeTruthy();
  await choose(0, 'Authorise');
  expect(items()).toHaveLength(2);
});

test('a new day shows only where today did, never under a selection, and without a word of what fails', async () => {
  const { take } = await open({ answers: { '/Authorisations': new Error('down') } });
  // Clears whatever alert the first load left, so that the check below speaks of the return alone.
  store.dispatch({ type: 'CLEAR_ERROR_TEXT' });
  // Gives the day chosen after the return, and whether that day's list was asked for again.
  const comeBackOn = async (day: string) => {
    take();
    jest.setSystemTime(new Date(`${day}T06:00`));
    await comeBack();
    return [slice().chosenDay, take().some(({ path }) => path.includes(`?date=${slice().chosenDay}`))];
  };
  // The 5th was today and was chosen, so the choice moves on to the 6th.
  expect(await comeBackOn('2024-03-06')).toEqual(['2024-03-06', true]);
  expect(store.getState().alertReducer.alertText).toBe('');
  await act(async () => void store.dispatch(changeMultiselectMode(true)));
  // A selection is open, so the 6th stays, though its list is still loaded again.
  expect(await comeBackOn('2024-03-07')).toEqual(['2024-03-06', true]);
  await act(async () => void store.dispatch(changeMultiselectMode(false)));
  // The 4th is picked by hand and is not today, so it stays chosen on the 8th.
  await press(screen.getByLabelText('Monday 4 March'));
  expect(await comeBackOn('2024-03-08')).toEqual(['2024-03-04', true]);
});

test('managers who may not edit only look', async () => {
  await open({ rights: { canEditTimesheetAuthorisation: false, canAddAuthShift: false } });
  expect(items().flatMap(actionsOf)).toEqual([]);
  expect(screen.queryByTestId('timesheet-auth-add-button')).toBeNull();
  // The press still opens the timesheet, but in read-only mode.
  await press(items()[0]!);
  expect(page()).toMatchObject({
    title: 'NewTimesheetPage',
    navTitle: 'Edit Timesheet',
    pageProps: { isEditMode: true, isReadOnlyMode: true, timesheetId: 'Ann' },
  });
});

test('ticking one of thousands of rows draws that row', async () => {
  const many = Array.from({ length: 5000 }, (_, n) => timesheet(`Employee ${n}`));
  await open({ rows: { 1: many } });
  await act(async () => void store.dispatch(changeMultiselectMode(true)));
  // Makes sure the counter works at all, or the single draw expected below would prove little.
  expect(mockDraws.mock.calls.length).toBeGreaterThan(5);
  mockDraws.mockClear();
  await press(items()[2]!);
  expect(mockDraws).toHaveBeenCalledTimes(1);
  expect(items()[2]!.props.accessibilityState).toMatchObject({ checked: true });
});

test('several are authorised at once, but none while one lacks its end', async () => {
  const { take } = await open();
  await act(async () => void store.dispatch(changeMultiselectMode(true)));
  take();
  await press(screen.getByText('Select all'));
  await press(screen.getByText('Authorise (3)'));
  // Bea is among the three ticked and lacks an end, which stops the whole set: no request goes
  // out.
  expect(screen.getByText(/missing information/)).toBeTruthy();
  expect(take()).toEqual([]);
  await press(screen.getByText('OK'));
  // Takes the tick off Bea and leaves Ann and Cid, so two are sent and one row remains.
  await press(items()[1]!);
  await press(screen.getByText('Authorise (2)'));
  expect(take()[1]!.body).toMatchObject({ GuidKeys: ['Ann', 'Cid'], IsAuthorise: true });
  expect(items()).toHaveLength(1);
  expect(screen.queryByText('Select all')).toBeNull();
  expect(slice().multiselectMode).toBe(false);
});

test('the selection is of the searched employee alone, and ends with the page', async () => {
  const { unmount } = await open();
  act(() => {
    store.dispatch(setFilterByEmployee('200', 'key of Mia', true, 'Ann'));
    store.dispatch(changeMultiselectMode(true));
  });
  // The filter leaves Ann alone of the three, so the count is 1 and the link already offers to
  // deselect.
  await press(screen.getByText('Select all'));
  expect(screen.getByText('Authorise (1)')).toBeTruthy();
  expect(screen.getByText('Deselect all')).toBeTruthy();
  // Another day cannot be chosen during a selection, so the 5th stays.
  await press(screen.getByLabelText('Monday 4 March'));
  expect(slice().chosenDay).toBe('2024-03-05');
  unmount();
  expect(slice().multiselectMode).toBe(false);
});

test('a shift to which nobody came becomes a timesheet; nothing else can be pressed meanwhile', async () => {
  // Holds the reply back until give is called, so the page can be looked at while the request
  // runs.
  const answer = later<unknown>();
  const { take } = await open({
    tab: TimesheetType.noShow,
    answers: { '/Authorisations/Generate': answer.answer },
  });
  take();
  await choose(0, 'Generate');
  expect(screen.getByTestId('overlay')).toBeTruthy();
  await press(screen.getByTestId('authorised-tab'));
  expect(slice().activeScreen).toBe(TimesheetType.noShow);
  await act(async () => answer.give([{ RosterItemGuidKey: 'Nia', Success: true }]));
  expect(take()[1]!.body).toMatchObject({ GuidKeys: ['Nia'] });
  expect(screen.queryByTestId('overlay')).toBeNull();
  expect(screen.queryAllByTestId('timesheet-auth-item')).toEqual([]);
});

test('a timesheet is deleted after a question, and the list is loaded anew', async () => {
  const { take } = await open({ answers: { 'DELETE /Timesheet/Ann': { Success: true } } });
  await choose(0, 'Delete');
  // Emptied once the question is open, so the empty list after Cancel proves that nothing was
  // sent.
  take();
  await press(screen.getByText('Cancel'));
  expect(take()).toEqual([]);
  await choose(0, 'Delete');
  await press(screen.getByText('Confirm'));
  expect(take()[0]!.path).toBe('DELETE /Timesheet/Ann');
  // The store keeps rows by day and then by tab number; one of the three on tab 1 is gone.
  expect(slice().timesheetAuthShifts['2024-03-05']![1]).toHaveLength(2);
  expect(requestNps).toHaveBeenCalledWith(NpsTrigger.deleteTimesheet);
});

test('a timesheet without an end gets one, and the page of it closes itself alone', async () => {
  const { take } = await open();
  await choose(1, 'Set end time');
  expect(page()).toMatchObject({ title: 'QuickAuthorisation', data: { timesheetKey: 'Bea' } });
  // Kept now, because page() reads whatever is on top, and that is about to be the settings.
  const { data } = page();
  navigator.push({ ..._navPages.SettingsPage });
  take();
  // The success arrives while the settings lie above, so the page has to take out its own route
  // and not the top one.
  await act(async () => data.onSuccess());
  expect(navigator.getCurrentRoutes().map(({ title }) => title)).toEqual([
    'TimesheetAuthorisation',
    'SettingsPage',
  ]);
  expect(take()[0]!.path).toMatch('GET /Authorisations?date=2024-03-05');
});
