/*
 * Flips the row at its switch and at its title and counts the calls. The owner never changes
 * isActive, so the switch must stay off; once disabled, a press on the title adds no call.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { ToggleRow } from '.';

test('flips at the switch and at its text, shows only what its owner says, and rests while disabled', () => {
  const onChange = jest.fn();
  render(<ToggleRow title="Locked" onChange={onChange} />);
  fireEvent(screen.getByRole('switch', { name: 'Locked' }), 'change', { nativeEvent: { value: true } });
  fireEvent.press(screen.getByTestId('title'));
  expect(onChange).toHaveBeenCalledTimes(2);
  expect(screen.getByRole('switch').props.value).toBe(false);
  screen.rerender(<ToggleRow title="Locked" onChange={onChange} isDisabled />);
  fireEvent.press(screen.getByTestId('title'));
  expect(onChange).toHaveBeenCalledTimes(2);
});
