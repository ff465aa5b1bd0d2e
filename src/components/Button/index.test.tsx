/*
 * Checks how a button guards and reports its presses: what is recorded before the handler runs,
 * which states swallow a press, and how a handler that answers a promise holds back the next one.
 * The spy on the breadcrumbs is shared by the tests and cleared before each, so that no count
 * carries over.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { ApiError } from '@/core/api/errors';
import { CrashReporter } from '@/core/crashReporter';

import { Button } from '.';

const trace = jest.spyOn(CrashReporter, 'trace').mockImplementation(() => {});
beforeEach(() => trace.mockClear());

test('a press leaves a breadcrumb with the label and then runs the handler without the event', () => {
  // Expecting this inside the handler proves the order: the breadcrumb must be there before the
  // handler starts.
  const onPress = jest.fn(() => expect(trace).toHaveBeenCalledWith('Pressed "Start work"'));
  render(<Button text="Start work" onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Start work' }), { nativeEvent: {} });
  expect(onPress).toHaveBeenCalledWith();
});

test.each([{ isDisabled: true }, { isLoading: true }])('takes no press with %p', (state) => {
  const onPress = jest.fn();
  render(<Button text="Save" onPress={onPress} {...state} />);
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(onPress).not.toHaveBeenCalled();
  expect(trace).not.toHaveBeenCalled();
});

test('sends once however often it is pressed before the answer, and again after a failure', async () => {
  const notify = jest.spyOn(CrashReporter, 'notify').mockImplementation(() => {});
  let fail = (_: Error) => {};
  const onPress = jest.fn(() => {
    const answer = new Promise((_, reject) => {
      fail = reject;
    });
    // Gives the rejection a handler here too, so that it can't surface as an unhandled one.
    answer.catch(() => {});
    return answer;
  });
  const { rerender } = render(<Button text="Save" onPress={onPress} />);
  const press = () => fireEvent.press(screen.getByRole('button'));
  press();
  // A new function at the second render shows that the hold doesn't depend on the handler staying
  // the same.
  rerender(<Button text="Save" onPress={() => onPress()} />);
  press();
  expect(onPress).toHaveBeenCalledTimes(1);

  // An ApiError frees the button without a report, while the TypeError below has to reach notify.
  await act(async () => fail(new ApiError('offline')));
  expect(notify).not.toHaveBeenCalled();
  press();
  expect(onPress).toHaveBeenCalledTimes(2);

  const defect = new TypeError('undefined is not a function');
  await act(async () => fail(defect));
  expect(notify).toHaveBeenCalledWith(defect);
});
