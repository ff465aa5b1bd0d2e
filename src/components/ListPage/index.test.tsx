import { fireEvent, render, screen } from '@testing-library/react-native';
import { memo } from 'react';
import { Pressable } from 'react-native';

import { Text } from '@/components/Text';

import { ListPage, type ListPageProps } from '.';

interface Shift {
  id: string;
}
const items = [{ id: 'Monday' }, { id: 'Tuesday' }];
const draws = jest.fn();
const Row = memo(function Row({ item, onPress }: { item: Shift; onPress: (item: Shift) => void }) {
  draws(item.id);
  return (
    <Pressable onPress={() => onPress(item)}>
      <Text>{item.id}</Text>
    </Pressable>
  );
});

const list = (props: Partial<ListPageProps<Shift>>) => (
  <ListPage
    state="ready"
    items={items}
    keyExtractor={({ id }) => id}
    renderRow={(item, onPress) => <Row item={item} onPress={onPress} />}
    testID="list"
    {...props}
  />
);

test.each([
  ['loading', 'Loading'],
  ['error', 'Sorry, an error occurred while processing your request.'],
  ['empty', 'Nothing'],
] as const)('shows its face and no old rows while the state is "%s"', (state, face) => {
  render(list({ state, empty: <Text>Nothing</Text> }));
  expect(screen.queryByText('Monday')).toBeNull();
  expect(screen.queryByText(face) ?? screen.getByLabelText(face)).toBeTruthy();
});

test('an error has a way out', () => {
  const onRetry = jest.fn();
  render(list({ state: 'error', onRetry }));
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(onRetry).toHaveBeenCalledTimes(1);
});

test('rows stay drawn when only the press handler changes, and call the newest one', () => {
  const [older, newer] = [jest.fn(), jest.fn()];
  const { rerender } = render(list({ onRowPress: older }));
  draws.mockClear();
  rerender(list({ onRowPress: newer }));
  expect(draws).not.toHaveBeenCalled();

  fireEvent.press(screen.getByText('Tuesday'));
  expect(newer).toHaveBeenCalledWith(items[1]);
  expect(older).not.toHaveBeenCalled();
});

test.each([
  [{}, 1],
  [{ isLoadingNextPage: true }, 0],
  [{ isRefreshing: true }, 0],
  [{ hasNextPageFailed: true }, 0],
  [{ state: 'error' as const }, 0],
])('at the end of the list with %p asks %i times for the next page', (props, times) => {
  const onNextPage = jest.fn();
  render(list({ ...props, onNextPage }));
  onNextPage.mockClear();
  fireEvent(screen.getByTestId('list'), 'endReached');
  expect(onNextPage).toHaveBeenCalledTimes(times);
});
