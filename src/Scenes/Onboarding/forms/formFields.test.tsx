/*
 * Tests the fields of a form together with the registry that knows them: when a mistake shows,
 * what is kept of typed text, what leaving a field waits for, and where the page scrolls. Form
 * holds values and errors as a page does and hands them back to its fields, so a test can type,
 * leave and read the outcome. The scrolling test draws nothing and gives the registry made-up
 * measurements instead.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { createFormFields, FormProvider, type FormFields } from './formFields';
import { TaxFileNumberInput } from './TaxFileNumberInput';
import { ValidatedTextField, type ValidatedTextFieldProps } from './ValidatedTextField';

/** A form with one owner for all values, as the pages have. */
function Form({ form, fields }: { form: FormFields; fields: Partial<ValidatedTextFieldProps>[] }) {
  const [record, setRecord] = useState<Record<string, string>>({});
  const [errors, setErrors] = useState<Record<string, string | boolean>>({});
  return (
    <FormProvider value={form}>
      {fields.map(({ name = '', ...field }) => (
        <ValidatedTextField
          key={name}
          {...field}
          name={name}
          placeholder={name}
          value={record[name] ?? field.value}
          errors={errors}
          onChange={(value, field_, isError = false, _path, message) => {
            setRecord((before) => ({ ...before, [field_]: value }));
            // A report without a mistake stores false and so clears the field's error; a mistake
            // without a message stores true.
            setErrors((before) => ({ ...before, [field_]: isError && (message || true) }));
          }}
        />
      ))}
    </FormProvider>
  );
}

const field = (name: string) => screen.getByLabelText(name);
const alerts = () => screen.queryAllByRole('alert').map((alert) => alert.props.children);

test('an address is wrong only when it is left, and no longer as soon as it is right', () => {
  render(<Form form={createFormFields()} fields={[{ name: 'Email', type: 'email', required: true }]} />);
  fireEvent(field('Email'), 'focus');
  fireEvent.changeText(field('Email'), ' ava@example');
  expect(field('Email').props.value).toBe('ava@example');
  expect(alerts()).toEqual([]);
  fireEvent(field('Email'), 'blur');
  expect(alerts()).toEqual(['Incorrect email format entered']);
  fireEvent(field('Email'), 'focus');
  fireEvent.changeText(field('Email'), 'ava@example.com');
  expect(alerts()).toEqual([]);
  fireEvent.changeText(field('Email'), '');
  expect(alerts()).toEqual(['This field is required']);
});

// The first ABN is typed with 14 characters but fits the limit of 11, since its spaces don't
// count; the postcode stays text and keeps its leading zero.
test.each([
  ['ABN', '51 824 753 556', '51824753556', []],
  ['ABN', '51 824', '51824', ['This field is incorrect.']],
  ['PostCode', '0800 ', '0800', []],
  ['name', "O'Neil", "O'Neil", ['This field is incorrect.']],
] as const)('%s "%s" is kept as "%s"', (type, typed, kept, shown) => {
  const form = createFormFields();
  render(<Form form={form} fields={[{ name: 'Field', type, maxLength: 11 }]} />);
  fireEvent(field('Field'), 'focus');
  fireEvent.changeText(field('Field'), typed);
  fireEvent(field('Field'), 'blur');
  expect(field('Field').props.value).toBe(kept);
  expect(alerts()).toEqual(shown);
});

test.each([
  ['000 000 001', '000000001', [['000000001', 'TaxFileNumber', true]]],
  ['123-456-782', '123456782', []],
])('the tax file number %s is judged when it is left', (typed, kept, judged) => {
  const onChange = jest.fn();
  render(<TaxFileNumberInput isEditable value={kept} onChange={onChange} />);
  const input = screen.getByTestId('input');
  fireEvent(input, 'focus');
  fireEvent.changeText(input, typed);
  expect(onChange).toHaveBeenLastCalledWith(kept, 'TaxFileNumber', false, []);
  fireEvent(input, 'blur');
  // The first two calls are left out, so only what follows them is compared: one report of a
  // mistake, or none for a number that passes.
  expect(onChange.mock.calls.slice(2)).toEqual(judged);
});

test('the page waits for what leaving a field looks up, which the later real leaving does not repeat', async () => {
  const form = createFormFields();
  let answer = () => {};
  const onBlur = jest.fn(() => new Promise<void>((resolve) => (answer = resolve)));
  render(<Form form={form} fields={[{ name: 'Mobile', value: '1', onBlur }]} />);
  fireEvent(field('Mobile'), 'focus');
  const waited = jest.fn();
  act(() => void form.leave()!.then(waited));
  fireEvent(field('Mobile'), 'blur');
  // Lets finished promises run their callbacks, so that waited would have been called by now if
  // leave did not wait.
  await act(async () => {});
  expect(onBlur).toHaveBeenCalledTimes(1);
  expect(waited).not.toHaveBeenCalled();
  await act(async () => answer());
  expect(waited).toHaveBeenCalled();
  expect(form.leave()).toBeUndefined();
});

test('what is wrong is listed by the order of the page; what belongs elsewhere does not come first', () => {
  const form = createFormFields(['First', 'State', 'Second']);
  // Second is drawn before First, so their order can only come from the names given above; Later
  // is not among those, and Locked is required but can't be filled in.
  const fields = [
    ...['Second', 'First', 'Later'].map((name) => ({ name, required: true })),
    { name: 'Locked', required: true, editable: false },
  ];
  const tree = (shown: typeof fields) => <Form form={form} fields={shown} />;
  render(tree(fields));
  const check = (record: object, errors: Record<string, boolean>) => form.findProblems({ record, errors });
  // First is null and Second absent, so both are missing, while 0 counts as a value. Elsewhere
  // follows from the errors, Second isn't repeated, and Mended is false and drops out.
  expect(check({ First: null, Later: 0 }, { Elsewhere: true, Second: true, Mended: false })).toEqual({
    names: ['First', 'Second', 'Elsewhere'],
    first: 'First',
  });
  // Nothing is missing now, so names keeps the order of the errors, yet first is Second, as
  // Elsewhere isn't shown by this form.
  expect(check({ First: 'a', Second: 'b', Later: 'c' }, { Elsewhere: true, Second: true })).toEqual({
    names: ['Elsewhere', 'Second'],
    first: 'Second',
  });
  // Only Second stays drawn. First has left the form, so its error gives no field to go to.
  screen.rerender(tree(fields.slice(0, 1)));
  expect(check({ Second: 'b' }, { First: true }).first).toBeUndefined();
});

test('a field comes to the top for its mistake, and above the keyboard for typing', () => {
  jest.useFakeTimers();
  const form = createFormFields();
  const at = (top: number, height: number) => ({
    measure: (done: (...place: number[]) => void) => done(0, 0, 300, height, 0, top),
  });
  const scrollTo = jest.fn();
  // The visible part reaches from 99 to 499, with 600 already scrolled away.
  Object.assign(form.place, { frame: at(99, 400), scroll: { scrollTo }, offset: 600 });
  const show = (top: number) =>
    form.add('Field', { current: { _wrapFieldValidation: at(top, 60) as never } });

  show(-150);
  form.reveal('Field');
  // Comes to 318, which leaves the field 33 below the upper edge.
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 600 - 150 - 99 - 33, animated: true });
  // The field's lower end at -90 lies well above 499, so the page stays where it is.
  form.keepAboveKeyboard('Field');
  jest.runAllTimers();
  expect(scrollTo).toHaveBeenCalledTimes(1);
  show(490);
  form.keepAboveKeyboard('Field');
  jest.runAllTimers();
  // The field ends at 550, 51 below the visible part, so the page goes from 600 to 651.
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 600 + 490 + 60 - 99 - 400, animated: true });
});
