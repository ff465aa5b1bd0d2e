import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';

import { DateTimeField } from '.';
import { pickDate } from './pickDate';

const mockOpen = jest.fn();
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: (props: object) => {
    const { View } = require('react-native');
    return <View testID="system-picker" {...props} />;
  },
  DateTimePickerAndroid: { open: (options: object) => mockOpen(options) },
}));

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-05-20T10:30:00') }));
afterEach(() => jest.restoreAllMocks());

test.each<[string, Parameters<typeof pickDate>, string | null]>([
  ['a day keeps the time', ['2026-05-01T06:15', 'date', '2026-06-02'], '2026-06-02T06:15'],
  ['a time keeps the day', ['2026-05-01T06:15', 'time', '2026-05-20T23:45'], '2026-05-01T23:45'],
  ['both', ['2026-05-01T06:15', 'datetime', '2026-06-02T07:00'], '2026-06-02T07:00'],
  ['a day for an empty value', ['', 'date', '2026-06-02'], '2026-06-02T00:00'],
  ['a time for an empty value', ['', 'time', '2026-01-01T08:00'], '2026-05-20T08:00'],
  ['tomorrow, where that is too late', ['', 'date', '2026-05-21', false], null],
  ['today, later than now', ['', 'datetime', '2026-05-20T18:00', false], '2026-05-20T18:00'],
  ['nothing', ['2026-05-01T06:15', 'date', ''], null],
])('%s', (_case, pick, result) => {
  expect(pickDate(...pick)).toBe(result);
});

test('iOS: a pick counts when it is confirmed', async () => {
  const onChange = jest.fn();
  render(<DateTimeField mode="time" placeholder="Start" value="2026-05-01T06:15" onChange={onChange} />);
  const open = () => fireEvent.press(screen.getByLabelText(/^Start, /));
  open();
  await act(async () => jest.runAllTimersAsync());
  fireEvent(screen.getByTestId('system-picker'), 'valueChange', {}, new Date('2026-05-01T07:00:00'));
  fireEvent.press(screen.getByText('Cancel'));
  expect(onChange).not.toHaveBeenCalled();
  open();
  fireEvent(screen.getByTestId('system-picker'), 'valueChange', {}, new Date('2026-05-01T07:00:00'));
  fireEvent.press(screen.getByText('Done'));
  expect(onChange.mock.calls).toEqual([['2026-05-01T07:00']]);
  expect(screen.queryByTestId('system-picker')).toBeNull();
});

test('Android: a day and a time are asked one after the other', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const onChange = jest.fn();
  render(<DateTimeField mode="datetime" placeholder="Start" onChange={onChange} isFutureAllowed={false} />);
  fireEvent.press(screen.getByLabelText('Start, --/--'));
  await act(async () => jest.runAllTimersAsync());
  expect(mockOpen.mock.lastCall[0].maximumDate).toEqual(new Date('2026-05-20T23:59:59.999'));
  mockOpen.mock.lastCall[0].onValueChange({}, new Date('2026-05-02T10:30:00'));
  await act(async () => jest.runAllTimersAsync());
  expect(mockOpen.mock.lastCall[0].mode).toBe('time');
  mockOpen.mock.lastCall[0].onValueChange({}, new Date('2026-05-02T08:00:00'));
  expect(onChange.mock.calls).toEqual([['2026-05-02T08:00']]);
});

test('a field to read opens nothing', () => {
  render(<DateTimeField placeholder="Start" value="0001-01-01T00:00" editable={false} />);
  fireEvent.press(screen.getByLabelText('Start, --/--'));
  expect(screen.queryByText('Done')).toBeNull();
});
