/*
 * Checks that the native drawer and its owner agree in both directions: a change of isOpen moves
 * the menu without an echo, and a move that starts in the menu is reported once.
 */
import 'react-native-gesture-handler/jestSetup';

import { act, render, screen } from '@testing-library/react-native';
import type { ComponentClass } from 'react';
import { Text } from 'react-native';
import { DrawerLayout } from 'react-native-gesture-handler';

import { Drawer } from './Drawer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('follows its owner, and tells of a swipe once', () => {
  const onMove = jest.fn();
  const onOpened = jest.fn();
  const drawn = (isOpen: boolean) => (
    <Drawer isOpen={isOpen} onMove={onMove} onOpened={onOpened} canSwipe width={300} menu={<Text>Menu</Text>}>
      <Text>Page</Text>
    </Drawer>
  );
  render(drawn(false));
  expect(screen.queryByText('Menu', { includeHiddenElements: false })).toBeNull();

  screen.rerender(drawn(true));
  act(() => jest.runAllTimers());
  expect(screen.getByText('Menu', { includeHiddenElements: false })).toBeTruthy();
  // The owner asked for this move, so the drawer had already noted it as shown when it began to
  // settle, and onMove stays silent.
  expect(onOpened).toHaveBeenCalledTimes(1);
  expect(onMove).not.toHaveBeenCalled();

  // What a swipe ends in.
  act(() => screen.UNSAFE_getByType(DrawerLayout as unknown as ComponentClass).instance.closeDrawer());
  expect(onMove.mock.calls).toEqual([[false]]);
  screen.rerender(drawn(false));
  act(() => jest.runAllTimers());
  // The swipe has already set the drawer's own note to false, so the owner's answer finds nothing
  // left to move.
  expect(onMove).toHaveBeenCalledTimes(1);
});
