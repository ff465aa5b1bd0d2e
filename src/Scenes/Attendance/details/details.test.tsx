/*
 * Renders the details page against the real store and navigator, with the service's answers
 * supplied by each test. It follows a shift from loading through the Replace button to the editor
 * and the offer, and checks that late or failed answers don't disturb what is shown. The clock is
 * held at 10:00 on the planned day, which the cases about time depend on. Two tables at the end
 * check isShiftReplaceable and formatBreak directly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { ALL_DEPARTMENTS } from '@/core/attendance/shifts';
import { AttendanceResponseStatus as status } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import type { AttendanceShift } from '@/core/state/attendance';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { linking } from '@/platform/linking';

import { enterCompany, shift } from '../attendance.testing';
import { AttendanceDetailsPage } from './AttendanceDetailsPage';
import { formatBreak } from './components/AttendanceBreaksList';
import { isShiftReplaceable } from './replace';

/**
 * Around the fixed clock: at 10:00 this shift should have begun an hour ago and still has seven
 * hours to go.
 */
const planned = { DTRStart: '2024-03-05T09:00', DTREnd: '2024-03-05T17:00' };
const missing = shift('Ann', { Status: status.noStart, ...planned });
/**
 * An answer of the service for the planned shift. The fields in `more` are spread last, so they
 * replace the defaults.
 */
const details = (Location: string, more = {}) => ({
  RosterGuidKey: 'roster',
  TimesheetGuidKey: null,
  ...planned,
  LDR: { Location, LocationGuidKey: 'pier' },
  Mobile: '0400 1',
  ...more,
});

/**
 * Pushes the route before rendering, because the page needs the very route that the navigator
 * holds as its last one.
 */
function open(record: AttendanceShift) {
  navigator.push({ ..._navPages.AttendanceDetails, shift: record });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  const page = render(
    <Provider store={store}>
      <AttendanceDetailsPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  // Closing only takes the route off the navigator. The rendered page stays mounted until unmount
  // is called, so a test can let answers arrive in between.
  return { ...page, close: () => act(async () => navigator.popPage(route)) };
}
/**
 * An empty async act lets pending promises and the state updates that follow them finish.
 */
const settle = () => act(async () => {});
const rows = `/Attendance/${ALL_DEPARTMENTS}`;
/**
 * The async act also waits for promise work that the press sets off, so a test can check the
 * result on its next line.
 */
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));
const top = () => navigator.getCurrentRoutes().at(-1) as Route;

beforeEach(() => {
  // nextTick and setImmediate stay real, so that awaited work can finish although the clock is
  // held.
  jest.useFakeTimers({ now: new Date('2024-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  enterCompany();
  navigator.resetTo({ ..._navPages.Attendance });
});
afterEach(() => jest.useRealTimers());

test('details of a shift that was left come to no other page', async () => {
  // Answers are handed out in the order of the requests: the first visit gets index 0, Bea's page
  // 1 and the third visit 2. The test gives them later, which lets it close a page while its
  // request is still under way.
  const answers = [later<unknown>(), later<unknown>(), later<unknown>()] as const;
  let asked = 0;
  answerWith({ '/Attendance/Details': () => answers[asked++]!.answer() });
  // The page still slides away when the next one opens.
  const first = open(missing);
  await first.close();
  const second = open(shift('Bea'));
  await act(async () => answers[0].give(details('Pier')));
  expect(screen.queryByText('Pier')).toBeNull();
  await act(async () => answers[1].give(details('Harbour')));
  expect(screen.getAllByText('Harbour')).not.toHaveLength(0);
  first.unmount();
  await second.close();
  second.unmount();

  // With no other page opened after it, a late answer must still not reach the store: detailsData
  // stays null.
  const third = open(missing);
  await third.close();
  await act(async () => answers[2].give(details('Pier')));
  expect(store.getState().attendanceReducer.detailsData).toBeNull();
});

// No answer is set for the first request, so it fails and the page offers to try again. The answer
// is added only after that.
test('who has not started has a day and can be called, and details that can’t be had can be asked for again', async () => {
  const answers: Record<string, unknown> = {};
  answerWith(answers);
  open(missing);
  await settle();
  // Phone holds just a space and must be passed over for Mobile. Of that number the plus sign and
  // all digits are kept, also the 0 in brackets, giving +610400000113.
  answers['/Attendance/Details'] = details('Pier', { Phone: ' ', Mobile: '+61 (0)400 000-113' });
  await press('Try again');
  expect(screen.getByText('Tuesday 5 Mar')).toBeTruthy();
  expect(screen.queryByText(/^Breaks/)).toBeNull();
  const dialler = jest.spyOn(linking, 'open').mockResolvedValue();
  await press('Make a call');
  expect(dialler.mock.calls).toEqual([['tel:+610400000113']]);
});

// The details carry no TimesheetGuidKey at first, which is why Replace leads to the editor before
// any offer. They have no planned break times either, so the editor starts with an empty list of
// breaks.
test('a missing timesheet is made first, without a break that nobody planned, and is known afterwards', async () => {
  const answers: Record<string, unknown> = { '/Attendance/Details': details('Pier'), [rows]: [missing] };
  answerWith(answers);
  open(missing);
  await settle();
  await press('Replace');
  await press('Yes, create a timesheet first');
  expect(top()).toMatchObject({
    title: 'NewTimesheetPage',
    pageProps: { isNew: true, isCreateExistingMode: true, timesheetId: null },
  });
  expect(store.getState().timesheetEditorReducer).toMatchObject({
    employee: { EmployeeGuidKey: 'key of Ann' },
    startTime: planned.DTRStart,
    endTime: planned.DTREnd,
    selectedDetails: { Location: { GuidKey: 'pier', Name: 'Pier' }, Area: null },
    breaks: [],
  });

  // From here on the service knows the timesheet. The offer opened by onCreate is still expected
  // with the details from before, where the key is null; the new key shows at the next press of
  // Replace.
  answers['/Attendance/Details'] = details('Pier', { TimesheetGuidKey: 'new' });
  await act(async () => top().pageProps!.onCreate());
  const offer = { shiftData: details('Pier'), employee: { key: 'key of Ann', name: 'Ann' } };
  expect(top()).toMatchObject({ title: 'SendOfferPage', pageProps: offer });

  navigator.pop();
  navigator.pop();
  await press('Replace');
  expect(top().pageProps).toMatchObject({ shiftData: { TimesheetGuidKey: 'new' } });
});

// First the rows have no answer, so coming back fails, and both the status and the location must
// stay. Then the service reports that Ann works, and pressing Replace has to find that out before
// it leads anywhere.
test('who started while the manager was away is not replaced, and a failure leaves what stands', async () => {
  const started = {
    ...missing,
    Status: status.working,
    TimesheetGuidKey: 'new',
    DTStart: '2024-03-05T10:00',
  };
  const answers: Record<string, unknown> = { '/Attendance/Details': details('Pier') };
  answerWith(answers);
  open(missing);
  await settle();
  await comeBack();
  expect(screen.getByText('No start')).toBeTruthy();
  expect(screen.getAllByText('Pier')).not.toHaveLength(0);

  // Bea's row comes first, so the shift has to be found among the others and not by its position.
  answers[rows] = [shift('Bea'), started];
  answers['/Attendance/Details'] = details('Pier', { TimesheetGuidKey: 'new', DTStart: started.DTStart });
  // Also by who was only looking at the page.
  await press('Replace');
  expect(screen.getByText('Working')).toBeTruthy();
  expect(screen.queryByText('Replace')).toBeNull();
  expect(screen.queryByText('Yes, create a timesheet first')).toBeNull();

  answers[rows] = [{ ...started, Status: status.finished }];
  await comeBack();
  expect(screen.getByText('Finished')).toBeTruthy();
});

// Each case changes one thing about the missed shift. The one that is over ends at 09:59, a minute
// before the fixed clock.
test.each([
  ['is missed', {}, true],
  ['will begin', { Status: status.waitingForStart }, true],
  ['is worked', { Status: status.working }, false],
  ['is over', { DTREnd: '2024-03-05T09:59' }, false],
  ['has no end', { DTREnd: null }, false],
  ['was not planned', { RosterItemGuidKey: null }, false],
])('a shift that %s can be offered to others: %o', (_, changes, expected) => {
  const { getState } = store;
  expect(isShiftReplaceable(getState(), { ...missing, ...changes })).toBe(expected);
  // Without the permission even the cases that were true before turn false.
  getState().accessLevelPermissionsReducer.canSendOffer = false;
  expect(isShiftReplaceable(getState(), { ...missing, ...changes })).toBe(false);
});

// 90 shows that seconds are cut off, 7500 that minutes are padded, and 0 that an empty duration
// differs from a missing one.
test.each([
  [90, '0:01'],
  [7500, '2:05'],
  [0, '0:00'],
  [null, '--/--'],
])('a break of %s seconds is written %s', (seconds, text) => {
  expect(formatBreak(seconds)).toBe(text);
});
