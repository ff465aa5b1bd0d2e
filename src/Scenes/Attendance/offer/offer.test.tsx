/*
 * Tests the way of a shift offer, from the planned shift through the choice of people to the
 * request that sends it. Some tests call the payload functions directly, others render the pages
 * on the app's shared store, and those about paging and repeated offers dispatch actions on a
 * store of their own. Server answers are set by path, and the requests that went out are gathered
 * in `asked`. The helper `later` holds an answer back until the test gives it, which fixes the
 * order in which overlapping requests end.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { initialTimesheetEditor } from '@/core/state/timesheetEditor';
import { store } from '@/core/store';
import { makeTestStore } from '@/core/testStore.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import * as alert from '@/platform/alert';

import { enterCompany } from '../attendance.testing';
import * as actions from './actions';
import { AvailableEmployeesScreen } from './AvailableEmployeesScreen';
import { toChangedOffer, toEditorData, toExistingOffer } from './payload';
import { SendOfferPage } from './SendOfferPage';

/**
 * The shift runs past midnight and its break lies on the second day, so a mix-up of start day and
 * end day shows in the results.
 */
const shift = {
  RosterGuidKey: 'roster',
  DTRStart: '2024-03-04T22:00',
  DTREnd: '2024-03-05T06:00',
  DTRBreakStart: '2024-03-05T02:00',
  DTRBreakEnd: '2024-03-05T02:30',
  LDR: { Location: 'Pier', LocationGuidKey: 'pier', DepartmentGuidKey: 'events', RoleGuidKey: 'waiter' },
  Comments: null,
} as never;
const offer = toExistingOffer(shift);
/**
 * The name is also the key, so the keys in a request body can be read as names.
 */
const person = (name: string, Status = 0) =>
  ({ EmployeeGuidKey: name, EmployeeName: name, EmployeeCode: '1', HasAvatar: false, Status }) as never;
/**
 * Numbered from `from` on: `people(2, 20)` gives p20 and p21, which is what would follow
 * `people(20)`.
 */
const people = (count: number, from = 0) => Array.from({ length: count }, (_, i) => person(`p${from + i}`));

const list = '/Attendance/ShiftOffer/EmployeeList';
/**
 * Lets the answers that are already waiting arrive, and the renders that they cause finish.
 */
const settle = () => act(async () => {});
const top = () => navigator.getCurrentRoutes().at(-1) as Route;
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));

/**
 * The page is pushed on the navigator as well as rendered, because leaving it is checked by the
 * routes. With `useExistingRoster` the offer goes out by PUT for the planned shift, without it by
 * POST as a new one.
 */
function openEmployees(useExistingRoster?: boolean) {
  const pageProps = { shiftData: offer, useExistingRoster };
  navigator.push({ ..._navPages.AvailableEmployees, pageProps });
  return render(
    <Provider store={store}>
      <AvailableEmployeesScreen testID="s" route={top()} navigator={navigator} {...pageProps} />
    </Provider>,
  );
}
// The store and the navigator are shared by the tests, so each begins with Attendance as the only
// route.
beforeEach(() => {
  enterCompany();
  navigator.resetTo({ ..._navPages.Attendance });
});

test('a copy that was moved to another day is offered on that day, with its break', () => {
  const employee = { key: 'ann', name: 'Ann' };
  const edited = { ...initialTimesheetEditor(), ...toEditorData(shift, employee) };
  const same = { DTRBreakStart: '2024-03-05T02:00', Breaklength: 30, LocationGuidKey: 'pier' };
  expect(toChangedOffer(shift, edited)).toMatchObject({ DTRStart: '2024-03-04T22:00', ...same });
  // Only the days change; the times of day still come from `startTime` and `endTime`. The break at
  // 02:00 lies after midnight, so it has to land on the 9th, the day on which the moved shift
  // ends, and not on the 8th.
  const moved = { ...edited, startDay: '2024-03-08T00:00', endDay: '2024-03-09T00:00' };
  expect(toChangedOffer(shift, moved)).toMatchObject({
    RosterItemGuidKey: 'roster',
    DTRStart: '2024-03-08T22:00',
    DTREnd: '2024-03-09T06:00',
    DTRBreakStart: '2024-03-09T02:00',
    Breaklength: 30,
  });
});

// Break lengths are measured by the clock's face: 02:30 to 03:00 counts as 30 minutes even where
// the clocks skip that hour. Seconds aren't rounded away either, so 02:00:00 to 02:30:30 gives
// 30.5.
test.each([
  ['no break', { DTRBreakStart: null, DTRBreakEnd: null }, null, 0],
  [
    'a break in the hour that the clocks skip',
    { DTRBreakStart: '2026-10-04T02:30', DTRBreakEnd: '2026-10-04T03:00' },
    '2026-10-04T02:30',
    30,
  ],
  ['half a minute more', { DTRBreakEnd: '2024-03-05T02:30:30' }, '2024-03-05T02:00', 30.5],
])('a planned shift with %s', (_, changes, DTRBreakStart, Breaklength) => {
  const changed = { ...(shift as object), ...changes } as never;
  expect(toExistingOffer(changed)).toMatchObject({ DTRBreakStart, Breaklength });
  // The editor refuses a break without times.
  expect(toEditorData(changed, { key: '', name: '' }).breaks).toHaveLength(DTRBreakStart ? 1 : 0);
});

test('a copy can be changed only where the company allows it', async () => {
  const route = { ..._navPages.SendOfferPage } as Route;
  const props = { shiftData: shift, employee: { key: 'ann', name: 'Ann' } };
  render(
    <Provider store={store}>
      <SendOfferPage testID="s" route={route} navigator={navigator} {...props} />
    </Provider>,
  );
  // The press fills the timesheet editor from the shift and opens it. Here it opens as read only,
  // so the copy can be sent but not changed.
  await press('Duplicate and send shift');
  const { pageProps, title } = top();
  expect({ title, pageProps }).toMatchObject({
    title: 'NewTimesheetPage',
    pageProps: { isReplaceMode: true, isReadOnlyMode: true },
  });
  // The editor page isn't rendered here, so the test calls its callback with the editor's state in
  // its place. The offer that follows is a copy, hence `useExistingRoster: false`.
  act(() => pageProps!.onCreate(store.getState().timesheetEditorReducer));
  expect(top()).toMatchObject({
    title: 'AvailableEmployeesScreen',
    pageProps: { useExistingRoster: false, shiftData: { DTRStart: '2024-03-04T22:00' } },
  });
});

test('the offer goes to those who were ticked, in that order; a failure keeps them ticked', async () => {
  const answers: Record<string, unknown> = {
    [list]: [person('Ann'), person('Bea', 2), person('Cem', 7)],
    'PUT /Attendance/ShiftOffer': { Success: false },
  };
  // `answers` is looked up when a request comes in, so changing the object later changes the next
  // answer.
  const asked = answerWith(answers);
  openEmployees(true);
  await settle();
  const send = () => screen.getByTestId('send-offer-button');
  // Nobody is ticked yet, and an offer to nobody can't be sent.
  expect(send().props.accessibilityState.disabled).toBe(true);
  // Ticked against the order of the list: each tick is added at the end of the selection, so the
  // body must say Cem before Ann.
  await press('Cem');
  await press('Ann');
  // Refused by the first answer. No success is shown and both stay ticked, so the second press
  // needs no new choice.
  await press('Send offer');
  expect(screen.queryByText('Success!')).toBeNull();
  answers['PUT /Attendance/ShiftOffer'] = { Success: true };
  await press('Send offer');
  expect(asked.at(-1)).toMatchObject({
    path: 'PUT /Attendance/ShiftOffer',
    body: { EmployeeGuidKeys: ['Cem', 'Ann'], DTRStart: '2024-03-04T22:00', Breaklength: 30 },
  });
  // The shift has null as its comment, which is left out of the body instead of being sent.
  expect(asked.at(-1)!.body).not.toHaveProperty('Comments');
  // Confirming goes back past the employee page to Attendance and clears the ticks, so the next
  // offer begins with nobody.
  await press('OK');
  expect(navigator.getCurrentRoutes().map(({ title }) => title)).toEqual(['Attendance']);
  expect(store.getState().attendanceReducer.selectedEmployeesGuids).toEqual([]);
});

test('an offer that is out only then says so on no other page', async () => {
  // The answer stays open while the first page is left and a second one for the same shift is
  // opened.
  const sent = later<unknown>();
  const asked = answerWith({ [list]: [person('Ann')], 'POST /Attendance/ShiftOffer': () => sent.answer() });
  const first = openEmployees();
  await settle();
  await press('Ann');
  await press('Send offer');
  await act(async () => navigator.pop());
  first.unmount();
  openEmployees();
  await settle();
  await act(async () => sent.give({ Success: true }));
  expect(asked.filter(({ path }) => path === 'POST /Attendance/ShiftOffer')).toHaveLength(1);
  // The flag lives in the store and turns true for whichever page is open. A page therefore can't
  // go by the flag alone, or the second one would report an offer that it never sent.
  expect(store.getState().attendanceReducer.isSendOfferLoaded).toBe(true);
  expect(screen.queryByText('Success!')).toBeNull();
});

const path = 'POST /Attendance/ShiftOffer';
const earlier = { ...offer, EmployeeGuidKeys: ['ann'] };
/**
 * Another end and another person, but the same planned shift: a correction still counts as a
 * second offer of it.
 */
const corrected = { ...earlier, DTREnd: '2024-03-05T07:00', EmployeeGuidKeys: ['bea'] };

// The last column tells how the first try ends: `before` loses its answer, `meanwhile` has none
// yet when the second try begins, `unseen` and `seen` succeed without and with the page still
// open, and `refused` gets a clear no.
test.each([
  ['its answer was lost', earlier, 'before'],
  ['its answer was lost and it was corrected', corrected, 'before'],
  ['the line is slow and its page was left', earlier, 'meanwhile'],
  ['it went out after its page was left', earlier, 'unseen'],
  ['it went out', earlier, 'seen'],
  ['it was refused', earlier, 'refused'],
])('a shift is offered a second time when %s: only by who says so', async (_, next, end) => {
  const { dispatch, getState } = makeTestStore({ userReducer: { sessionToken: `session ${_}` } });
  // Reset for each case, since the number of questions is counted below. Answer 0 stands for not
  // sending again.
  const ask = jest.spyOn(alert, 'showAlert').mockReset().mockResolvedValue(0);
  const first = later<unknown>();
  // The first request waits for `first`, the second succeeds at once. A third would find no reply
  // and fail.
  const replies = [first.answer, () => ({ Success: true })];
  const asked = answerWith({ [path]: () => replies.shift()!() });
  const isWatched = () => end !== 'unseen';
  const sending = dispatch(actions.sendOffer({ offer: earlier }, isWatched));
  // `unseen`, `seen` and `meanwhile` aren't in the table and fall back to success.
  const reply = { before: new Error('cut'), refused: { Success: false } }[end] ?? { Success: true };
  if (end !== 'meanwhile') {
    first.give(reply);
    // A lost answer and a refusal both give false; only the text of the alert tells that a lost
    // one may have got through.
    expect(await sending).toBe(['seen', 'unseen'].includes(end));
  }
  if (end === 'before') {
    expect(getState().alertReducer.alertText).toMatch(/the offer may be out/);
  }

  const again = dispatch(actions.sendOffer({ offer: next }));
  // For `meanwhile` this is the moment when the first answer arrives, after the second try has
  // begun.
  first.give(reply);
  // The person is asked unless the outcome is known to them: a success that was seen or a refusal
  // lets the second offer out at once. In the other three cases the answer 0 stops it, so one
  // request remains.
  const mayBeOut = !['seen', 'refused'].includes(end);
  expect(await again).toBe(!mayBeOut);
  expect(ask).toHaveBeenCalledTimes(mayBeOut ? 1 : 0);
  expect(asked).toHaveLength(mayBeOut ? 1 : 2);
  if (mayBeOut) {
    // With answer 1 the offer does go out, with the people of the second try and not those of the
    // first.
    ask.mockResolvedValue(1);
    expect(await dispatch(actions.sendOffer({ offer: next }))).toBe(true);
    expect(asked.at(-1)!.body.EmployeeGuidKeys).toEqual(next.EmployeeGuidKeys);
  }
});

test('employees that can’t be had are not the same as nobody', async () => {
  // With no answer set for the list the request fails, which has to offer another try and not
  // claim that nobody is available.
  const answers: Record<string, unknown> = {};
  answerWith(answers);
  openEmployees();
  await settle();
  expect(screen.queryByText(/no available people/)).toBeNull();
  answers[list] = [];
  await press('Try again');
  expect(screen.getByText(/no available people/)).toBeTruthy();
});

test('a further page that can’t be had can be asked for again', async () => {
  // Twenty make a full page, so the list expects more and asks again at its end.
  const answers: Record<string, unknown> = { [list]: people(20) };
  answerWith(answers);
  openEmployees();
  await settle();
  delete answers[list];
  await act(async () => void fireEvent(screen.getByTestId('list'), 'endReached'));
  answers[list] = people(2, 20);
  await press('Try again');
  // The failed page left no gap and no double: p0 to p19 are followed by p20 and p21. These two
  // make a short page, so nothing is left to ask for.
  expect(store.getState().attendanceReducer.availableEmployees).toEqual(people(22));
  expect(screen.queryByText('Try again')).toBeNull();
});

test('a further page that comes after a refresh is dropped, and a short page is the last', async () => {
  const { dispatch, getState } = makeTestStore();
  const slice = () => getState().attendanceReducer;
  const query = { rosterKey: 'roster', startDate: '', endDate: '', take: 20 };
  const slow = later<unknown>();
  // Read anew at each request, so every step below can set what the next request gets.
  let answer: (path: string) => unknown = () => people(20);
  answerWith({ [list]: (_: unknown, path: string) => answer(path) });
  await dispatch(actions.getAvailableEmployees(query));
  expect(slice().hasLoadedAllEmployees).toBe(false);

  answer = () => slow.answer();
  // Not awaited: this page must still be under way when the refresh starts and ends.
  const more = dispatch(actions.getMoreEmployees({ ...query, skip: 20 }));
  answer = () => people(20, 1);
  await dispatch(actions.refreshEmployees(query));
  // The late page holds p20 to p24. Had it been taken in, p20 would stand twice, and its five rows
  // would have marked the list as complete.
  slow.give(people(5, 20));
  await more;
  expect(slice()).toMatchObject({
    availableEmployees: people(20, 1),
    isLoadingMoreEmployees: false,
    hasLoadedAllEmployees: false,
  });
  // Answers only a request that skips 20, so the next page must be counted from the refreshed
  // list. It holds p21 and p22, which makes 22.
  answer = (path) => (path.includes('skip=20') ? people(2, 21) : undefined);
  await dispatch(actions.getMoreEmployees({ ...query, skip: 20 }));
  expect(slice().availableEmployees).toHaveLength(22);
  expect(slice().hasLoadedAllEmployees).toBe(true);

  // One of 22 is ticked, so "all" first completes the selection; only when all 22 are ticked does
  // it clear it.
  dispatch(actions.toggleAvailableEmployee('p3'));
  dispatch(actions.selectAllAvailableEmployees());
  expect(slice().selectedEmployeesGuids).toHaveLength(22);
  dispatch(actions.selectAllAvailableEmployees());
  expect(slice().selectedEmployeesGuids).toEqual([]);
});
