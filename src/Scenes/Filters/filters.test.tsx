/*
 * Runs the filter screens against the real store and navigator, with prepared answers in place of
 * the server. A test sets the answers, opens a stack of routes through `show`, presses texts or
 * emits 'apply-filters', and then looks at the screen, the open routes, the store or the recorded
 * requests. Store and navigator are shared by the tests, so `show` dispatches CLEAR_INITIAL_DATA
 * and sets the route stack before it renders.
 */
import '@/slices';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { MssPageEnum } from '@/core/codes';
import { eventEmitter } from '@/core/emitter';
import { useAppSelector } from '@/core/hooks';
import { provide } from '@/core/parts';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { searchEmpoyees } from './actions';
import { screens } from './screens';

/**
 * The key is the name in lower case: value('Pier') gives the key 'pier', which is what the request
 * bodies below contain.
 */
const value = (Name: string) => ({ GuidKey: Name.toLowerCase(), Name });
const filter = (Name: string, FilterType: number, more: object = {}) => ({
  FilterItemGuidKey: `filter ${Name}`,
  Name,
  FilterType,
  ActiveItems: null,
  ...more,
});
/**
 * Department has Location's type, 0, as its parent, so a changed Location opens Department again.
 */
const filters = [
  filter('Location', 0, { ActiveItems: [value('Pier')] }),
  filter('Department', 1, { ParentFilterTypes: [0], ActiveItems: [value('Kitchen')] }),
];

/**
 * An empty async act lets promises that are already resolved, and the renders they cause, finish
 * before the test goes on.
 */
const settle = () => act(async () => {});
const press = (text: string | RegExp) => act(async () => void fireEvent.press(screen.getByText(text)));
const apply = () => act(async () => eventEmitter.emit('apply-filters'));
const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);

/** The open pages of this feature, one over the other. */
function Pages() {
  // The selected value isn't used. Selecting it makes this component render again when the route
  // changes, since reading the navigator alone wouldn't.
  useAppSelector(({ routerReducer }) => routerReducer.route);
  return navigator.getCurrentRoutes().map((route, position) => {
    const Screen: ComponentType<any> | undefined = screens[route.title as keyof typeof screens];
    return Screen && <Screen key={position} testID="screen" route={route} navigator={navigator} />;
  });
}

async function show(...pages: Route[]) {
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  navigator.immediatelyResetRouteStack(pages);
  render(
    <Provider store={store}>
      <Pages />
    </Provider>,
  );
  await settle();
}

/**
 * Returns the array that requests are recorded in. Tests empty it in place with `length = 0` to
 * look at later requests alone, and change `answers` afterwards to have a later request answered
 * differently.
 */
async function openFilters(pageType: MssPageEnum, answers: Record<string, unknown>) {
  const asked = answerWith(answers);
  await show({ ..._navPages.Attendance }, { ..._navPages.SelectMSSFilter, data: { pageType } });
  return asked;
}

/** Opens the values of a filter, ticks some, and goes back. */
async function choose(name: string, ...values: string[]) {
  // Pressing a value toggles it, so one that is already chosen would be unticked. Without values
  // the page is just opened and left.
  await press(name);
  for (const text of values) {
    await press(text);
  }
  await act(async () => navigator.pop());
}

test('changed filters are confirmed together, once, and the page loads anew', async () => {
  const answers = {
    '/Filter': filters,
    '/Filter/ListValues': ['Pier', 'Harbour'].map(value),
    '/Filter/Confirm': { Success: true },
  };
  const asked = await openFilters(MssPageEnum.attendance, answers);
  const heard = jest.fn();
  eventEmitter.on('apply-filters-success', heard);
  await choose('Location', 'Harbour');
  expect(screen.getByText('Pier, Harbour')).toBeTruthy();
  // Location went from Pier to Pier and Harbour, which is a different choice, so Department below
  // it lost Kitchen.
  expect(screen.queryByText('Kitchen')).toBeNull();
  asked.length = 0;

  // Both events come before the server's reply. applyFilters turns the second one down while
  // isApplyingFilters is set, so a single PATCH is expected.
  await act(async () => {
    eventEmitter.emit('apply-filters');
    eventEmitter.emit('apply-filters');
  });
  eventEmitter.off('apply-filters-success', heard);
  expect(asked).toMatchObject([
    {
      path: 'PATCH /Filter/Confirm',
      body: [
        { FilterItemGuidKey: 'filter Location', ActiveItemGuidKeys: ['pier', 'harbour'] },
        { FilterItemGuidKey: 'filter Department', ActiveItemGuidKeys: null },
      ],
    },
  ]);
  expect(heard).toHaveBeenCalledTimes(1);
  expect(titles()).toEqual(['Attendance']);
});

test('a refused change keeps the page and what was chosen', async () => {
  await openFilters(MssPageEnum.approvals, { '/Filter': filters, '/Filter/Confirm': { Success: false } });
  await press('Reset all filters');
  await apply();
  expect(titles()).toEqual(['Attendance', 'SelectMSSFilter']);
  // Both filters were reset, and the refusal must not bring Pier and Kitchen back.
  expect(screen.getAllByText('All')).toHaveLength(2);
  expect(store.getState().alertReducer.alertText).not.toBe('');
});

test('filters that never came are not confirmed as none', async () => {
  // Nothing is prepared for '/Filter', so loading fails and the store's pageType is null.
  // applyFilters compares it with the page and returns before any request.
  const answers: Record<string, unknown> = { '/Filter/Confirm': { Success: true } };
  const asked = await openFilters(MssPageEnum.dashboard, answers);
  asked.length = 0;
  await apply();
  expect(asked).toEqual([]);

  answers['/Filter'] = filters;
  await press('Try again');
  // reloadPage dispatches what this function returns, so the mock has to return a thunk.
  const getDashboardData = jest.fn(() => () => {});
  provide({ getDashboardData });
  await apply();
  expect(getDashboardData).toHaveBeenCalledTimes(1);
});

test('a choice outlasts values that fail, come late, or belong to another filter', async () => {
  const slow = later<unknown>();
  const answers: Record<string, unknown> = { '/Filter': filters };
  await openFilters(MssPageEnum.attendance, answers);
  // The values have no answer yet and fail to load. The page is left in its 'error' state, so
  // `onDone` isn't called and Pier stays.
  await choose('Location');
  expect(screen.getByText('Pier')).toBeTruthy();

  // Now the page is left while the values are still on their way, which must keep the choice too.
  answers['/Filter/ListValues'] = slow.answer;
  await choose('Location');
  answers['/Filter/ListValues'] = [value('Kitchen'), value('Bar')];
  await press('Department');
  // Location's late values arrive while Department's are shown. They are no longer the latest
  // request, so they must not replace Kitchen and Bar.
  await act(async () => slow.give([value('Pier')]));
  expect(screen.getByRole('checkbox', { name: 'Kitchen', checked: true })).toBeTruthy();
  await act(async () => navigator.pop());
  expect(store.getState().MSSFilterReducer.filtersValues).toEqual([]);
});

const employee = (EmployeeName: string) => ({
  EmployeeGuidKey: EmployeeName,
  EmployeeName,
  EmployeeCode: 'H-1',
  HasAvatar: false,
});

test('the last search counts, and the employee who is picked narrows only the page that was searched', async () => {
  const slow = later<unknown>();
  // The search for 'a & b' is held back, recognised by its encoded form at the end of the path;
  // other searches are answered at once.
  const asked = answerWith({
    '/Filter/Employee': (_: unknown, path: string) =>
      path.endsWith('a%20%26%20b') ? slow.answer() : [employee('Ann'), employee('Anna')],
  });
  const page = { pageEnumeration: MssPageEnum.timesheetAuth, index: 2, needInitialFetch: true };
  await show(
    { ..._navPages.TimesheetAuthorisation },
    { ..._navPages.FilteredEmployeesPage, ...page, inputText: 'a & b' },
  );
  expect(asked[0]!.path).toBe('GET /Filter/Employee?pageType=200&take=9999&skip=0&searchKey=a%20%26%20b');
  await act(async () => store.dispatch(searchEmpoyees('ann', MssPageEnum.timesheetAuth)));
  // The older search is answered last. Two rows, Ann and Anna, show that Bea was dropped.
  await act(async () => slow.give([employee('Bea')]));
  expect(screen.getAllByTestId('searched-employee')).toHaveLength(2);

  await press('Anna (H-1)');
  expect(titles()).toEqual(['TimesheetAuthorisation']);
  expect(store.getState().employeeSearchReducer).toMatchObject({
    isActiveTimesheetAuthFilter: true,
    filteredEmployeeTimesheetAuth: 'Anna',
    filtedDataInTimesheetAuth: [employee('Anna')],
    isActiveAttendanceFilter: false,
    isActiveApprovalsFilter: false,
  });
});

test('“Try again” asks for what was typed last', async () => {
  const answers: Record<string, unknown> = {};
  const asked = answerWith(answers);
  const page = { pageEnumeration: MssPageEnum.approvals, inputText: 'ann' };
  await show({ ..._navPages.Approvals }, { ..._navPages.FilteredEmployeesPage, ...page });
  // Both searches fail for want of an answer. The route still says 'ann', so a retry that used the
  // route's text instead of the last one searched would ask for the wrong name.
  await act(async () => store.dispatch(searchEmpoyees('bea', MssPageEnum.approvals)));
  answers['/Filter/Employee'] = [employee('Bea')];
  await press('Try again');
  expect(asked.at(-1)!.path).toMatch(/searchKey=bea$/);
  expect(screen.getByText('Bea (H-1)')).toBeTruthy();
});
