/*
 * Tests the availability form in two layers. Tables feed the functions of `form` with small
 * changes to one base form, and need neither a screen nor a store. The later tests draw the editor
 * through `open`, with a test store, prepared answers and the app's navigator, and look at the
 * requests, the stack of pages and the screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later } from '@/core/answers.testing';
import { toDay } from '@/core/dates';
import { makeTestStore } from '@/core/testStore.testing';
import { http } from '@/platform/http';
import { screenTexts } from '@/localisation/l';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import '@/slices';

import { AvailabilityEditor } from './AvailabilityEditor';
import {
  collectData,
  moveStartDay,
  toEntry,
  toNewForm,
  validateFormData,
  type AvailabilityForm,
} from './form';

/**
 * The rows spread their changes over this form and never write to it, so they don't affect each
 * other.
 */
const day = toNewForm('2024-05-10');
const weekly = { selectedAvailabilityId: 1, selectedWeekDays: [5, 1], selectedTypeId: 0 } as const;

// Some rows hold two mistakes and so fix the order of the checks. The empty time has no type
// either, yet the date is what gets reported; the last row has no week day, yet the interval comes
// first.
test.each<[string, object, string | null]>([
  ['a new one', {}, 'Please select type'],
  ['an empty time', { endTime: '' }, 'Empty dates are not allowed'],
  ['an end before the start', { endDay: '2024-05-09T00:00' }, 'Invalid dates interval'],
  ['an end at the start', { endDay: day.startDay, selectedTypeId: 0 }, null],
  ['every week on no day', { ...weekly, selectedWeekDays: [] }, 'Please select at least one week day'],
  ['a weekly night', { ...weekly, startTime: '2024-05-10T17:00', endTime: '2024-05-11T09:00' }, null],
  [
    'a weekly time that ends before it starts',
    { ...weekly, selectedWeekDays: [], startTime: '2024-05-10T17:00', endTime: '2024-05-10T09:00' },
    'Invalid dates interval',
  ],
])('%s', (_, changes, mistake) => {
  expect(validateFormData({ ...day, ...changes } as AvailabilityForm, screenTexts)).toBe(mistake);
});

// The end moves when the start reaches or passes it: from 11 May, a start on 12 May pushes it to
// the 13th. An end on 20 May is not reached and stays.
test.each([
  ['a new one keeps its whole day', {}, '2024-05-12', '2024-05-13'],
  ['also when the start comes to the end', {}, '2024-05-11', '2024-05-12'],
  [
    'a night keeps its morning',
    { startTime: '2024-05-10T22:00', endTime: '2024-05-11T06:00' },
    '2024-05-12',
    '2024-05-13',
  ],
  ['an end that is not reached stays', { endDay: '2024-05-20T00:00' }, '2024-05-12', '2024-05-20'],
])('another start day: %s', (_, changes, startDay, endDay) => {
  const moved = moveStartDay({ ...day, ...changes }, `${startDay}T00:00`);
  expect([moved.startDay, moved.endDay].map(toDay)).toEqual([startDay, endDay]);
});

test.each([
  ['09:00', '17:00', '2024-05-13T17:00'],
  ['22:00', '06:00', '2024-05-14T06:00'],
])('every Monday from %s to %s', (from, till, end) => {
  // The clock stands on a Friday, so the next Monday is 13 May.
  jest.useFakeTimers({ now: new Date('2024-05-10T10:00') });
  // A new form ends on the next day.
  const times = { startTime: `2024-05-10T${from}`, endTime: `2024-05-11T${till}` };
  // The single Monday has to come after `weekly`, whose two days it replaces. The form's own end
  // date doesn't count: 17:00 is later than 09:00 and stays on the 13th, while 06:00 comes before
  // 22:00 and falls on the 14th.
  const form: AvailabilityForm = { ...day, ...weekly, selectedWeekDays: [1], ...times };
  expect(toEntry(collectData(form, 'me')).times).toEqual([{ start: `2024-05-13T${from}`, end }]);
  jest.useRealTimers();
});

/**
 * Its type 1 is the CalendarType of the one entry in `types`, from which the editor gets the name
 * "Away".
 */
const record = {
  IsRecurring: false,
  Type: 1,
  DateTimeStart: '2024-05-10T09:00',
  DateTimeEnd: '2024-05-10T15:00',
  RecurringDays: null,
};
const types = (Disabled: boolean) => ({ AvailabilityTypes: [{ CalendarType: 1, Name: 'Away', Disabled }] });

async function open(answers: Parameters<typeof answerWith>[0]) {
  // The given answers come last, so a test can put another record in place of the usual one.
  const asked = answerWith({ key: record, ...answers });
  const store = makeTestStore({ userReducer: { guidKey: 'me', availabilityTypesSupported: true } });
  // One object goes both on the stack and to the editor, so that both speak of the same page.
  const route = { ..._navPages.CalendarOptionsPage };
  navigator.immediatelyResetRouteStack([{ ..._navPages.CalendarPage }, route]);
  render(
    <Provider store={store as any}>
      <AvailabilityEditor navigator={navigator} route={route} defaultKey="key" />
    </Provider>,
  );
  // Lets the first answers arrive and be drawn before the test goes on.
  await act(async () => undefined);
  return { asked, store };
}

const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
// A second pick can come before the overlay of the first one is drawn.
const pickStartDay = (value: string) => {
  const field = screen.getByTestId('start-day-picker', { includeHiddenElements: true });
  fireEvent(field.parent!, 'change', value);
};

test('clears the time that was loaded, whatever the fields say by now, and closes only its own page', async () => {
  await open({ types: types(false), 'DELETE Availability': { Success: true } });
  // Moves the field to June, so that a request built from the fields would differ from the loaded
  // day in May.
  await act(async () => pickStartDay('2024-06-01T09:00'));
  fireEvent.press(screen.getByTestId('clear'));
  // With the lock on top, closing whatever page is uppermost would take the wrong one.
  navigator.push({ ..._navPages.LockScreen });
  await act(async () => fireEvent.press(screen.getByText('Yes')));
  expect(decodeURIComponent(jest.mocked(http.request).mock.lastCall![0])).toMatch(
    /startDate=2024-05-10T09:00&endDate=2024-05-10T15:00$/,
  );
  expect(titles()).toEqual(['CalendarPage', 'LockScreen']);
});

test('a choice goes when the newest list of types no longer allows it', async () => {
  const slow = later<object>();
  // One answer for each load of the types: the first allows "Away", the second is held back, and
  // the third, which is the newest, disables it.
  const answers = [() => types(false), slow.answer, () => types(true)];
  await open({ types: () => answers.shift()!() });
  expect(screen.getByText('Away')).toBeTruthy();
  await act(async () => pickStartDay('2024-06-01T09:00'));
  await act(async () => pickStartDay('2024-06-02T09:00'));
  // The held answer arrives after the newer one; if it still counted, "Away" would be back on the
  // screen.
  await act(async () => slow.give(types(false)));
  expect(screen.queryByText('Away')).toBeNull();
});

test('nothing can be cleared while the time is not known', async () => {
  // Without an end there is no complete time to send, so the button has to be disabled.
  await open({ key: { ...record, DateTimeEnd: null }, types: types(false) });
  expect(screen.getByTestId('clear')).toBeDisabled();
});
