/*
 * Tests the calendar page as a person uses it: what cards say and open, which rights show the add
 * button, which day is selected, and when events are loaded again. `open` prepares the shared
 * store, the navigator and the server's answers, then renders the page and gives it a size. It
 * returns the answers, which a test may change for later requests, and the list of requests made.
 * Days are counted from the real today, except where a test needs a fixed month.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith } from '@/core/answers.testing';
import { CalendarEventStatus, CalendarEventType } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import { now, parse, toDay } from '@/core/dates';
import type { CalendarEvent } from '@/core/state/calendar';
import { store } from '@/core/store';
import { scrollToCenter, setCalendarView } from '@/navigation/featureActions';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { CalendarPage } from './CalendarPage';

const { available, preferred, leave, roster, rosterOffer, publicHoliday } = CalendarEventType;
const { approved, confirmed, requested } = CalendarEventStatus;
/**
 * Taken once when the tests load, so all events and expectations speak of the same day.
 */
const today = toDay(now());
const inDays = (count: number) => toDay(parse(today).add(count, 'day'));

/**
 * A shift from 9:00 to 17:00 unless `changes` says otherwise, as these are spread last. The key is
 * made of type and day, so two events of one type on one day would share it.
 */
const event = (Type: number, changes: Partial<CalendarEvent> = {}, day = today): CalendarEvent => ({
  GuidKey: `${Type} on ${day}`,
  Type,
  Status: confirmed,
  DateTimeStart: `${day}T09:00`,
  DateTimeEnd: `${day}T17:00`,
  LDR: { Location: 'Pier', Department: null, Role: 'Cook' },
  ...changes,
});

const allRights = ['addEditLeaveRequest', 'addEditAvailability'];

/**
 * `rights` belong to the person and `features` to the service; some actions need both, so they are
 * set apart.
 */
interface Visit {
  events?: CalendarEvent[];
  rights?: object;
  features?: string[];
  initialDate?: string;
}

/** Opens the calendar at its natural size, for somebody with these rights. */
async function open({ events = [], rights = {}, features = allRights, initialDate }: Visit = {}) {
  const answers = { '/Calendar/GetCalendarByDateRange': events as unknown };
  const asked = answerWith(answers);
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  const { accessLevelPermissionsReducer } = store.getState();
  // Leave requests are allowed by default, and `rights` comes last so that a test can take that or
  // any other right away.
  const payload = { ...accessLevelPermissionsReducer, canMakeLeaveRequests: true, ...rights };
  store.dispatch({ type: 'SET_ACCESS_LEVEL_PERMISSIONS', payload });
  store.dispatch({ type: 'USER.SET_FEATURES', payload: features });
  navigator.resetTo({ ..._navPages.CalendarPage });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <CalendarPage testID="screen" route={route} navigator={navigator} initialDate={initialDate} />
    </Provider>,
  );
  // No layout is measured in tests, so the frame is told its size by hand, as a phone would do
  // after the first render.
  const frame = await screen.findByTestId('calendar-frame');
  await act(async () => {
    fireEvent(frame, 'layout', { nativeEvent: { layout: { width: 390, height: 600 } } });
  });
  return { asked, answers };
}

/**
 * The first card that has the text somewhere inside it. Without one, the result is undefined
 * despite the type.
 */
const card = (text: string | RegExp) =>
  screen.getAllByTestId('calendar-agenda-item').find((each) => within(each).queryByText(text))!;
const press = (element: any) =>
  act(async () => {
    fireEvent.press(element);
    // Waits for one frame inside `act`, so that work put off until then is done before the test
    // goes on.
    await new Promise((resolve) => requestAnimationFrame(resolve));
  });
const calendar = () => store.getState().calendarReducer;
const top = () => navigator.getCurrentRoutes().at(-1)!;

// The last column is the page that must be on top after the press; null means that the press leads
// nowhere.
test.each<[string, CalendarEvent, Visit, object | null]>([
  [
    'a shift',
    event(roster, { Roster: { Area: 'Deck' }, ShiftType: 'Ordinary' }),
    {},
    {
      title: 'RosterDetailsPage',
      pageProps: expect.objectContaining({
        Roster: { Area: 'Deck' },
        ShiftType: 'Ordinary',
        LDR: expect.anything(),
      }),
    },
  ],
  ['a shift without details', event(roster), {}, null],
  ['an offer', event(rosterOffer, { Roster: {} }), {}, null],
  ['a holiday', event(publicHoliday), {}, null],
  ['leave', event(leave), {}, { title: 'CalendarOptionsPage', pageProps: { tab: 0 } }],
  ['leave, without the right', event(leave), { rights: { canMakeLeaveRequests: false } }, null],
  ['leave, at a service without it', event(leave), { features: ['addEditAvailability'] }, null],
  [
    'an availability',
    event(available),
    { rights: { canMakeLeaveRequests: false } },
    { title: 'CalendarOptionsPage', pageProps: { tab: 1, availabilityKey: `0 on ${today}` } },
  ],
  [
    'an availability, without the right',
    event(available),
    { rights: { canViewLeaveAndAvailability: false } },
    null,
  ],
])('a press on %s opens what it should', async (_name, item, visit, page) => {
  await open({ ...visit, events: [item] });
  // Cards are pressed in the agenda. Opening a page also brings the month view back, so below the
  // flag is true exactly when a page was opened.
  act(() => void store.dispatch(setCalendarView(false)));
  await press(screen.getByTestId('calendar-agenda-item'));
  expect(top()).toMatchObject(page ?? { title: 'CalendarPage' });
  expect(calendar().isCalendarDisplayed).toBe(page !== null);
  // Leave hands its key over through the store, while an availability passes it in the page's
  // props. Anything else must leave the store's key empty.
  expect(store.getState().leaveRequestReducer.guidKey).toBe(
    page && item.Type === leave ? item.GuidKey : null,
  );
});

// Either leave or availability is enough for the button, but without the right to view them
// neither counts.
test.each<[string, Visit, boolean]>([
  ['leave alone', { features: ['addEditLeaveRequest'] }, true],
  ['availability alone', { rights: { canMakeLeaveRequests: false } }, true],
  ['neither', { features: [] }, false],
  ['a roster without leave and availability', { rights: { canViewLeaveAndAvailability: false } }, false],
])('with %s the add button shows as it should', async (_name, visit, isShown) => {
  await open(visit);
  expect(screen.queryByTestId('calendar-add-button') !== null).toBe(isShown);
});

test('cards say what, when and where, as far as the person may know', async () => {
  const rights = { canViewRosterEndTimes: false, canViewLocationField: false };
  // Six events make five cards, because the availability and the preferred hours of the same day
  // share one.
  await open({
    rights,
    events: [
      event(roster, { Roster: { IsNonAttended: true } }),
      event(leave, { Status: approved, IsCancellationRequested: true, LDR: null }),
      event(available, { Status: approved }, inDays(1)),
      event(preferred, { DateTimeStart: `${inDays(1)}T18:00`, DateTimeEnd: `${inDays(1)}T20:30` }, inDays(1)),
      event(leave, { Status: requested, IsCancellationRequested: true }, inDays(2)),
      event(publicHoliday, { LDR: null }, inDays(2)),
    ],
  });
  // Children that React keeps as several pieces are joined, so each text is compared as it reads
  // on the screen.
  const texts = screen.getAllByTestId('calendar-agenda-item').map((each) =>
    within(each)
      .getAllByText(/./)
      .map(({ props }) => [props.children].flat().join('')),
  );
  // The hidden end time becomes dashes and the location "Pier" appears nowhere. A wish to cancel
  // shows on the approved leave only; leave that is still requested keeps its plain status.
  expect(texts).toEqual([
    ['9:00 - --/--', 'Not attended', 'Roster (Confirmed)', 'Cook'],
    ['9:00 - 17:00', 'Leave (Cancellation requested)'],
    ['Availability (Approved)', 'Available: ', '9:00 - 17:00', 'Preferred: ', '18:00 - 20:30'],
    ['9:00 - 17:00', 'Leave (Requested)', 'Cook'],
    ['Public Holiday '],
  ]);
  expect(within(card('Not attended')).getByTestId('non-attended-hatch')).toBeTruthy();
});

test('a visit begins with today, or the day it was asked for, whatever was selected before', async () => {
  await open();
  expect(calendar().selectedDay).toBe(today);
  screen.unmount();
  // Leaving the page empties the loaded months, so the next visit can't show events of the one
  // before.
  expect(calendar().itemsByMonth).toEqual({});
  await open({ initialDate: '2026-03-04' });
  expect(calendar().selectedDay).toBe('2026-03-04');
  expect(screen.getByTestId('calendar-month')).toHaveTextContent('March 2026');
});

test('the add button takes along the day that the list has just been scrolled to', async () => {
  await open();
  const list = screen.getByTestId('calendar-agenda');
  // Rows have known offsets, so the third one after the initial row can be scrolled to exactly. It
  // is the day three days from today.
  const { offset } = list.props.getItemLayout(null, list.props.initialScrollIndex + 3);
  const size = { width: 390, height: 600 };
  fireEvent.scroll(list, {
    nativeEvent: { contentOffset: { x: 0, y: offset }, contentSize: size, layoutMeasurement: size },
  });
  const day = parse(inDays(3)).format('dddd D MMMM');
  // The page already marks the new day while the store still has today. The press on the button
  // must write it to the store, or the options page would begin with the wrong day.
  expect(screen.getByRole('button', { name: day, selected: true })).toBeTruthy();
  expect(calendar().selectedDay).toBe(today);
  await press(screen.getByTestId('calendar-add-button'));
  expect(calendar().selectedDay).toBe(inDays(3));
});

test('what was changed on the options page is loaded once on the way back', async () => {
  const { asked } = await open();
  act(() => void store.dispatch(setCalendarView(false)));
  // Emptied in place, since the recorder goes on writing to this same array.
  asked.length = 0;
  await press(screen.getByTestId('calendar-add-button'));
  // A page on top of the options page comes and goes. That isn't yet the way back to the calendar,
  // so nothing may be loaded.
  act(() => navigator.push({ ..._navPages.SelectPreloaded }));
  act(() => navigator.pop());
  expect(asked).toEqual([]);
  await act(async () => navigator.pop());
  expect(asked).toHaveLength(1);
  expect(calendar().isCalendarDisplayed).toBe(true);

  // Back from a page other than the options page nothing is loaded, so the count stays at one.
  await act(async () => navigator.push({ ..._navPages.SettingsPage }));
  await act(async () => navigator.pop());
  expect(asked).toHaveLength(1);
});

test('the month that is looked at is loaded anew, however far the selected day is', async () => {
  const { answers } = await open({ initialDate: '2026-03-04' });
  const next = screen.getByRole('button', { name: 'Next month' });
  // Four turns lead from March to July, while the selected day stays in March. Loading only around
  // the selected day would miss the leave on 20 July.
  for (let turns = 0; turns < 4; turns++) await press(next);
  await press(screen.getByTestId('calendar-add-button'));
  answers['/Calendar/GetCalendarByDateRange'] = [event(leave, {}, '2026-07-20')];
  await act(async () => navigator.pop());
  expect(screen.getByRole('button', { name: 'Monday 20 July, Leave' })).toBeTruthy();
});

test('"Today" turns the month back, and chooses today only in the agenda', async () => {
  await open({ initialDate: '2026-03-04' });
  // The flag is raised and lowered in separate steps, so the page gets to see it raised before it
  // is gone.
  const pressToday = async () => {
    await act(async () => void store.dispatch(scrollToCenter(true)));
    await act(async () => void store.dispatch(scrollToCenter(false)));
  };
  await pressToday();
  expect(screen.getByTestId('calendar-month')).toHaveTextContent(now().format('MMMM YYYY'));
  // In the month view only the month turns; the selected day stays in March until the same is done
  // in the agenda.
  expect(calendar().selectedDay).toBe('2026-03-04');
  act(() => void store.dispatch(setCalendarView(false)));
  await pressToday();
  expect(calendar().selectedDay).toBe(today);
});

test('a month that did not load can be asked for again', async () => {
  // An error as the answer makes the request fail; the replacement below is what the second try
  // gets.
  const { answers } = await open({ events: new Error('offline') as never });
  answers['/Calendar/GetCalendarByDateRange'] = [event(roster)];
  await press(await screen.findByText('Try again'));
  expect(await screen.findByText('Roster (Confirmed)')).toBeTruthy();
  expect(screen.queryByText('Try again')).toBeNull();
});

// Both numbers count days from the real today. A selection of today has to move with the date,
// from 0 to 1, but a day chosen on purpose stays at 3.
test.each([
  ['today goes on to the new day', 0, 1],
  ['another day stays', 3, 3],
])('back on the next morning, %s, and what was taken away is gone', async (_name, before, after) => {
  const { answers } = await open({ events: [event(roster)], initialDate: inDays(before) });
  const days = [inDays(before), inDays(after)];
  answers['/Calendar/GetCalendarByDateRange'] = [];
  const morning = parse(inDays(1)).hour(6).valueOf();
  // The clock is set to six o'clock tomorrow. The functions named here stay real, because awaited
  // work would otherwise wait for a clock that doesn't move.
  jest.useFakeTimers({ now: morning, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  await comeBack();
  jest.useRealTimers();
  // The first item is the same on both sides and only shows the starting day if the comparison
  // fails.
  expect([days[0], calendar().selectedDay]).toEqual(days);
  // The shift from the first load must not linger: the new answer is empty, so every month has to
  // be as well.
  expect(Object.values(calendar().itemsByMonth).flatMap(Object.values).flat()).toEqual([]);
});
