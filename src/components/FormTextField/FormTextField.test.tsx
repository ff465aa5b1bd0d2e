/*
 * Tests the form text field alone, wrapped in validation, and linked to others by the return key.
 * Fields are found by their placeholder, which doubles as the accessible label, and errors are
 * read from elements with the alert role. The cases settle which error text wins and when a
 * wrapped field starts to complain.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { TextInput } from 'react-native';

import { useFieldOrder } from '@/components/useFieldOrder';
import { withFormValidation } from '@/components/withFormValidation';

import { FormTextField } from '.';

/**
 * Wrapped once out here: a wrapper made during a render would be a new component type each time
 * and lose its state.
 */
const CheckedField = withFormValidation(FormTextField);
const field = () => screen.getByLabelText('Email');
const alerts = () => screen.queryAllByRole('alert').map((alert) => alert.props.children);

// The owner never passes 'ab' back, yet the field shows it; a changed value from the owner then
// replaces the typed text.
test('shows what is typed, and what its owner fills in later', () => {
  const onChange = jest.fn();
  render(<FormTextField placeholder="Email" value="a" onChange={onChange} />);
  fireEvent.changeText(field(), 'ab');
  expect(onChange).toHaveBeenCalledWith('ab');
  expect(field().props.value).toBe('ab');
  screen.rerender(<FormTextField placeholder="Email" value="found by the look-up" onChange={onChange} />);
  expect(field().props.value).toBe('found by the look-up');
});

// "Required" beats the owner's message on an empty field. On a filled one a text under the field's
// own name comes first, then alertMessage, then the general wording.
test.each([
  ['an empty field', { isError: true, alertMessage: 'Wrong' }, 'This field is required'],
  ['a filled field', { isError: true, value: 'x' }, 'This field is incorrect.'],
  ['a flag', { name: 'e', errors: { e: true }, value: 'x', alertMessage: 'Wrong' }, 'Wrong'],
  ['a text', { name: 'e', errors: { e: 'Taken' }, value: 'x', alertMessage: 'Wrong' }, 'Taken'],
  ["another field's error", { name: 'e', errors: { f: 'Taken' }, value: 'x' }, undefined],
])('error text for %s', (_case, props, text) => {
  render(<FormTextField placeholder="Email" {...props} />);
  expect(alerts()).toEqual(text ? [text] : []);
});

test('a checked field marks itself at a change, tells its owner, and hands its handle on', () => {
  const onChange = jest.fn();
  const ref = createRef<TextInput>();
  render(
    <CheckedField ref={ref} type="email" placeholder="Email" value="not looked at yet" onChange={onChange} />,
  );
  expect(typeof ref.current?.focus).toBe('function');
  // The starting value is no valid address, but nothing is reported before the first change.
  expect(alerts()).toEqual([]);
  fireEvent.changeText(field(), 'a@b');
  expect(onChange).toHaveBeenLastCalledWith('a@b', 'Incorrect email format entered');
  expect(alerts()).toEqual(['Incorrect email format entered']);
  fireEvent.changeText(field(), 'a@b.com');
  expect(onChange).toHaveBeenLastCalledWith('a@b.com', '');
  expect(alerts()).toEqual([]);
});

test('the return key passes over a field that is not shown and ends the form at the last one', () => {
  const focusLast = jest.fn();
  const onLast = jest.fn();
  function Form() {
    // 'hidden' is in the order but never rendered, so it registers no input and must be skipped.
    const field = useFieldOrder(['first', 'hidden', 'last'], onLast);
    // Kept in a variable so that its ref can be wrapped: the input gets a mock focus before it is
    // handed on, and null on unmount passes through.
    const last = field('last');
    return (
      <>
        <FormTextField {...field('first')} placeholder="First" />
        <FormTextField
          {...last}
          ref={(input) => last.ref(input && Object.assign(input, { focus: focusLast }))}
          placeholder="Last"
        />
      </>
    );
  }
  render(<Form />);
  fireEvent(screen.getByLabelText('First'), 'submitEditing');
  expect(focusLast).toHaveBeenCalledTimes(1);
  expect(onLast).not.toHaveBeenCalled();
  fireEvent(screen.getByLabelText('Last'), 'submitEditing');
  expect(onLast).toHaveBeenCalledTimes(1);
});
