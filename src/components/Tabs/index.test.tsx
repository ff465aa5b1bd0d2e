import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { TabsItemView, TabsView } from '.';

test('marks the active tab, names the counts and reports a press by its position', () => {
  jest.useFakeTimers();
  const onTabPress = jest.fn();
  render(
    <TabsView activeTab={1} onTabPress={onTabPress}>
      <TabsItemView label="No shows" count={0} />
      {null}
      <TabsItemView label="Unauthorised" count={3} badge={120} />
    </TabsView>,
  );
  expect(screen.getByRole('tab', { name: 'No shows', selected: false })).toBeTruthy();
  expect(screen.getByText('99+')).toBeTruthy();

  fireEvent.press(screen.getByRole('tab', { name: 'Unauthorised (3)', selected: true }));
  act(() => jest.runAllTimers());
  expect(onTabPress).toHaveBeenCalledWith(1);
  jest.useRealTimers();
});
