/*
 * Runs the approvals page against the real store with scripted answers and a faked clock. Most
 * checks compare the requests that were sent with the rows that ended up in the store. Answers
 * held back by hand let the tests choose which of several overlapping requests finishes first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { FilterType, MssPageEnum } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import type { LeaveApprovalEntry } from '@/core/state/approvals';
import { store } from '@/core/store';
import { setFilterByEmployee } from '@/navigation/featureActions';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { preferDashboardFiltersInApprovals } from '@/session/filters/pageFilters';

import { fetchMoreLeaveRequests, getApprovalsData, refreshLeaveRequests } from './actions';
import { enterCompany, pageOf, request } from './approvals.testing';
import { ApprovalsPage } from './ApprovalsPage';

const { dispatch, getState } = store;
const approvals = () => getState().approvalsReducer;
const names = () => approvals().leaveRequests.map(({ EmployeeName }) => EmployeeName);

type List = (path: string) => unknown;

/**
 * Opens the page on a chosen day and waits for its first load. The function it returns gives the
 * leave requests sent since it was last called, cut down to the parts of the query that vary.
 */
async function open(list: List, { today = '2024-03-05', data = {}, answers = {} } = {}) {
  // The date is fixed, since the page starts on the current month. nextTick and setImmediate stay
  // real, so that pending promises can still settle.
  jest.useFakeTimers({ now: new Date(`${today}T10:00`), doNotFake: ['nextTick', 'setImmediate'] });
  const asked = answerWith({
    '/LeaveRequest': (_: unknown, path: string) => list(path),
    '/Filter': [],
    ...answers,
  });
  navigator.resetTo({ ..._navPages.Approvals, data });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <ApprovalsPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  await act(async () => {});
  // splice empties the log as it reads it, so a second call reports only what came later.
  return () =>
    asked
      .splice(0)
      .map(({ path }) => path)
      .filter((path) => path.includes('/LeaveRequest'))
      .map((path) => path.replace(/^GET .LeaveRequest.take=20&|timezoneOffset=-?\d+&/g, ''));
}

beforeEach(enterCompany);
afterEach(() => jest.useRealTimers());

/**
 * With the clock faked, time moves only when it is told to; the 50 ms let timers set by the press
 * run out.
 */
const press = (id: string) =>
  act(async () => {
    fireEvent.press(screen.getByTestId(id));
    jest.advanceTimersByTime(50);
  });

test('one request opens the page, of this month; each choice asks for its own', async () => {
  // The last day of January is the hard case: a month added to the 31st could overflow past
  // February.
  const asked = await open(() => [request('Ann')], { today: '2024-01-31' });
  expect(asked()).toEqual(['skip=0&isProcessed=false&month=1&year=2024&isFromDashboard=false']);
  await press('month-arrow-right-button');
  await press('month-arrow-left-button');
  await press('month-arrow-left-button');
  await press('processed-tab');
  await press('show-all-tab');
  // Right and left lead to February and back to January, and left once more crosses into December
  // 2023. The processed tab keeps that month, while showing all drops month and year but keeps the
  // tab.
  expect(asked()).toEqual([
    'skip=0&isProcessed=false&month=2&year=2024&isFromDashboard=false',
    'skip=0&isProcessed=false&month=1&year=2024&isFromDashboard=false',
    'skip=0&isProcessed=false&month=12&year=2023&isFromDashboard=false',
    'skip=0&isProcessed=true&month=12&year=2023&isFromDashboard=false',
    'skip=0&isProcessed=true&isFromDashboard=false',
  ]);
  expect(screen.queryByTestId('month-arrow-left-button')).toBeNull();

  await press('leave-request-item');
  expect(navigator.getCurrentRoutes().at(-1)).toMatchObject({
    title: 'LeaveDetails',
    LeaveRequestGuidKeys: ['leave of Ann'],
  });
  expect(approvals().leaveDetails).toMatchObject({ EmployeeName: 'Ann', IsProcessed: true });
});

test('on a new month the page follows where this month showed, and loads again in any case', async () => {
  const asked = await open(() => [request('Ann')], { today: '2024-01-31' });
  // Throws away what was asked before, moves the clock, and returns the months asked for on coming
  // back.
  const comeBackOn = async (day: string) => {
    asked();
    jest.setSystemTime(new Date(`${day}T06:00`));
    await comeBack();
    return asked().map((path) => /month=\d+/.exec(path)![0]);
  };
  // January showed while it was the current month, so the page moves on with it.
  expect(await comeBackOn('2024-02-01')).toEqual(['month=2']);
  await press('month-arrow-right-button');
  // March was chosen by hand and was not the current month when the page was last in use, so it
  // stays, yet is loaded again.
  expect(await comeBackOn('2024-04-01')).toEqual(['month=3']);
});

test('the tab that was pressed last wins, and its failure leaves no rows of the other one', async () => {
  // Holds back the answer for the unprocessed tab until the test gives it.
  const first = later<LeaveApprovalEntry[]>();
  const asked = await open((path) =>
    path.includes('isProcessed=true') ? [request('Done')] : first.answer(),
  );
  await press('unprocessed-tab');
  await press('processed-tab');
  // One request from opening and one from the processed tab; pressing the tab that was already
  // chosen added none.
  expect(asked()).toHaveLength(2);
  // The overtaken answer arrives last and must not replace the rows of the processed tab.
  await act(async () => first.give([request('Open')]));
  expect(names()).toEqual(['Done']);

  // What stays is as complete as before, and asks for no further page.
  const again = answerWith({ '/LeaveRequest': new Error('cut') });
  await act(async () => void fireEvent(screen.getByTestId('list'), 'endReached'));
  await act(() => dispatch(refreshLeaveRequests()));
  expect(names()).toEqual(['Done']);
  // Only the refresh was sent. The single row had already shown that the list was complete, so
  // reaching its end asked for nothing.
  expect(again).toHaveLength(1);
  await press('unprocessed-tab');
  // A failed refresh keeps the rows of its own tab, but after a change of tab the old rows would
  // be wrong, so none remain.
  expect(names()).toEqual([]);
  expect(screen.getByText('Try again')).toBeTruthy();
});

test('a further page that a refresh has overtaken is dropped, and none is asked for meanwhile', async () => {
  const [more, refreshed] = [later<LeaveApprovalEntry[]>(), later<LeaveApprovalEntry[]>()];
  // Given out in the order of the requests: the first page, the further page, the refresh.
  const answers = [() => pageOf('Old'), more.answer, refreshed.answer];
  const asked = await open(() => answers.shift()!());
  await act(async () => {
    void dispatch(fetchMoreLeaveRequests(20));
    void dispatch(refreshLeaveRequests());
    void dispatch(fetchMoreLeaveRequests(20));
  });
  // Opening, the further page and the refresh make three; the last call, made during the refresh,
  // sent nothing.
  expect(asked()).toHaveLength(3);
  // The refresh answers before the page it has overtaken, so Late comes when the list is already
  // new.
  await act(async () => refreshed.give([request('New')]));
  await act(async () => more.give([request('Late')]));
  expect(names()).toEqual(['New']);
  // The dropped page must not leave its loading flag on, and the single row of the refresh marks
  // the list as complete.
  expect(approvals()).toMatchObject({ isFetchingMoreLeaveRequests: false, isAllLeaveRequestsLoaded: true });
});

test('an employee who was searched for is found on a later page', async () => {
  dispatch(setFilterByEmployee(MssPageEnum.approvals, 'key of Mia', true, 'Zoe'));
  // Zoe takes the place of the first row, so the page keeps its full length; a short one would
  // count as the last.
  const withZoe = [request('Zoe'), ...pageOf('Ann').slice(1)];
  // With pages of 20, opening asks for 0, 20 and 40 before it finds her. The end of the list then
  // asks for 60, which has none of hers, and 80, which has.
  const asked = await open((path) => (/skip=(40|80)&/.test(path) ? withZoe : pageOf('Ann')));
  expect(asked()).toHaveLength(3);
  expect(screen.getAllByText('Zoe')).toHaveLength(1);
  // One row leaves room; the page after it has none of hers.
  await act(async () => void fireEvent(screen.getByTestId('list'), 'endReached'));
  expect(asked()).toHaveLength(2);
  expect(screen.getAllByText('Zoe')).toHaveLength(2);
});

test('from the dashboard all months show, by its filters; they are kept only once they are confirmed', async () => {
  const filter = { FilterItemGuidKey: 'f', Name: 'Role', FilterType: FilterType.role, ActiveItems: null };
  const ActiveItems = [{ GuidKey: 'cook', Name: 'Cook' }];
  // Writes the dashboard's filters straight into the store's state, so that the next dispatch has
  // something to prefer.
  Object.assign(getState().MSSDashboardReducer, { filters: [{ ...filter, ActiveItems }] });
  dispatch(preferDashboardFiltersInApprovals());
  const answers = { '/Filter': [filter], '/Filter/Confirm': { Success: false } };
  const asked = await open(() => [], { data: { defaultFilter: 1 }, answers });
  // Neither month nor year is sent, because the route data chose to show all.
  expect(asked()).toEqual(['skip=0&isProcessed=false&isFromDashboard=true']);
  // The service refused the filters, so the page does not keep them.
  expect(approvals().filters).toEqual([]);

  answerWith({ ...answers, '/LeaveRequest': [], '/Filter/Confirm': { Success: true } });
  // The second load gets a confirmation that succeeds, and now the filters stay.
  await act(() => dispatch(getApprovalsData()));
  expect(approvals().filters).toMatchObject([{ ActiveItems }]);
});
