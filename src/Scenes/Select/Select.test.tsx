/*
 * Runs both choice pages on the real store and navigator, with the calendar and its options form
 * below them on the stack. The tests check that one choice reaches the opener however often a row
 * is tapped, and that just the choice page leaves the stack.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { Select } from './Select';
import { SelectPreloaded } from './SelectPreloaded';

/** Over the form that opens it, as in the app. */
function open(Page: React.ComponentType<any>, name: 'Select' | 'SelectPreloaded', props: object) {
  navigator.resetTo({ ..._navPages.CalendarPage });
  navigator.push({ ..._navPages.CalendarOptionsPage });
  navigator.push({ ..._navPages[name] });
  // The page is rendered here by hand and not by the navigator, so it is given the route that the
  // last push put on top.
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <Page {...props} testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
}
const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
const form = ['CalendarPage', 'CalendarOptionsPage'];

test('a double tap gives one choice and closes one page', async () => {
  const onSelect = jest.fn();
  const list = [
    { guidKey: 'a', name: 'Certificate' },
    { guidKey: 'b', name: 'Letter' },
  ];
  open(Select, 'Select', { getList: async () => list, onSelect, selectedItemGuidKey: 'b' });
  const letter = await screen.findByRole('radio', { name: 'Letter', checked: true });
  fireEvent.press(letter);
  // The page stays rendered after its route is gone, so this second press still reaches the row
  // and must be ignored.
  fireEvent.press(letter);
  expect(onSelect.mock.calls).toEqual([['b', 'Letter']]);
  expect(titles()).toEqual(form);
});

test('a list that fails closes its own page only, also when the page is gone', async () => {
  for (const hasLeft of [false, true]) {
    // Keeps the promise's own reject, so that the test picks the moment of failure.
    let fail = (_error: Error) => {};
    open(Select, 'Select', {
      getList: () => new Promise((_, reject) => (fail = reject)),
      onSelect: jest.fn(),
    });
    // In this round the form is already on top, and closing whatever is on top would wrongly take
    // CalendarOptionsPage away.
    if (hasLeft) {
      navigator.pop();
      screen.unmount();
    }
    await act(async () => fail(new Error('offline')));
    expect(titles()).toEqual(form);
  }
});

test('a preloaded choice goes back whole; a disabled one takes no tap', async () => {
  const onSelect = jest.fn();
  const data = [
    { id: 1, label: 'Annual' },
    { id: 2, label: 'Sick', isEnabled: false },
  ];
  open(SelectPreloaded, 'SelectPreloaded', { data, onSelect });
  fireEvent.press(screen.getByRole('radio', { name: 'Sick' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Annual' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Annual' }));
  // This page asks takeChoice to let the touch show first, so the result is looked at one frame
  // later.
  await act(() => new Promise((resolve) => requestAnimationFrame(() => resolve(undefined))));
  expect(onSelect.mock.calls).toEqual([[data[0]]]);
  expect(titles()).toEqual(form);
});
