/*
 * Tests the tab strip through its roles and visible texts, as a user would find it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { TabsItemView, TabsView } from '.';

test('marks the active tab, names the counts and reports a press by its position', () => {
  // A press reaches the caller one animation frame later, so the timers must be run before looking
  // at the calls.
  jest.useFakeTimers();
  const onTabPress = jest.fn();
  const strip = (isEnabled: boolean) => (
    <TabsView activeTab={1} onTabPress={onTabPress} isEnabled={isEnabled}>
      <TabsItemView label="No shows" count={0} />
      {null}
      <TabsItemView label="Unauthorised" count={3} badge={120} />
    </TabsView>
  );
  render(strip(true));
  expect(screen.getByRole('tab', { name: 'No shows', selected: false })).toBeTruthy();
  expect(screen.getByText('99+')).toBeTruthy();

  // With a badge the tab has no label of its own and is found by the text inside it. It reports 1,
  // not 2, because the `null` before it takes no position.
  fireEvent.press(screen.getByRole('tab', { name: '99+', selected: true }));
  act(() => jest.runAllTimers());
  expect(onTabPress.mock.calls).toEqual([[1]]);

  screen.rerender(strip(false));
  fireEvent.press(screen.getByRole('tab', { name: 'No shows' }));
  // Runs any frame a press might have requested, so the unchanged count proves that the disabled
  // tab sent nothing.
  act(() => jest.runAllTimers());
  expect(onTabPress).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
