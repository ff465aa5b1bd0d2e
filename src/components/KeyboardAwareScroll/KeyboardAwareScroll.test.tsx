/*
 * Plays one editing session through with a faked keyboard, a faked focused field and fake timers.
 * Sizes and offsets are fed in as events, and the scrollTo calls are the only result looked at.
 * The steps build on each other: each expected number rests on the offset and heights reported
 * before it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Keyboard, ScrollView, TextInput, View } from 'react-native';

import { KeyboardAwareScroll } from '.';

test('brings the field just above the keyboard, follows its text, and goes back afterwards', () => {
  jest.useFakeTimers();
  const listeners: Record<string, (event: unknown) => void> = {};
  // Keeps the listeners by event name so that the test can call them, and deletes them on removal,
  // which lets the last check prove that none is left.
  jest.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    listeners[name] = listener as never;
    return { remove: () => delete listeners[name] } as never;
  });
  const window = Dimensions.get('window').height;
  let fieldHeight = 40;
  // The field begins 100 above the window's lower edge and is 40 high at first, which leaves 60
  // below it.
  const measure = (done: (...numbers: number[]) => void) => done(0, 0, 300, fieldHeight, 0, window - 100);
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({ measure } as never);

  render(
    <KeyboardAwareScroll>
      <View />
    </KeyboardAwareScroll>,
  );
  const view = screen.getByTestId('root');
  const scrollTo = jest.fn();
  screen.UNSAFE_getByType(ScrollView).instance.scrollTo = scrollTo;
  fireEvent(view, 'layout', { nativeEvent: { layout: { height: 600 } } });
  fireEvent(view, 'contentSizeChange', 300, 1000);
  fireEvent.scroll(view, { nativeEvent: { contentOffset: { y: 50 } } });

  act(() => listeners.keyboardWillShow!({ endCoordinates: { height: 300 } }));
  act(() => jest.advanceTimersByTime(100));
  // The field's lower edge is 60 above the window's: it has to rise by 300 + 8 - 60.
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 50 + 248, animated: true });

  // The replaced scrollTo moves nothing, so the new offset has to be reported by hand.
  fireEvent.scroll(view, { nativeEvent: { contentOffset: { y: 298 } } });
  // Field and content both grow by 20, which marks the growth as written text.
  fieldHeight = 60;
  fireEvent(view, 'contentSizeChange', 300, 1020);
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 298 + 20, animated: true });

  act(() => listeners.keyboardWillHide!({}));
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 50, animated: true });

  // The first growth comes while the keyboard is closed, the second while the field keeps its
  // height of 60; neither may scroll. The timer is not advanced, so showing the field does not
  // interfere.
  scrollTo.mockClear();
  fireEvent(view, 'contentSizeChange', 300, 1500);
  act(() => listeners.keyboardWillShow!({ endCoordinates: { height: 300 } }));
  fireEvent(view, 'contentSizeChange', 300, 2000);
  expect(scrollTo).not.toHaveBeenCalled();

  screen.unmount();
  expect(listeners).toEqual({});
});
