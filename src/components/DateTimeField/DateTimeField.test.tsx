import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';

import { DateTimeField } from '.';
import { pickDate } from './pickDate';

/**
 * Jest moves the mock below above the imports and lets its factory use outer variables only if
 * their names begin with mock. The call is wrapped in a function so that this constant is read
 * when a picker opens and not before it is set.
 */
const mockOpen = jest.fn();
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: (props: object) => {
    // Required in here because the factory may run before the imports above are ready.
    const { View } = require('react-native');
    return <View testID="system-picker" {...props} />;
  },
  DateTimePickerAndroid: { open: (options: object) => mockOpen(options) },
}));

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-05-20T10:30:00') }));
// Also puts back the Platform.OS that some tests replace.
afterEach(() => jest.restoreAllMocks());

// Each row holds the arguments of pickDate and its result. An empty value is filled up from
// midnight for a day and from the fixed today, 20 May, for a time; null means that nothing is to
// change.
test.each<[string, Parameters<typeof pickDate>, string | null]>([
  ['a day keeps the time', ['2026-05-01T06:15', 'date', '2026-06-02'], '2026-06-02T06:15'],
  ['a time keeps the day', ['2026-05-01T06:15', 'time', '23:45'], '2026-05-01T23:45'],
  ['a day for an empty value', ['', 'date', '2026-06-02'], '2026-06-02T00:00'],
  ['a time for an empty value', ['', 'time', '08:00'], '2026-05-20T08:00'],
  ['tomorrow, where that is too late', ['', 'date', '2026-05-21', false], null],
  ['a time in an hour that the clocks skip', ['2026-10-04T06:15', 'time', '02:30'], '2026-10-04T02:30'],
  ['nothing', ['2026-05-01T06:15', 'date', ''], null],
])('%s', (_case, pick, result) => {
  expect(pickDate(...pick)).toBe(result);
});

test('iOS: a pick counts when it is confirmed', async () => {
  const onChange = jest.fn();
  render(<DateTimeField mode="time" placeholder="Start" value="2026-05-01T06:15" onChange={onChange} />);
  // Matches the start of the label alone, because the displayed value follows the comma.
  const open = () => fireEvent.press(screen.getByLabelText(/^Start, /));
  open();
  // Lets the picker's lazy import finish; at the second opening it is already loaded.
  await act(async () => jest.runAllTimersAsync());
  fireEvent(screen.getByTestId('system-picker'), 'valueChange', {}, new Date('2026-05-01T07:00:00'));
  fireEvent.press(screen.getByText('Cancel'));
  expect(onChange).not.toHaveBeenCalled();
  open();
  fireEvent(screen.getByTestId('system-picker'), 'valueChange', {}, new Date('2026-05-01T07:00:00'));
  fireEvent.press(screen.getByText('Done'));
  // Exactly one call: the pick that was cancelled must not turn up later.
  expect(onChange.mock.calls).toEqual([['2026-05-01T07:00']]);
  expect(screen.queryByTestId('system-picker')).toBeNull();
});

test('Android: a day of today at the latest', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const onChange = jest.fn();
  render(<DateTimeField placeholder="Birth" onChange={onChange} isFutureAllowed={false} />);
  fireEvent.press(screen.getByLabelText('Birth, --/--'));
  await act(async () => jest.runAllTimersAsync());
  const options = mockOpen.mock.lastCall[0];
  // The limit is the last moment of today and not the present one, so that today itself can be
  // picked at any hour.
  expect(options).toMatchObject({ mode: 'date', maximumDate: new Date('2026-05-20T23:59:59.999') });
  // The noon of the picked moment must not leak into the value, which gets midnight.
  options.onValueChange({}, new Date('2026-05-02T12:00:00'));
  expect(onChange.mock.calls).toEqual([['2026-05-02T00:00']]);
});

// Sydney's clocks go from 2 to 3 on 4 October 2026.
test.each(['ios', 'android'] as const)('%s: no clock change touches a time', async (system) => {
  jest.replaceProperty(Platform, 'OS', system);
  const onChange = jest.fn();
  render(<DateTimeField mode="time" placeholder="End" value="2026-10-04T02:30" onChange={onChange} />);
  fireEvent.press(screen.getByLabelText('End, 2:30'));
  await act(async () => jest.runAllTimersAsync());
  // Both branches confirm the start value unchanged, the place where a detour over a real moment
  // would turn 2:30 into another time.
  if (system === 'ios') {
    fireEvent.press(screen.getByText('Done'));
  } else {
    const { value, onValueChange } = mockOpen.mock.lastCall[0];
    onValueChange({}, value);
  }
  expect(onChange.mock.calls).toEqual([['2026-10-04T02:30']]);
});

test('a field to read opens nothing', () => {
  // The year 1 counts as no value, hence the dashes in the label.
  render(<DateTimeField placeholder="Start" value="0001-01-01T00:00" editable={false} />);
  fireEvent.press(screen.getByLabelText('Start, --/--'));
  expect(screen.queryByText('Done')).toBeNull();
});
