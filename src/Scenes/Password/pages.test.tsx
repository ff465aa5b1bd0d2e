/*
 * Runs the password pages against the real store and navigator, with the service replaced by
 * entries in answers. Most tests hold an answer back, leave the page or stay, then release it and
 * compare the titles of the open pages. This shows that a late answer neither closes nor opens a
 * page for somebody who has moved on, while a changed password is still confirmed by a toast.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';

import { later, reply } from '@/core/answers.testing';
import { ToastService } from '@/core/services';
import { store } from '@/core/store';
import { answers, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { setCentralApiToken } from '@/session/actions/user';

import { ChangePasswordPage } from './ChangePasswordPage';
import { ChangePasswordWithCodePage } from './ChangePasswordWithCodePage';
import { ConfirmResetPasswordPage } from './ConfirmResetPasswordPage';
import { CreatePasswordPage } from './CreatePasswordPage';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

// Spying again on a spied method gives the same spy with its old calls, so it is cleared for the
// counts below. The fixed return value keeps a real toast from being shown.
beforeEach(async () => {
  jest
    .spyOn(ToastService, 'show')
    .mockClear()
    .mockReturnValue({} as never);
  await freshLaunch();
});

/**
 * Puts the page above the login page, so that closing it has somewhere to lead. The component is
 * rendered on its own and not by the navigator, so popping its route does not unmount it; tests
 * that need that call unmount themselves. The route is read with top() after the push, as the page
 * has to hold its own route.
 */
function open(
  name:
    'ChangePasswordPage' | 'CreatePasswordPage' | 'ConfirmResetPasswordPage' | 'ChangePasswordWithCodePage',
  Page: ComponentType<any>,
  props = {},
) {
  navigator.resetTo({ ..._navPages.LoginPage });
  navigator.push({ ..._navPages[name] });
  render(
    <Provider store={store}>
      <Page {...props} testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );
}

/**
 * Fields are found by their accessibility label, so these texts have to match the placeholders or
 * labels on the page.
 */
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// Runs once with the page still open and once after it was left, with the same answer both times.
test('a new password keeps its outer spaces; its late answer closes no other page', async () => {
  for (const hasLeft of [false, true]) {
    let sent: unknown;
    // Does nothing until the request arrives and puts the resolver of its promise here. It hides
    // the imported helper of the same name inside the loop.
    let reply = (_body: object) => {};
    answers['/user/changepassword'] = (body) => {
      sent = body;
      return new Promise((resolve) => (reply = resolve));
    };
    open('CreatePasswordPage', CreatePasswordPage, { temporaryPassword: 'Welcome-1' });
    type('Create Password', ' sunrise 6');
    type('Confirm Password', ' sunrise 6');
    press('Create');
    // An empty act lets the waiting promises run, so the request has gone out before its body is
    // compared.
    await act(async () => {});
    expect(sent).toMatchObject({
      oldPassword: 'Welcome-1',
      newPassword: ' sunrise 6',
      newPasswordConfirm: ' sunrise 6',
    });
    // Another page is opened in place of the one that was left. If the answer closed whatever is
    // on top, that page would be missing from the titles.
    if (hasLeft) {
      navigator.pop();
      screen.unmount();
      navigator.push({ ..._navPages.ForgotPasswordPage });
    }
    await act(async () => reply({ success: true }));
    expect(titles()).toEqual(hasLeft ? ['LoginPage', 'ForgotPasswordPage'] : ['LoginPage']);
  }
});

// The first request fails with 502, the second is refused because the temporary password no longer
// counts. The login entry accepts only the new password, which stands for a change that had gone
// through. The first press therefore stays on the page, and the second leads to the login page.
test('a temporary password that is worth nothing any more, as only the answer was lost, leads on', async () => {
  await act(async () => void store.dispatch(setCentralApiToken('central')));
  // Handed out in order, one for each press of the button.
  const outcomes = [reply(502), reply(400, { message: 'The current password is wrong.' })];
  answers['/user/changepassword'] = () => outcomes.shift();
  answers['/user/login'] = ({ password }) =>
    password === 'sunrise 6' ? {} : reply(401, { message: 'Wrong' });
  open('CreatePasswordPage', CreatePasswordPage, { temporaryPassword: 'Welcome-1' });
  type('Create Password', 'sunrise 6');
  type('Confirm Password', 'sunrise 6');
  await act(async () => press('Create'));
  expect(titles()).toEqual(['LoginPage', 'CreatePasswordPage']);
  await act(async () => press('Create'));
  expect(titles()).toEqual(['LoginPage']);
  expect(ToastService.show).toHaveBeenCalledTimes(1);
  // The token set at the start has to survive both attempts.
  expect(store.getState().userReducer.centralApiSessionToken).toBe('central');
});

// Each row gives the page, the last part of its service path and the label of its first new
// password field.
test.each([
  ['ChangePasswordPage', ChangePasswordPage, 'changepassword', 'New password'],
  ['ChangePasswordWithCodePage', ChangePasswordWithCodePage, 'changepasswordwithcode', 'New password'],
  ['CreatePasswordPage', CreatePasswordPage, 'changepassword', 'Create Password'],
] as const)(
  'a password that is changed after %s was left is confirmed all the same',
  async (name, Page, path, label) => {
    // Holds the answer back until give is called, which happens after the page has gone.
    const late = later<object>();
    answers[`/user/${path}`] = late.answer;
    open(name, Page, { temporaryPassword: 'Welcome-1' });
    // Only this page has the field; looking for its label on the others would throw.
    if (Page === ChangePasswordPage) type('Current password', 'Sunrise-6am');
    type(label, 'Sunrise-7am');
    type('Confirm Password', 'Sunrise-7am');
    await act(async () => press(Page === CreatePasswordPage ? 'Create' : 'Change password'));
    navigator.pop();
    screen.unmount();
    navigator.push({ ..._navPages.Theme });
    await act(async () => late.give({ success: true }));
    // Exactly one toast although the page is unmounted, and the page opened since then stays on
    // top.
    expect(ToastService.show).toHaveBeenCalledTimes(1);
    expect(titles()).toEqual(['LoginPage', 'Theme']);
  },
);

// A refusal arrives as a normal answer with success set to false. The page stays open, the message
// of the service reaches the alert, and the enabled button shows that loading has ended.
test('a refused temporary password leaves the form to be sent again', async () => {
  answers['/user/changepassword'] = () => ({ success: false, message: 'Used before' });
  open('CreatePasswordPage', CreatePasswordPage, { temporaryPassword: 'Welcome-1' });
  type('Create Password', 'sunrise 6');
  type('Confirm Password', 'sunrise 6');
  await act(async () => press('Create'));
  expect(titles()).toEqual(['LoginPage', 'CreatePasswordPage']);
  expect(store.getState().alertReducer.alertText).toBe('Used before');
  expect(screen.getByRole('button', { name: 'Create' })).toBeEnabled();
});

// The last entry of a row lists the pages expected when the person has stayed: the code page adds
// one on top, the page for the new password leaves only the login page.
test.each([
  {
    name: 'ConfirmResetPasswordPage',
    Page: ConfirmResetPasswordPage,
    path: '/user/checkforgotpasswordcode',
    labels: ['Enter a reset password code'],
    next: ['LoginPage', 'ConfirmResetPasswordPage', 'ChangePasswordWithCodePage'],
  },
  {
    name: 'ChangePasswordWithCodePage',
    Page: ChangePasswordWithCodePage,
    path: '/user/changepasswordwithcode',
    labels: ['New password', 'Confirm Password'],
    next: ['LoginPage'],
  },
] as const)(
  '$name goes on after its answer, unless it was left',
  async ({ name, Page, path, labels, next }) => {
    for (const hasLeft of [false, true]) {
      const reply = later<object>();
      answers[path] = reply.answer;
      open(name, Page);
      // The same text goes into each field, so the two passwords agree. It has 9 characters and a
      // digit, which satisfies the password rule.
      labels.forEach((label) => type(label, 'Sunrise-6'));
      await act(async () => press('Change password'));
      // The page is left in the navigator but stays mounted, so the check of its route alone has
      // to hold it back.
      if (hasLeft) {
        navigator.pop();
        navigator.push({ ..._navPages.ForgotPasswordPage });
      }
      await act(async () => reply.give({ success: true }));
      expect(titles()).toEqual(hasLeft ? ['LoginPage', 'ForgotPasswordPage'] : next);
      // Without this the next round would find two pages with the same labels, and the lookups
      // would throw.
      screen.unmount();
    }
  },
);

// The confirmation is typed first and differs from the still empty password, which raises the
// message. "sunrise 7" keeps it up; "sunrise 6" matches and lowers it from the other field.
test('correcting either of two different passwords frees the button', async () => {
  open('ChangePasswordWithCodePage', ChangePasswordWithCodePage);
  type('Confirm Password', 'sunrise 6');
  type('New password', 'sunrise 7');
  expect(screen.getByRole('button', { name: 'Change password' })).toBeDisabled();
  type('New password', 'sunrise 6');
  expect(screen.queryByText("Password doesn't match")).toBeNull();
  expect(screen.getByRole('button', { name: 'Change password' })).toBeEnabled();
});
