/*
 * Renders the details page against a test store and compares all its visible texts, in order. The
 * three tests cover a page drawn from its props, one with every permission off, and one whose
 * shift has since changed or gone from the store.
 */
import { render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { initialAccessLevelPermissions } from '@/core/state/accessLevelPermissions';
import { makeTestStore } from '@/core/testStore.testing';
import '@/slices';

import { RosterDetailsPage } from './RosterDetailsPage';

/**
 * The gaps are deliberate test data: `Event` and `RostData2` are null, and `Area` and the comments
 * are left out, so both empty titles and skipped fields get checked.
 */
const shift = {
  LDR: { Location: 'Pier', Department: 'Kitchen', Role: 'Cook' },
  DateTimeStart: '2024-03-04T09:00',
  DateTimeEnd: '2024-03-04T17:00',
  ShiftType: 'Training',
  Roster: {
    DateActual: '2024-03-04T00:00',
    IsNonAttended: true,
    Event: null,
    RostData1: { Name: 'Uniform', Value: 'White' },
    RostData2: null,
    RostData3: { Name: 'Parking', Value: 'Deck 2' },
  },
};

/** Every text of the page, in its order. */
const texts = (rights: object, page: object = shift, calendarReducer = {}) => {
  const store = makeTestStore({ accessLevelPermissionsReducer: rights, calendarReducer });
  // The cast lets a test pass only the shift's fields, without the screen props that the type
  // demands.
  const Page = RosterDetailsPage as React.ComponentType<any>;
  render(
    <Provider store={store as never}>
      <Page {...page} />
    </Provider>,
  );
  // `/./` needs at least one character, so an empty value adds no entry and a title such as "Area"
  // is followed directly by the next title.
  return within(screen.root)
    .getAllByText(/./)
    .map(({ props }) => props.children);
};

test('shows the shift with its own fields, and the event also when there is none', () => {
  expect(texts({})).toEqual([
    ...['Date', '4 March 2024', 'Rostered Time', '9:00 - 17:00'],
    ...['Location', 'Pier', 'Department', 'Kitchen', 'Role', 'Cook'],
    ...['Shift Type', 'Training (Not attended)', 'Area', 'Shift comments:'],
    ...['Event', 'Event place', 'Event comments:', 'Function'],
    ...['Uniform', 'White', 'Parking', 'Deck 2'],
  ]);
});

test('keeps back what the person may not see, and says where a time is missing', () => {
  const none = Object.fromEntries(Object.keys(initialAccessLevelPermissions()).map((name) => [name, false]));
  const page = { ...shift, DateTimeStart: '', Roster: { DateActual: '2024-03-04T00:00' } };
  expect(texts(none, page)).toEqual(['Date', '4 March 2024', 'Rostered Time', '--/-- - --/--']);
});

test('a shift that was taken away or changed since shows so', () => {
  const times = { DateTimeStart: shift.DateTimeStart, DateTimeEnd: '2024-03-04T15:00' };
  const event = { ...shift, ...times, GuidKey: 'shift', Type: 4, Status: 7 };
  // Stored events are nested by month and then by day of the month, so 4 March 2024 is found under
  // '2024-03' and '04'.
  const withDay = (events: (typeof event)[]) =>
    texts({}, { ...shift, GuidKey: 'shift' }, { itemsByMonth: { '2024-03': { '04': events } } });
  expect(withDay([event])).toContain('9:00 - 15:00');
  // Takes the first page down before the same helper renders the second.
  screen.unmount();
  expect(withDay([])).toEqual(['This shift is no longer on your roster.']);
});
