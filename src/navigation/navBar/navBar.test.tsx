/*
 * Draws the bar over the app's own store and navigator and checks what presses and typed text do
 * to the pages, the state and the mocked parts. A test lays out the stack, acts on the bar or
 * dispatches `pressBack()`, and reads the result from `titles()`, the store or a mock's calls.
 * Store and navigator live on from test to test, so each test sets the pages it starts from.
 * Timers are faked, so a pause passes only when a test advances the clock.
 */
import '@/slices';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import { Provider } from 'react-redux';

import { setKeyboardIndent } from '@/core/appActions';
import { actionTypes } from '@/core/actionTypes';
import { eventEmitter } from '@/core/emitter';
import { provide } from '@/core/parts';
import { store } from '@/core/store';
import { l } from '@/localisation/l';

import { setRoute } from '../actions';
import { titles } from '../appShell.testing';
import { pressBack } from '../back';
import { changeMultiselectMode, chooseDepartment } from '../featureActions';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { NavBar } from '.';
import { EmployeeSearchField } from './EmployeeSearchField';

const set = (payload: object) => store.dispatch({ type: actionTypes.SET_INITIAL_ONBOARDING_DATA, payload });
/**
 * Gets the props of the leave questions at each drawing, so its last call tells which question is
 * open and holds the `toggleModal` that closes it.
 */
const drawn = jest.fn();
const search = jest.fn((..._question: unknown[]) => () => {});

beforeAll(() => {
  provide({ l, _navPages });
  provide({ searchEmpoyees: search, OnboardingQuitModals: (props) => (drawn(props), null) });
});

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

/**
 * Shows the last of the given pages and returns a counter of redraws, emptied after the first
 * drawing so that only later ones count.
 */
const open = (...pages: (keyof typeof _navPages)[]) => {
  // A copy of a page is a new visit to the navigator; the shared object itself could be matched to
  // a page still open from an earlier test.
  navigator.immediatelyResetRouteStack(pages.map((page) => ({ ..._navPages[page] })));
  const onRender = jest.fn();
  render(
    <Provider store={store}>
      <Profiler id="bar" onRender={onRender}>
        <NavBar openDrawer={() => {}} />
      </Profiler>
    </Provider>,
  );
  onRender.mockClear();
  return onRender;
};

test('back says so and closes the page, and other news redraws nothing', () => {
  const onRender = open('SettingsPage', 'Languages');
  act(() => void store.dispatch(setKeyboardIndent(120)));
  expect(onRender).not.toHaveBeenCalled();

  const heard = jest.fn();
  eventEmitter.on('did-press-navigation-back', heard);
  fireEvent.press(screen.getByTestId('nav-back-arrow-button'));
  // The emitter is shared, so the listener must go before another test presses back.
  eventEmitter.off('did-press-navigation-back', heard);
  expect(heard).toHaveBeenCalledTimes(1);
  expect(titles()).toEqual(['SettingsPage']);
  expect(screen.getByTestId('nav-title')).toHaveTextContent('Settings');
});

test('a double tap on the arrow closes one page', () => {
  // Three pages, so that a second tap that counted would show: it would leave `SettingsPage` alone
  // instead of two pages.
  open('SettingsPage', 'Languages', 'Theme');
  const tap = () => fireEvent.press(screen.getByTestId('nav-back-arrow-button'));
  tap();
  tap();
  expect(titles()).toEqual(['SettingsPage', 'Languages']);
  act(() => jest.advanceTimersByTime(350));
  tap();
  expect(titles()).toEqual(['SettingsPage']);
});

test('the arrow and the back button of the phone both ask before changes are lost', () => {
  open('UploadsPage', 'DocumentEditorPage');
  act(() => {
    // One field differs, `Comments` going from empty to 'new', which is enough for the press to
    // ask instead of close.
    const before = { DocumentNumber: '7', Comments: '' };
    set({ currentDocumentWithoutChanges: before, currentEditableDocument: { ...before, Comments: 'new' } });
  });
  act(() => jest.advanceTimersByTime(350));
  const isAsked = () => drawn.mock.lastCall[0].modalCloseWithoutChanges;
  fireEvent.press(screen.getByTestId('nav-back-arrow-button'));
  expect(isAsked()).toBe(true);
  act(() => drawn.mock.lastCall[0].toggleModal('modalCloseWithoutChanges'));
  expect(isAsked()).toBe(false);
  act(() => void store.dispatch(pressBack()));
  expect(isAsked()).toBe(true);
  expect(titles()).toEqual(['UploadsPage', 'DocumentEditorPage']);
});

test('the back button of the phone leaves views within a page, and the offer of a shift, as the arrow does', () => {
  const back = () => act(() => void store.dispatch(pressBack()));
  open('Attendance');
  const department = { departmentKey: 'kitchen', departmentName: 'Kitchen', employeeCount: 4 };
  act(() => void store.dispatch(chooseDepartment(department)));
  // `Attendance` is the only page, so a plain pop would change nothing; the press must close the
  // department instead.
  back();
  expect(store.getState().attendanceReducer.departmentKey).toBeNull();

  act(() => {
    navigator.resetTo({ ..._navPages.OffersPage });
    const offers = [{ GuidKey: 'offer', DateTimeStart: '2026-03-04T08:00' }];
    store.dispatch({ type: actionTypes.OFFERS.GET.SUCCESS, offers });
    store.dispatch({ type: actionTypes.SET_ROSTER_DATE, date: '2026-03-04' });
  });
  back();
  expect(store.getState().rosterReducer.selectedRosterDate).toBeNull();

  act(() => {
    navigator.resetTo({ ..._navPages.TimesheetAuthorisation });
    store.dispatch(changeMultiselectMode(true));
  });
  // The selection belongs to the bar's right control, which the guard looks at before the left
  // one.
  back();
  expect(store.getState().timesheetAuthorisationReducer.multiselectMode).toBe(false);

  // The editor has made the missing timesheet and is used up.
  act(() =>
    navigator.immediatelyResetRouteStack([
      { ..._navPages.Attendance },
      { ..._navPages.AttendanceDetails },
      { ..._navPages.NewTimesheetPage },
      { ..._navPages.SendOfferPage },
    ]),
  );
  // A plain pop would stop at `NewTimesheetPage`; going to `AttendanceDetails` takes both pages
  // above it away, four pages becoming two.
  back();
  expect(titles()).toEqual(['Attendance', 'AttendanceDetails']);
});

test('an employee is searched for in one field that lasts from the list to the results', () => {
  open('Attendance');
  act(() => void store.dispatch(setRoute({ ..._navPages.EmployeeSearchPage, index: 1 })));
  const field = () => screen.getByTestId('attendance-employee-search-field');
  const type = (text: string) => {
    fireEvent.changeText(field(), text);
    act(() => jest.advanceTimersByTime(500));
  };
  fireEvent(field(), 'focus');
  // Without its spaces this is two letters, too few to open the results; 'ava' with three does.
  type(' av ');
  expect(titles()).toEqual(['Attendance']);
  type('ava');
  expect(titles()).toEqual(['Attendance', 'FilteredEmployeesPage']);
  expect(field().props.value).toBe('ava');

  // Only a space is added, so there is nothing new to search for. 'aval' then asks once, and the
  // further 2000 ms bring no repeat.
  type('ava ');
  expect(search).not.toHaveBeenCalled();
  type('aval');
  act(() => jest.advanceTimersByTime(2000));
  expect(search.mock.calls).toEqual([['aval', '100']]);

  fireEvent.changeText(field(), '');
  expect(titles()).toEqual(['Attendance']);
});

test('a field that starts with a name opens the results, unless it is drawn anew over them', () => {
  const titlesAfter = (isOnResults: boolean) => {
    const pages: (keyof typeof _navPages)[] = isOnResults
      ? ['Attendance', 'FilteredEmployeesPage']
      : ['Attendance'];
    navigator.immediatelyResetRouteStack(pages.map((page) => ({ ..._navPages[page] })));
    render(
      <Provider store={store}>
        <EmployeeSearchField
          pageEnumeration="100"
          placeholder="Search"
          inputText="ava"
          isOnResults={isOnResults}
          autoFocus={false}
        />
      </Provider>,
    );
    return titles();
  };
  expect(titlesAfter(false)).toEqual(['Attendance', 'FilteredEmployeesPage']);
  expect(titlesAfter(true)).toEqual(['Attendance', 'FilteredEmployeesPage']);
});

test('words typed for a picker are reported once typing has paused, and not after it closed', () => {
  const getEmployees = jest.fn((..._query: unknown[]) => () => {});
  provide({ getEmployees });
  open('NewTimesheetPage', 'Employees');
  const field = screen.getByTestId('employees-search-field');
  // 'a' is replaced after 200 ms, before its pause is over, and the wait starts anew. 'av ' then
  // rests for 300 ms and is reported once, trimmed.
  fireEvent.changeText(field, 'a');
  act(() => jest.advanceTimersByTime(200));
  fireEvent.changeText(field, 'av ');
  act(() => jest.advanceTimersByTime(300));
  expect(getEmployees.mock.calls).toEqual([[{ pageType: '200', searchKey: 'av' }]]);
  fireEvent.changeText(field, 'ava');
  // The picker closes while 'ava' is still waiting, and the 300 ms after that must not report it.
  act(() => navigator.pop());
  act(() => jest.advanceTimersByTime(300));
  expect(getEmployees).toHaveBeenCalledTimes(1);
});
