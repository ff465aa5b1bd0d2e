/*
 * Tests the swipe list with the platform's swipe row replaced by a plain one that opens on a
 * touch. `mockClosed` counts how often the list closes a row, and `draws` records which rows were
 * rendered. Both are shared by the tests, so they are cleared before each one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, memo } from 'react';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import type { SwipeRowProps } from '@/platform/SwipeRow.types';

import { SwipeList, type SwipeListHandle, type SwipeListProps } from '.';

// Only the moving is left out: a press on "open" stands for the finger.
const mockClosed = jest.fn();
// Jest lifts this call above the imports, and its factory may use outside variables only if their
// names start with `mock`. That is why `mockClosed` has its prefix and React Native is fetched
// inside.
jest.mock('@/platform/SwipeRow', () => ({
  // A disabled row gets no "open" element, which is how a test sees that it can't be swiped. The
  // hidden actions are rendered whether or not the row is open, so they can be pressed directly.
  SwipeRow({ hidden, children, onOpening, isDisabled }: SwipeRowProps) {
    const native = jest.requireActual<typeof import('react-native')>('react-native');
    const opens = () => onOpening(() => mockClosed());
    return (
      <native.View>
        {!isDisabled && <native.View testID="open" onTouchStart={opens} />}
        <native.View testID="hidden">{hidden}</native.View>
        {children}
      </native.View>
    );
  },
}));

interface Shift {
  id: string;
}
const items = [{ id: 'Monday' }, { id: 'Tuesday' }, { id: 'Friday' }];
const draws = jest.fn();
const Row = memo(function Row({ item, onPress }: { item: Shift; onPress: (item: Shift) => void }) {
  draws(item.id);
  return (
    <Touchable testID={item.id} onPress={() => onPress(item)}>
      <Text>{item.id}</Text>
    </Touchable>
  );
});

const list = (props: Partial<SwipeListProps<Shift>> = {}) => (
  <SwipeList
    testID="list"
    state="ready"
    items={items}
    keyExtractor={({ id }) => id}
    renderRow={(item, onPress) => <Row item={item} onPress={onPress} />}
    getRowName={({ id }) => id}
    getActions={() => [{ text: 'Delete', icon: Icon.ion.mdClose, onPress: jest.fn() }]}
    {...props}
  />
);
/**
 * `row` counts the rows that can open, from 0 in list order: 0 is Monday, 2 is Friday.
 */
const open = (row: number) => fireEvent(screen.getAllByTestId('open')[row]!, 'touchStart');

beforeEach(() => {
  mockClosed.mockClear();
  draws.mockClear();
});

test('one row is open at a time, until it is closed by its key, by scrolling or by its action', () => {
  const ref = createRef<SwipeListHandle>();
  render(list({ ref }));
  open(0);
  expect(mockClosed).toHaveBeenCalledTimes(0);
  // Monday is still held as the open row, so opening Tuesday closes it first: the count goes from
  // 0 to 1.
  open(1);
  expect(mockClosed).toHaveBeenCalledTimes(1);

  // Tuesday is the open one now. A key that doesn't match leaves it alone, so the count stays at 1
  // until its own key is given.
  act(() => ref.current!.closeRow('Monday'));
  expect(mockClosed).toHaveBeenCalledTimes(1);
  act(() => ref.current!.closeRow('Tuesday'));
  expect(mockClosed).toHaveBeenCalledTimes(2);

  // Nothing is open at this point, so opening Friday adds no close; the third comes from the
  // scroll.
  open(2);
  const size = { width: 390, height: 800 };
  fireEvent.scroll(screen.getByTestId('list'), {
    nativeEvent: { contentOffset: { x: 0, y: 40 }, contentSize: size, layoutMeasurement: size },
  });
  expect(mockClosed).toHaveBeenCalledTimes(3);

  // The scroll has emptied the slot, so Monday opens without closing anything, and the fourth
  // close comes from its action.
  open(0);
  fireEvent.press(screen.getByLabelText('Delete Monday'));
  expect(mockClosed).toHaveBeenCalledTimes(4);
});

test('a screen reader finds the actions on the row, and gets what they do by now', () => {
  const onPress = jest.fn();
  const { rerender } = render(list());
  // Forgets the first render, so that the check below sees just what the rerender draws.
  draws.mockClear();
  rerender(
    list({
      getActions: ({ id }) => [{ text: 'Delete', icon: Icon.ion.mdClose, onPress: () => onPress(id) }],
    }),
  );
  // The new actions differ from the old in `onPress` alone, which the row comparison leaves out.
  expect(draws).not.toHaveBeenCalled();

  const row = screen.getByTestId('Tuesday');
  expect(row.props.accessibilityActions).toEqual([{ name: 'Delete', label: 'Delete' }]);
  // The action's name is its text. The list looks it up in the current `getActions`, so the new
  // handler runs although the row was not drawn again.
  fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: 'Delete' } });
  expect(onPress).toHaveBeenCalledWith('Tuesday');
});

test('a second tap on an action that still runs does nothing', async () => {
  let end = () => {};
  // The promise stays pending until `end` is called, which keeps the row busy. `end` holds the
  // resolver of the latest call.
  const onPress = jest.fn(() => new Promise<void>((resolve) => (end = resolve)));
  render(list({ getActions: () => [{ text: 'Delete', icon: Icon.ion.mdClose, onPress }] }));
  const [first, second] = screen.getAllByLabelText(/^Delete/);
  fireEvent.press(first!);
  fireEvent.press(first!);
  expect(onPress).toHaveBeenCalledTimes(1);
  // Busy rows are remembered by key, so Monday's running action doesn't block Tuesday's.
  fireEvent.press(second!);
  expect(onPress).toHaveBeenCalledTimes(2);
  end();
});

test('only rows that changed are drawn again, and rows can be kept shut', () => {
  const { rerender } = render(list());
  draws.mockClear();
  // Same id but a new object: rows compare items by identity, so Tuesday counts as changed while
  // the other two keep their objects.
  const changed = { id: 'Tuesday' };
  rerender(list({ items: items.map((item) => (item.id === 'Tuesday' ? changed : item)) }));
  expect(draws.mock.calls).toEqual([['Tuesday']]);

  // The flag swaps the actions for an empty list, which takes away the swipe, the buttons and the
  // screen reader's actions together.
  rerender(list({ isSwipeDisabled: true }));
  expect(screen.queryByTestId('open')).toBeNull();
  expect(screen.queryByLabelText(/^Delete/)).toBeNull();
  expect(screen.getByTestId('Monday').props.accessibilityActions).toBeUndefined();
});
