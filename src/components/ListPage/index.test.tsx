/*
 * Checks the faces of the list page, the memoised rows and, above all, when the next page is asked
 * for. The list never scrolls here: its end is announced by firing the event, and loading,
 * refreshing or failing is played by drawing it again with other props. As the rows stay the same
 * two, any further request must come from the page's own bookkeeping and not from a longer list.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { memo } from 'react';
import { Pressable } from 'react-native';

import { Text } from '@/components/Text';

import { ListPage, type ListPageProps } from '.';

interface Shift {
  id: string;
}
const items = [{ id: 'Monday' }, { id: 'Tuesday' }];
/**
 * Called in the body of a row, so it counts the real draws and not the calls of renderRow.
 */
const draws = jest.fn();
const Row = memo(function Row({ item, onPress }: { item: Shift; onPress: (item: Shift) => void }) {
  draws(item.id);
  return (
    <Pressable onPress={() => onPress(item)}>
      <Text>{item.id}</Text>
    </Pressable>
  );
});

/**
 * The props given come last and replace the defaults. Each call makes a new renderRow, as a page
 * with an inline function would.
 */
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
  // A face may be a text or just a label for screen readers; getByLabelText throws when it is
  // neither.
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
  // Forgets the first draw, so that only draws caused by the new handler count.
  draws.mockClear();
  rerender(list({ onRowPress: newer }));
  expect(draws).not.toHaveBeenCalled();

  fireEvent.press(screen.getByText('Tuesday'));
  expect(newer).toHaveBeenCalledWith(items[1]);
  expect(older).not.toHaveBeenCalled();
});

const reachEnd = () => fireEvent(screen.getByTestId('list'), 'endReached');

test.each([
  ['a page is on its way', { isLoadingNextPage: true }],
  ['the list is refreshed', { isRefreshing: true }],
  ['the last page has failed', { hasNextPageFailed: true }],
])('an end that is reached while %s brings its page afterwards, once', (_, busy) => {
  const onNextPage = jest.fn();
  const { rerender } = render(list({ ...busy, onNextPage }));
  // The end is reported once, while no page can be loaded. The request after the next render shows
  // that the report was kept.
  reachEnd();
  expect(onNextPage).not.toHaveBeenCalled();
  rerender(list({ onNextPage }));
  expect(onNextPage).toHaveBeenCalledTimes(1);

  // A page that brings nothing new must not be asked for for ever.
  rerender(list({ onNextPage, isLoadingNextPage: true }));
  // The loading is over but there are still two rows, the count already asked for, so there is no
  // second request.
  rerender(list({ onNextPage }));
  expect(onNextPage).toHaveBeenCalledTimes(1);
});

test('a refresh that drops the next page asks for it again', () => {
  const onNextPage = jest.fn();
  const { rerender } = render(list({ onNextPage }));
  reachEnd();
  // Refreshing clears the count that was asked for but keeps the reported end. Once it is over,
  // two rows match that end again and the second request goes out without a new report.
  rerender(list({ onNextPage, isRefreshing: true }));
  expect(onNextPage).toHaveBeenCalledTimes(1);
  rerender(list({ onNextPage }));
  expect(onNextPage).toHaveBeenCalledTimes(2);
});

test('an end that was reached is not that of the next list', () => {
  const onNextPage = jest.fn();
  // Without onNextPage the report is kept but cannot be used. The loading state in between has no
  // rows and clears it, so the next list has to reach its own end, although it is just as long.
  const { rerender } = render(list({}));
  reachEnd();
  rerender(list({ state: 'loading' }));
  rerender(list({ onNextPage }));
  expect(onNextPage).not.toHaveBeenCalled();
  reachEnd();
  expect(onNextPage).toHaveBeenCalledTimes(1);
});
