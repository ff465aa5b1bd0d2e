/*
 * Runs the counting functions, the loading actions and both pages against answers set up by path.
 * Tests of the actions make a store of their own, while most page tests share the real one, which
 * is cleared before each test. Several tests swap the answers halfway to see what a later or
 * failed load does to figures already there. The slices are imported for their effect alone.
 */
import '@/slices';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { AttendanceResponseStatus, AttendanceSummarySection } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import { store } from '@/core/store';
import { makeTestStore } from '@/core/testStore.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { fetchAttendanceSummary, getDashboardData } from './actions';
import { AttendanceSummaryPage } from './attendanceSummary/AttendanceSummaryPage';
import { isOldSummary, sortByLateness, toAuthorisation } from './counts';
import { MSSDashboardPage } from './MSSDashboardPage';

/**
 * Null stands for a count the service leaves open.
 */
const counts = (NoShows: number, Unauthorised: number | null, Authorised: number) => ({
  NoShows,
  Unauthorised,
  Authorised,
});
const attendance = { TotalRostered: 12, NoStart: 3, Working: 7, TotalFinished: 2 } as never;
/**
 * The tests look for 150 as a text of its own to tell that the summary has arrived.
 */
const summary = {
  Attendance: attendance,
  Authorisation: [counts(2, 3, 0), counts(0, 0, 4)],
  LeaveApprovalCount: 150,
};
const filters = [{ FilterItemGuidKey: 'f', Name: 'Role', FilterType: 0, ActiveItems: null }];
/**
 * An empty async act lets answered promises and the renders they cause run before the next check.
 */
const settle = () => act(async () => {});
const top = () => navigator.getCurrentRoutes().at(-1) as Route;

/**
 * The route comes from the navigator itself after the reset, so the page and the navigator agree
 * on where they are.
 */
const open = (Page: typeof MSSDashboardPage, name: 'MSSDashboardPage' | 'AttendanceSummaryPage') => {
  navigator.resetTo({ ..._navPages[name] });
  return render(
    <Provider store={store}>
      <Page testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );
};
// The shared store outlives a test, so what one has loaded must go before the next.
beforeEach(() => store.dispatch({ type: 'CLEAR_INITIAL_DATA' }));

const noTimes = [0, 0, 0];
// Each row gives the attendance, the timesheet counts, whether that is old, and the records
// expected. One row of zeros and an empty list are different results: the latter comes from a
// single record in a new summary.
test.each([
  ['nothing at all', null, null, false, [noTimes]],
  ['one record without attendance', null, counts(2, null, 5), true, [[2, 0, 5]]],
  [
    'finished shifts and a list',
    attendance,
    [counts(1, 2, 3), counts(4, 5, 6)],
    false,
    [
      [1, 2, 3],
      [4, 5, 6],
    ],
  ],
  ['finished shifts and one record', attendance, counts(1, 2, 3), false, []],
  ['no finished shifts and a list', {} as never, [counts(1, 2, 3)], true, [noTimes]],
])('a summary with %s', (_, Attendance, Authorisation, isOld, expected) => {
  const sent = { Attendance, Authorisation, LeaveApprovalCount: 0 };
  expect(isOldSummary(sent)).toBe(isOld);
  // The values compare in the order in which the fields are built: no-shows, unauthorised,
  // authorised.
  expect(toAuthorisation(sent).map((one) => Object.values(one))).toEqual(expected);
});

test('the most late come first, those without a time last', () => {
  const late = (EmployeeName: string, start: string | null) =>
    ({ EmployeeName, DTRStart: '2024-03-04T09:00', DTAStart: start && `2024-03-04T${start}` }) as never;
  // The unknown one goes in first and has to come out last; the two of 5 minutes keep the order
  // they came in.
  const sorted = sortByLateness([
    late('unknown', null),
    late('5', '09:05'),
    late('30', '09:30'),
    late('5 too', '09:05'),
  ]);
  expect(sorted.map(({ EmployeeName }) => EmployeeName)).toEqual(['30', '5', '5 too', 'unknown']);
});

test('counts come with the filters or not at all, and only those of the last load stay', async () => {
  const { dispatch, getState } = makeTestStore();
  // Holds the answer back until give is called, so the first load can end after the second.
  const slow = later<unknown>();
  let answer: () => unknown = () => slow.answer();
  // The current answer is looked up when a request comes in, so swapping the variable gives later
  // loads another one.
  const asked = answerWith({ '/Dashboard/Summary': () => answer(), '/Filter': filters });
  const first = dispatch(getDashboardData());
  answer = () => summary;
  await dispatch(getDashboardData());
  // The overtaken load now brings a 1, which must not replace the 150.
  slow.give({ ...summary, LeaveApprovalCount: 1 });
  await first;
  expect(getState().MSSDashboardReducer).toMatchObject({ leaveApprovalCount: 150, filters });

  // Emptied so that just the requests of the next load are compared. The filters are already there
  // and must not be asked for again.
  asked.length = 0;
  // A leave count alone has to pass for a failed load: the state shows 0, not 4, and keeps its
  // filters.
  answer = () => ({ LeaveApprovalCount: 4 });
  await dispatch(getDashboardData());
  expect(asked.map(({ path }) => path)).toEqual(['GET /Dashboard/Summary']);
  expect(getState().MSSDashboardReducer).toMatchObject({
    hasDashboardError: true,
    isDashboardDataLoading: false,
    leaveApprovalCount: 0,
    filters,
  });

  // Now it is the filters that get no answer. Once they are cleared the load needs them again, so
  // it fails although the summary arrives, and the 150 stays out.
  answerWith({ '/Dashboard/Summary': summary });
  dispatch({ type: 'DASHBOARD.CLEAR_DASHBOARD_FILTERS' });
  await dispatch(getDashboardData());
  expect(getState().MSSDashboardReducer).toMatchObject({ hasDashboardError: true, leaveApprovalCount: 0 });
});

test('each card leads to its list, which knows by then that the choice of the dashboard counts', async () => {
  answerWith({ '/Dashboard/Summary': summary, '/Filter': filters });
  const testStore = makeTestStore();
  // Page changes go into the same list as the actions, which lets the test check their order: a
  // preference has to be set before its page opens.
  const go = ({ title, data }: { title: string; data?: unknown }) =>
    void testStore.actions.push({ type: title, data });
  render(
    <Provider store={testStore as unknown as typeof store}>
      <MSSDashboardPage
        testID="screen"
        route={{ ..._navPages.MSSDashboardPage } as Route}
        navigator={{ ...navigator, push: go, resetTo: go }}
      />
    </Provider>,
  );
  await settle();
  expect(screen.getByText('150')).toBeTruthy();
  // Drops what the load itself dispatched, so the comparison starts at the first press.
  testStore.actions.length = 0;
  for (const card of ['attendance', 'timesheet-auth', 'approvals']) {
    fireEvent.press(screen.getByTestId(`dashboard-${card}-button`));
  }
  expect(testStore.actions).toEqual([
    { type: 'AttendanceSummaryPage', data: {} },
    { type: 'TIMESHEET_AUTHORISATION.PREFER_DASHBOARD_FILTERS_IN_TIMESHEET_AUTH' },
    { type: 'TimesheetAuthorisation', data: {} },
    { type: 'PREFER_DASHBOARD_FILTERS_IN_APPROVALS' },
    { type: 'Approvals', data: { defaultFilter: 1 } },
  ]);
});

test('a dashboard that didn’t load can be asked for again; only what the manager may see has a card', async () => {
  // The summary is missing at first, which makes the first load fail. It is added to this same
  // object later, so the retry finds it.
  const answers: Record<string, unknown> = { '/Filter': filters };
  answerWith(answers);
  // Set before the page is rendered, so that its first render already knows them.
  Object.assign(store.getState().accessLevelPermissionsReducer, {
    canViewAttendanceInfo: false,
    canViewTimesheetAuthorization: false,
  });
  open(MSSDashboardPage, 'MSSDashboardPage');
  await settle();
  expect(screen.queryByTestId('dashboard-attendance-button')).toBeNull();
  answers['/Dashboard/Summary'] = summary;
  fireEvent.press(screen.getByText('Try again'));
  await settle();
  expect(screen.getByText('150')).toBeTruthy();
  expect(screen.queryByText('Try again')).toBeNull();
});

test('when a look fails, the figures of today stay, and none show for a new day', async () => {
  answerWith({ '/Dashboard/Summary': summary, '/Filter': filters });
  open(MSSDashboardPage, 'MSSDashboardPage');
  await settle();
  // Counts the texts with a figure for no-starts or unauthorised, and the caption of the circle:
  // three when everything shows.
  const figures = () => screen.queryAllByText(/\d+ (No Start|Unauthorised)|Unprocessed/).length;
  // With no answers at all, the load on coming back fails.
  answerWith({});
  await comeBack();
  expect(figures()).toBe(3);
  // Moves the clock to another day. The two that stay real are needed for waiting on promises
  // while the other timers stand still.
  jest.useFakeTimers({ now: new Date('2040-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  await comeBack();
  jest.useRealTimers();
  expect(figures()).toBe(0);
  expect(screen.getByText('Try again')).toBeTruthy();
});

test('a section is asked for once, and a failed one does not pass for an empty one', async () => {
  const late = {
    EmployeeName: 'Ann',
    EmployeeCode: '1',
    Status: AttendanceResponseStatus.working,
    CheckInGuidKey: 'c',
  };
  // An undefined answer acts as a failed request, so one switch takes the list down and up again.
  let isDown = true;
  const list = '/Attendance/00000000-0000-0000-0000-000000000000';
  const asked = answerWith({ [list]: () => (isDown ? undefined : [late]) });
  open(AttendanceSummaryPage, 'AttendanceSummaryPage');
  await settle();
  // After a failure the page must offer another try, not claim that there are no shifts.
  expect(screen.queryByTestId('empty-state')).toBeNull();
  isDown = false;
  fireEvent.press(screen.getByText('Try again'));
  await settle();
  fireEvent.press(screen.getByText('Late Start'));
  fireEvent.press(screen.getByText('Non Rostered')); // not while a list loads
  await settle();
  fireEvent.press(screen.getByText('Late Start'));
  await settle();
  // Reads the section out of the status in each request for the list.
  const sections = asked
    .filter(({ path }) => path.includes(list))
    .map(({ path }) => /status=(\d)/.exec(path)![1]);
  // The first section is asked for twice, once failing and once on the retry. Late Start follows
  // once: neither the press during loading nor the second press on the open section asks again.
  expect(sections).toEqual(['1', '1', '3']);
  fireEvent.press(screen.getByTestId('attendance-shift'));
  expect(top()).toMatchObject({ title: 'AttendanceDetails', shift: late });
});

test('who comes back to the app sees the counts and the list of now', async () => {
  const missing = (EmployeeName: string) => [{ EmployeeName, EmployeeCode: '1', RosterItemGuidKey: 'r' }];
  const list = '/Attendance/00000000-0000-0000-0000-000000000000';
  const answers = { '/Dashboard/Summary': summary, '/Filter': filters, [list]: missing('Ann') };
  answerWith(answers);
  open(MSSDashboardPage, 'MSSDashboardPage');
  await settle();
  // Both pages stay rendered on one store, but screen speaks of the last one, so the checks below
  // read the summary page.
  open(AttendanceSummaryPage, 'AttendanceSummaryPage');
  await settle();
  // A line that is down takes away nothing.
  answerWith({});
  await comeBack();
  expect(screen.getByRole('tab', { name: 'No Start' })).toHaveTextContent(/^3/);
  expect(screen.getByText(/^Ann/)).toBeTruthy();

  // The count goes from 3 to 1 and the name from Ann to Bea, so the tab and the list each show
  // whether they are new.
  const changed = { ...summary, Attendance: { ...(attendance as object), NoStart: 1 } };
  answerWith({ ...answers, '/Dashboard/Summary': changed, [list]: missing('Bea') });
  await comeBack();
  expect(screen.getByRole('tab', { name: 'No Start' })).toHaveTextContent(/^1/);
  expect(screen.getByText(/^Bea/)).toBeTruthy();

  // On another day yesterday's list goes, and what nobody asked for fails without a word.
  answerWith({});
  jest.useFakeTimers({ now: new Date('2040-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  await comeBack();
  jest.useRealTimers();
  expect(screen.queryByText(/^Bea/)).toBeNull();
  // The tab stays, but without a number, since the counts of the day before no longer hold.
  expect(screen.getByRole('tab', { name: 'No Start' })).not.toHaveTextContent(/\d/);
  expect(store.getState().alertReducer.alertText).toBe('');
});

test('the list is that of the section asked for last', async () => {
  const { dispatch, getState } = makeTestStore();
  const slow = later<unknown>();
  let answer: () => unknown = () => slow.answer();
  answerWith({ '/Attendance/00000000-0000-0000-0000-000000000000': () => answer() });
  // This request is answered last although it was made first; its list must not replace that of
  // the late starts.
  const first = dispatch(fetchAttendanceSummary(AttendanceSummarySection.noStart));
  answer = () => [{ EmployeeName: 'late' }];
  await dispatch(fetchAttendanceSummary(AttendanceSummarySection.lateStart));
  slow.give([{ EmployeeName: 'missing' }]);
  await first;
  expect(getState().MSSDashboardReducer.attendanceSummary).toEqual([{ EmployeeName: 'late' }]);
});
