/*
 * Checks which error text a selection field shows and when a press reaches `goTo`. Both tests go
 * through what assistive technology gets, the alert role and the accessible label, so a change of
 * either breaks them.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { SelectionField } from '.';

const alerts = () => screen.queryAllByRole('alert').map((alert) => alert.props.children);

test('an error that comes alone is shown, and its text depends on the value', () => {
  const goTo = jest.fn();
  render(<SelectionField name="Country" goTo={goTo} />);
  expect(alerts()).toEqual([]);
  screen.rerender(<SelectionField name="Country" goTo={goTo} isError />);
  expect(alerts()).toEqual(['This field is required']);
  screen.rerender(<SelectionField name="Country" goTo={goTo} value="Chile" errors={{ Country: true }} />);
  expect(alerts()).toEqual(['This field is incorrect.']);
  screen.rerender(<SelectionField name="Country" goTo={goTo} value="Chile" isError hideErrorField />);
  expect(alerts()).toEqual([]);
});

// The label "Country, Chile" is put together from placeholder and value; the empty `label` leaves
// no trailing comma. Both locks must stop the press.
test.each([
  [{}, 1],
  [{ isDisabled: true }, 0],
  [{ isReadOnly: true }, 0],
])('a press with %j opens the choice %d times', (props, times) => {
  const goTo = jest.fn();
  render(<SelectionField placeholder="Country" value="Chile" goTo={goTo} {...props} />);
  fireEvent.press(screen.getByLabelText('Country, Chile'));
  expect(goTo).toHaveBeenCalledTimes(times);
});
