/*
 * Runs the attendance page against the real store and navigator, with canned answers in place of
 * the service. Each test opens the page through open(), acts on it, and then checks what is on the
 * screen or which requests went out. The clock is faked and starts on Tuesday 5 March 2024, so the
 * expected dates and labels are fixed. The store and the navigator are shared by the tests, and
 * open() sets up the company and the route anew for each.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { AttendanceResponseStatus as status } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import { eventEmitter } from '@/core/emitter';
import { store } from '@/core/store';
import { chooseDepartment, setFilterByEmployee } from '@/navigation/featureActions';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { setActiveScreenAttendance } from './actions';
import { enterCompany, shift } from './attendance.testing';
import { AttendancePage } from './AttendancePage';

const department = (DepartmentName: string, EmployeeCount: number) => ({
  DepartmentGuidKey: DepartmentName.toLowerCase(),
  DepartmentName,
  EmployeeCount,
});
const [kitchen, bar] = [department('Kitchen', 3), department('Bar', 2)];
/**
 * Keyed by the status number in the request. The kitchen is in tabs 0 and 1 with different counts,
 * and tab 2 is empty.
 */
const byTab: Record<string, unknown> = { 0: [bar, kitchen], 1: [{ ...kitchen, EmployeeCount: 1 }], 2: [] };
const inKitchen = [
  shift('Ann'),
  shift('Bea', { Status: status.noStart }),
  shift('Cid', { RosterItemGuidKey: null }),
];

const tabOf = (path: string) => /status=(\d)/.exec(path)![1]!;
/**
 * Answers by the tab in the path, so a request for the wrong tab would show other departments.
 */
const departments = (_: unknown, path: string) => byTab[tabOf(path)];
const summary = [{ Date: '2024-03-06T00:00', IsPublicHoliday: true }];

async function open(answers: Record<string, unknown> = {}) {
  // nextTick and setImmediate stay real, so that pending promises can still settle while the other
  // timers stand still.
  jest.useFakeTimers({ now: new Date('2024-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  enterCompany();
  const asked = answerWith({
    'GET /Attendance': departments,
    '/Attendance/kitchen': inKitchen,
    '/Attendance/GetAttendanceSummary': summary,
    '/Filter': [],
    ...answers,
  });
  navigator.resetTo({ ..._navPages.Attendance });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <AttendancePage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  // Lets the first answers arrive and render before the test goes on.
  await act(async () => {});
  // Each call returns the requests made since the last one and empties the list in place, so
  // calling it without using the result discards what came before. The offset depends on the
  // machine and is replaced by a fixed word.
  return () => asked.splice(0).map(({ path }) => path.replace(/timezoneOffset=-?\d+/, 'zone'));
}
afterEach(() => jest.useRealTimers());

const press = (target: Parameters<typeof fireEvent.press>[0]) =>
  act(async () => {
    // Advancing by 50 ms runs the timers that the press has started, which would otherwise never
    // fire on the fake clock.
    fireEvent.press(target);
    jest.advanceTimersByTime(50);
  });
/**
 * The title has several children, of which the first is the name.
 */
const names = () =>
  screen.queryAllByTestId('attendance-employee-title').map(({ props }) => props.children[0]);
const day = (date: string) => `date=${encodeURIComponent(`${date}T00:00`)}`;

test('a department leads to its shifts, in the order of the service, and they to their details', async () => {
  const asked = await open();
  // Sorted, because the order of the three opening requests doesn't matter. The summary spans the
  // whole week, from Monday 4 to Sunday 10 March, while the departments are those of one day.
  expect(asked().sort()).toEqual([
    `GET /Attendance/GetAttendanceSummary?dateStart=${encodeURIComponent('2024-03-04T00:00')}&dateEnd=${encodeURIComponent('2024-03-10T23:59')}`,
    `GET /Attendance?${day('2024-03-05')}&status=0&zone`,
    'GET /Filter?pageType=100',
  ]);
  await press(screen.getByText('Kitchen'));
  expect(names()).toEqual(['Ann', 'Bea', 'Cid']);
  // Nothing is known of a shift without a key.
  const openShift = (name: string) => press(screen.getByText(name, { exact: false }));
  await openShift('Cid');
  // Still only the attendance page, since Cid's shift has a null RosterItemGuidKey.
  expect(navigator.getCurrentRoutes()).toHaveLength(1);
  await openShift('Ann');
  expect(navigator.getCurrentRoutes().at(-1)).toMatchObject({
    title: 'AttendanceDetails',
    shift: inKitchen[0],
  });
});

test('another day shows its departments; the same day keeps the open one', async () => {
  const asked = await open();
  await press(screen.getByText('Kitchen'));
  asked();
  await press(screen.getByLabelText('Tuesday 5 March'));
  // Tuesday is already the chosen day, so nothing is asked and the kitchen stays open.
  expect(asked()).toEqual([]);
  await press(screen.getByLabelText('Monday 4 March'));
  expect(asked()[0]).toBe(`GET /Attendance?${day('2024-03-04')}&status=0&zone`);
  expect(screen.getAllByTestId('departments-list-item')).toHaveLength(2);
});

test('the page follows the calendar and the filters, also when it was open all night', async () => {
  const asked = await open({ 'GET /Attendance': new Error('down') });
  // Removes the alert of the failed first load, so that the check further down sees only what the
  // later failures leave.
  store.dispatch({ type: 'CLEAR_ERROR_TEXT' });
  asked();
  await comeBack();
  expect(asked()).toHaveLength(1);
  // The clock passes midnight with no day chosen by hand, so the page moves on to 6 March.
  jest.setSystemTime(new Date('2024-03-06T06:00'));
  await comeBack();
  expect(asked()).toContain(`GET /Attendance?${day('2024-03-06')}&status=0&zone`);
  // What nobody asked for fails without a word.
  expect(store.getState().alertReducer.alertText).toBe('');

  // A day that somebody has chosen stays.
  await press(screen.getByLabelText('Monday 4 March'));
  // The clock moves on again, but Monday was chosen by hand, so coming back asks for 4 March and
  // not for 7 March.
  jest.setSystemTime(new Date('2024-03-07T06:00'));
  asked();
  await comeBack();
  expect(asked()).toEqual([`GET /Attendance?${day('2024-03-04')}&status=0&zone`]);
  // Only the start of the label is matched. This is the day that the summary marks as a public
  // holiday.
  await press(screen.getByLabelText(/^Wednesday 6 March/));
  asked();

  await act(async () => eventEmitter.emit('apply-filters-success'));
  expect(asked()).toEqual(['GET /Filter?pageType=100', `GET /Attendance?${day('2024-03-06')}&status=0&zone`]);
  // Covering the page with the filter page asks for nothing, and returning to it asks for the
  // departments once.
  await act(async () => navigator.push({ ..._navPages.SelectMSSFilter }));
  expect(asked()).toEqual([]);
  await act(async () => navigator.pop());
  expect(asked()).toHaveLength(1);
});

test('one searched employee is all that a department shows', async () => {
  await open();
  await press(screen.getByText('Kitchen'));
  // Only the last argument differs between the two searches. It is the name that the shifts are
  // matched with, so one finds Ann and the other leaves the list empty.
  act(() => void store.dispatch(setFilterByEmployee('100', 'key of Mia', true, 'Ann')));
  expect(names()).toEqual(['Ann']);
  act(() => void store.dispatch(setFilterByEmployee('100', 'key of Mia', true, 'Somebody else')));
  expect(names()).toEqual([]);
  expect(screen.getByTestId('empty-state')).toBeTruthy();
});

test('a list that can’t be had says so, and an answer that was overtaken is dropped', async () => {
  const slow = later<unknown>();
  // Undefined stands for a list that couldn't be had, which is what brings up the retry button
  // pressed below.
  let answer: () => unknown = () => undefined;
  await open({ 'GET /Attendance': (_: unknown, path: string) => (tabOf(path) === '0' ? answer() : []) });
  answer = slow.answer;
  await press(screen.getByText('Try again'));
  expect(screen.getByTestId('skeleton')).toBeTruthy();
  // The second request is answered at once while the first still waits. When the first then gives
  // the kitchen, the bar has to stay.
  answer = () => [bar];
  await comeBack();
  await act(async () => slow.give([kitchen]));
  expect(screen.getByText('Bar')).toBeTruthy();
  expect(screen.queryByText('Kitchen')).toBeNull();
});

test('a department takes no notice of the departments that fail meanwhile', async () => {
  const slow = later<unknown>();
  let answer: () => unknown = () => [kitchen];
  await open({ 'GET /Attendance': () => answer(), '/Attendance/kitchen': [] });
  answer = slow.answer;
  await comeBack();
  await press(screen.getByText('Kitchen'));
  // The departments fail only now, after the kitchen was opened. The empty state belongs to its
  // shifts, and no retry button may appear over it.
  await act(async () => slow.give(undefined));
  expect(screen.queryByText('Try again')).toBeNull();
  expect(screen.getByTestId('empty-state')).toBeTruthy();
});

test('a department shows no shifts of the tab in which it was open before', async () => {
  const slow = later<unknown>();
  let shifts: () => unknown = slow.answer;
  await open({ '/Attendance/kitchen': () => shifts() });
  await press(screen.getByText('Kitchen'));
  // The tab changes while the kitchen's shifts are still on their way, so they arrive for a tab
  // that is no longer active.
  act(() => {
    store.dispatch(chooseDepartment());
    store.dispatch(setActiveScreenAttendance(1));
  });
  await act(async () => slow.give(inKitchen));
  // This promise never settles, so the kitchen stays in loading. Seeing the skeleton proves that
  // the rows of the earlier tab weren't kept for it.
  shifts = () => new Promise(() => {});
  await press(screen.getByText('Kitchen'));
  expect(screen.getByTestId('skeleton')).toBeTruthy();
});
