/*
 * Renders the avatar with a test store and checks when it shows a picture and when the initials.
 * The image that loads the picture counts among those found, so one image stands there before any
 * load. Load and error events are sent by hand.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { makeTestStore } from '@/core/testStore.testing';

import { EmployeeAvatar } from '.';

const pictures = () => screen.UNSAFE_queryAllByType(Image);
/**
 * Goes to the last image, as the loader is drawn after the visible picture.
 */
const load = (width: number, height: number) =>
  fireEvent(pictures().at(-1)!, 'load', { nativeEvent: { source: { width, height } } });

/**
 * Returns a function that shows another person in the same mounted avatar, as a reused list row
 * would.
 */
function show(EmployeeGuidKey = 'a', sessionToken = 'token') {
  const store = makeTestStore({ userReducer: { sessionToken } });
  const avatar = (guidKey: string, name: string) => (
    <Provider store={store as never}>
      <EmployeeAvatar
        employee={{ EmployeeName: name, EmployeeGuidKey: guidKey, HasAvatar: true }}
        style={{ width: 55, height: 55 }}
      />
    </Provider>
  );
  render(avatar(EmployeeGuidKey, 'Ada Jones'));
  return (guidKey: string, name: string) => screen.rerender(avatar(guidKey, name));
}

test('shows the upper part of a portrait, and nothing of it for the next person', () => {
  const showOther = show();
  expect(pictures()).toHaveLength(1);
  load(300, 400);
  // The width stays 55 and the height follows the portrait: 55 × 400 / 300 is 73.3, rounded up to
  // 74.
  expect(StyleSheet.flatten(pictures()[0]!.props.style)).toMatchObject({ width: 55, height: 74 });

  showOther('b', 'Bo Smith');
  expect(pictures()).toHaveLength(1);
  expect(pictures()[0]!.props.source.uri).toContain('employeeGuidKey=b');
});

test('a failed picture leaves the initials, until somebody else is shown', () => {
  const showOther = show();
  act(() => pictures()[0]!.props.onError());
  expect(pictures()).toHaveLength(0);
  // The avatar is hidden from screen readers, and the query would pass over it without this
  // option.
  expect(screen.getByText('AJ', { includeHiddenElements: true })).toBeTruthy();
  showOther('b', 'Bo Smith');
  expect(pictures()).toHaveLength(1);
});

test('asks for no picture without a session', () => {
  show('a', '');
  expect(pictures()).toHaveLength(0);
});
