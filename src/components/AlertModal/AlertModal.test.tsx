/*
 * Renders a dialog with two buttons and a close cross, and checks that each press calls its own
 * function while the dialog stays until `visible` turns false. App state changes are played
 * through captured listeners.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { AlertModal } from '.';

test('answers through its owner, who alone hides it', () => {
  // Filled by the spy and emptied by `remove`, so an empty array at the end shows that the hidden
  // dialog has unsubscribed.
  const listeners: ((state: string) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.push(listener as never);
    return { remove: () => listeners.splice(0) } as never;
  });
  const leave = jest.fn();
  const stay = jest.fn();
  const onClose = jest.fn();
  const dialog = (visible: boolean) => (
    <AlertModal
      visible={visible}
      textInModal="Leave without saving?"
      additionalText=""
      hasCloseIcon
      onClose={onClose}
      buttonProps={[
        { closeButtonText: 'Leave', methodButton: leave },
        { closeButtonText: 'Stay', methodButton: stay, isMinimalistic: true },
      ]}
    />
  );
  render(dialog(true));

  fireEvent.press(screen.getByRole('button', { name: 'Leave' }));
  fireEvent.press(screen.getByText('Stay'));
  // One call each and no arguments, so the press event isn't passed on.
  expect([leave.mock.calls, stay.mock.calls]).toEqual([[[]], [[]]]);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  act(() => listeners.forEach((listener) => listener('background')));
  act(() => listeners.forEach((listener) => listener('active')));
  // One call comes from the cross and one from `background`; `active` adds none.
  expect(onClose).toHaveBeenCalledTimes(2);
  expect(screen.getByText('Leave without saving?')).toBeTruthy();

  screen.rerender(dialog(false));
  expect(screen.queryByText('Leave without saving?')).toBeNull();
  expect(listeners).toEqual([]);
});
