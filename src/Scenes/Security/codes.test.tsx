/*
 * Tests the code input, the code page and the SMS thunks against the real store and navigator,
 * with the service's answers faked. The navigator only keeps a list of routes here, so a test
 * renders the top page itself with `show`, or calls the callbacks in the route's `data` directly.
 * Each test checks the stack of titles, the store's flag and the requests that went out. Store and
 * navigator are shared by all tests, so each one first sets the state it relies on.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith, reply } from '@/core/answers.testing';
import { provide } from '@/core/parts';
import { ToastService } from '@/core/services';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { updateAuthenticationSettings } from '@/session/actions/localAuth';
import { validateAccountBySms } from '@/session/actions/twoFactor';

import { AccountValidationPage } from './AccountValidationPage';
import { changePhoneNumber, toggleTwoFactorAuth } from './actions';
import { PincodeInput } from './components/PincodeInput';
import { EnterPhoneNumber } from './EnterPhoneNumber';

const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
const top = () => navigator.getCurrentRoutes().at(-1)!;
const isOn = () => store.getState().appAuthenticationReducer.isTwoFactorEnabled;
/**
 * Takes the route that is on top at this moment, so navigate first. A later push or pop doesn't
 * change what is rendered.
 */
const show = (Page: React.ComponentType<any>) =>
  render(
    <Provider store={store}>
      <Page testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );

/**
 * Filled anew before each test, and grows with each request.
 */
let asked: ReturnType<typeof answerWith>;
let confirmed: (body: { validationCode: string }) => unknown;
const sent = () => asked.map(({ name, body }) => [name, body]);

beforeEach(() => {
  provide({ getSsoAccessToken: async () => null });
  // The default service refuses 000000 with a message and accepts any other code.
  confirmed = ({ validationCode }) =>
    validationCode === '000000' ? reply(500, { message: 'The code is wrong.' }) : { success: true };
  asked = answerWith({
    authorisesession: { instances: [] },
    updatemobilenumberlink: { success: true },
    // Looks `confirmed` up at each call, so that a test can swap the answer halfway through.
    confirmmobilenumber: (body: { validationCode: string }) => confirmed(body),
  });
});

// Whitespace is dropped first, then the rest is cut to six digits. A single letter makes the input
// ignore the whole paste, so "12x" leaves the code empty instead of "12".
test.each([
  ['digits in a gap', ' 123 456 ', '123456'],
  ['more digits than dots', '1234567', '123456'],
  ['letters', '12x', ''],
])('the code input takes a paste of %s', (_, text, expected) => {
  const onChange = jest.fn();
  function Owner() {
    const [code, setCode] = useState('');
    // Called while drawing, so it records the value the owner holds, including the first empty
    // one. That is what the refused paste is compared with.
    onChange(code);
    return <PincodeInput maxLength={6} value={code} onChange={setCode} />;
  }
  render(<Owner />);
  fireEvent.changeText(screen.getByTestId('pincode-input'), text);
  expect(onChange).toHaveBeenLastCalledWith(expected);
  expect(screen.queryAllByTestId('dot-filled')).toHaveLength(expected.length);
});

test('a code that was tried gives way to the next one, and to Backspace', () => {
  function Owner() {
    const [code, setCode] = useState('');
    return <PincodeInput value={code} onChange={setCode} />;
  }
  render(<Owner />);
  const input = screen.getByTestId('pincode-input');
  const dots = () => screen.queryAllByTestId('dot-filled').length;
  // Edits what the input holds at that time, as a keyboard would. After the blur that is one
  // space: adding 5 gives " 5", cleaned to "5" and one dot, while Backspace gives an empty text
  // and no dots.
  const type = (change: (text: string) => string) => fireEvent.changeText(input, change(input.props.value));
  for (const [change, left] of [
    [(text: string) => `${text}5`, 1],
    [(text: string) => text.slice(0, -1), 0],
  ] as const) {
    fireEvent.changeText(input, '1234');
    // Leaving the input with all four digits in place is what marks the code as tried.
    fireEvent(input, 'blur');
    expect(dots()).toBe(4);
    type(change);
    expect(dots()).toBe(left);
  }
});

test('a sign-in asks for its code over the login page, and again after a resend', async () => {
  jest.useFakeTimers();
  navigator.resetTo({ ..._navPages.LoginPage });
  const say = jest.spyOn(ToastService, 'show').mockReturnValue({ hide: () => undefined });
  const onResponse = jest.fn();
  const onRequest = jest.fn();
  // Holds the resolvers of the resends, so the test decides when each new code is on its way.
  const resends: (() => void)[] = [];
  // A finished resend asks again through the same function, as a repeated sign-in would.
  const ask = (): void =>
    store.dispatch(
      validateAccountBySms({
        onRequest,
        onResponse,
        onResend: () => new Promise<void>((resolve) => resends.push(resolve)).then(ask),
      }),
    );
  ask();
  expect(top()).toMatchObject({ navTitle: 'Security code', isProtected: false });

  const first = show(AccountValidationPage);
  const input = () => screen.getByTestId('pincode-input');
  fireEvent.changeText(input(), '12345');
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
  const resend = () => fireEvent.press(screen.getByText('Resend the code'));
  // Moves the faked clock on by a second, after which the page takes a tap on resend.
  const wait = () => act(async () => jest.advanceTimersByTime(1000));
  await wait();
  resend();
  // The second tap comes while the first resend is still pending, and must not start another.
  resend();
  expect(resends).toHaveLength(1);
  expect(screen.queryAllByTestId('dot-filled')).toHaveLength(0);
  // Until the new code is on its way there is no telling which one a code answers.
  fireEvent.changeText(input(), '123456');
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
  expect(say).not.toHaveBeenCalled();
  await act(async () => resends[0]!());
  expect(say).toHaveBeenCalledWith('A new code is on its way', 'SHORT', expect.anything());
  // Back still leads to the login page.
  expect(titles()).toEqual(['LoginPage', 'AccountValidationPage']);
  // Two mounted pages would both answer to the same test ids.
  first.unmount();

  show(AccountValidationPage);
  // The second of two taps, when the first was answered at once.
  resend();
  expect(resends).toHaveLength(1);
  await wait();
  resend();
  expect(resends).toHaveLength(2);
  await act(async () => resends[1]!());
  fireEvent.changeText(input(), '123456');
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Next' })));
  // The resends never reach the service here, since `onResend` is the test's own; the single
  // request is the submitted code.
  expect(sent()).toEqual([['authorisesession', expect.objectContaining({ validationCode: '123456' })]]);
  expect(onResponse.mock.calls).toEqual([
    [null, expect.objectContaining({ instances: [] }), expect.any(Function)],
  ]);
});

test('an employee code goes on as typed', () => {
  const onCodeSubmit = jest.fn();
  const data = { isEmployeeCode: true, instanceName: 'North Depot', onCodeSubmit };
  navigator.push({ ..._navPages.AccountValidationPage, data });
  show(AccountValidationPage);
  expect(screen.getByText('Please enter your employee code for North Depot')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
  // The blanks around the code must survive, as it is passed on untrimmed.
  fireEvent.changeText(screen.getByTestId('field'), ' H-1 ');
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  expect(onCodeSubmit).toHaveBeenCalledWith(' H-1 ');
});

describe('codes by SMS', () => {
  const settings = ['SettingsPage', 'SecuritySettings'];
  // Runs after the outer set-up and puts the settings on the stack, where a finished change has to
  // return.
  beforeEach(() => {
    navigator.resetTo({ ..._navPages.SettingsPage });
    navigator.push({ ..._navPages.SecuritySettings });
  });

  it('are switched on with a number and a code, and a wrong code changes nothing', async () => {
    store.dispatch(updateAuthenticationSettings({ isTwoFactorEnabled: false }));
    // Resolves as soon as the number page is pushed, without waiting for a number.
    await store.dispatch(toggleTwoFactorAuth(true));
    show(EnterPhoneNumber);
    const button = () => screen.getByTestId('two-factor-action-button');
    // Without the leading plus the number is refused before any request is made.
    fireEvent.changeText(screen.getByTestId('field'), '0400000999');
    expect(screen.getByText(/must start with \+/)).toBeOnTheScreen();
    expect(button()).toBeDisabled();
    fireEvent.changeText(screen.getByTestId('field'), '+61 400 000 999');
    await act(async () => fireEvent.press(button()));
    expect(top()).toMatchObject({ title: 'AccountValidationPage', isProtected: true });

    // A refused code leaves the code page open for another try.
    await act(async () => top().data.onCodeSubmit('000000'));
    expect([isOn(), top().title]).toEqual([false, 'AccountValidationPage']);
    await act(async () => top().data.onCodeSubmit('123456'));
    expect([isOn(), titles()]).toEqual([true, settings]);
    // The status is also kept in storage, as text.
    expect(await CustomStorage.getItem(CustomStorage.isTwoFactorEnabled)).toBe('true');
    // The number goes out without its spaces, and `link` is true in each request because the codes
    // are being switched on.
    expect(sent()).toMatchObject([
      ['updatemobilenumberlink', { mobileNumber: '+61400000999', link: true }],
      ['confirmmobilenumber', { validationCode: '000000', link: true }],
      ['confirmmobilenumber', { validationCode: '123456', link: true }],
    ]);
  });

  it('count as off when only the answer to that is lost, so that they can be switched on', async () => {
    store.dispatch(updateAuthenticationSettings({ isTwoFactorEnabled: true }));
    await store.dispatch(toggleTwoFactorAuth(false));
    // An outright refusal keeps the codes on; only a lost answer, the 502 below, counts as done.
    await act(async () => top().data.onCodeSubmit('000000'));
    expect([isOn(), top().title]).toEqual([true, 'AccountValidationPage']);
    confirmed = () => reply(502);
    await act(async () => top().data.onCodeSubmit('111111'));
    expect([isOn(), titles()]).toEqual([false, settings]);
  });

  it('are left as they are by somebody who goes back before the code is sent', async () => {
    // Not awaited, so that the page is left while the request for a code is still running. The
    // thunk then finds its asker closed and opens no code page.
    const pending = store.dispatch(toggleTwoFactorAuth(false));
    navigator.pop();
    await pending;
    expect(titles()).toEqual(['SettingsPage']);
  });

  it('are not taken for on when the answer to that is lost', async () => {
    confirmed = () => reply(502);
    store.dispatch(updateAuthenticationSettings({ isTwoFactorEnabled: false }));
    await store.dispatch(toggleTwoFactorAuth(true));
    await act(async () => top().data.onSubmit('+61400000888'));
    await act(async () => top().data.onCodeSubmit('111111'));
    // The opposite of switching off: without a clear answer the status stays off, and the code can
    // be tried again.
    expect([isOn(), top().title]).toEqual([false, 'AccountValidationPage']);
  });

  // The first half of a change of number. The accepted code switches the status off and at once
  // opens the number page, on top of the code page that has done its work.
  const unlinkNumber = async () => {
    store.dispatch(updateAuthenticationSettings({ isTwoFactorEnabled: true }));
    await store.dispatch(changePhoneNumber());
    await top().data.onCodeSubmit('111111');
    expect([isOn(), titles()]).toEqual([false, [...settings, 'AccountValidationPage', 'EnterPhoneNumber']]);
  };

  it('move to another number in two halves', async () => {
    await unlinkNumber();
    await top().data.onSubmit('+61400000888');
    // One code page, not two: the used one doesn't stay beneath the new one.
    expect(titles()).toEqual([...settings, 'AccountValidationPage']);
    await top().data.onCodeSubmit('222222');
    expect([isOn(), titles()]).toEqual([true, settings]);
    // Both halves use the same two requests; a null number with `link` false takes the old one
    // away.
    expect(asked.map(({ body }) => body)).toMatchObject([
      { mobileNumber: null, link: false },
      { validationCode: '111111', link: false },
      { mobileNumber: '+61400000888', link: true },
      { validationCode: '222222', link: true },
    ]);
  });

  it.each([
    ['arrow', () => top().navBarLeftCallback!()],
    ['phone’s own button', () => navigator.pop()],
  ])('are off when the change is given up by the %s, which leads to the settings', async (_, leave) => {
    await unlinkNumber();
    const page = show(EnterPhoneNumber);
    leave();
    // Nothing here unmounts a page that has left the stack, so the test does it. Either way out
    // must also take the used code page off the stack.
    page.unmount();
    expect([isOn(), titles()]).toEqual([false, settings]);
  });
});
