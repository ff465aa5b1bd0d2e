/*
 * Checks the way into the onboarding: by a link, by choosing a password, and by trying again after
 * a lost answer. Each test opens one screen with replies for the paths of the service that it
 * needs, and compares the titles of the open pages or the alerts at the end.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { alerts, open, press, titles } from '../onboarding.testing';
import { EnterOnboardingCode } from './EnterOnboardingCode';
import { SetPassword } from './SetPassword';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

const company = 'https://onboarding.example';
/**
 * Stands for opening the page by a link: both values are there from the start, and no button has
 * to be pressed.
 */
const fromLink = (props: any) => <EnterOnboardingCode {...props} email="nils@demo.example" code="975310" />;

test.each([
  {
    userExists: true,
    hasLeft: false,
    shown: ['LoginPage', 'EnterOnboardingCode', 'ValidateOnboardingPassword'],
  },
  { userExists: false, hasLeft: false, shown: ['LoginPage', 'EnterOnboardingCode', 'SetPassword'] },
  { userExists: false, hasLeft: true, shown: ['LoginPage', 'ForgotPasswordPage'] },
])('a link goes on by itself, unless its page was left: $shown', async ({ userExists, hasLeft, shown }) => {
  // Holds back the record, so that the page can be left while the request is still running.
  let reply = () => {};
  await open(
    'EnterOnboardingCode',
    fromLink,
    {},
    {},
    {
      '/checkonboardingcode': () => ({ endpointUrl: company, userExists }),
      '/GetStagingDetails': () => new Promise((resolve) => (reply = () => resolve({ FirstName: 'Nils' }))),
      '/GetAllDocumentTypes': () => ({}),
    },
  );
  await act(async () => {});
  // A read-only field shows that the visit has sent the code by itself.
  expect(screen.getByLabelText('Email').props.editable).toBe(false);
  if (hasLeft) {
    navigator.pop();
    navigator.push({ ..._navPages.ForgotPasswordPage });
  }
  await act(async () => reply());
  expect(titles()).toEqual(shown);
});

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test('a password that was not typed twice or breaks the rule makes no account', async () => {
  const create = jest.fn(() => ({ success: true }));
  await open(
    'SetPassword',
    SetPassword,
    { Email: 'nils@demo.example' },
    {},
    { '/createdummyaccount': create },
  );
  await press('Next');
  expect(alerts()).toEqual(['This field is required']);
  type('Create Password', 'sunrise-6am');
  type('Confirm Password', 'sun');
  // The beginning of the password is no mistake yet, so there is no alert before Next is pressed.
  expect(alerts()).toEqual([]);
  await press('Next');
  expect(alerts()).toEqual(["Password doesn't match"]);
  // Now both texts are the same, which removes the mismatch and leaves the rule about the length.
  // Next then answers with a dialog, closed by OK.
  type('Create Password', 'sun');
  expect(alerts()).toEqual([expect.stringContaining('at least 8 characters')]);
  await press('Next');
  await press('OK');
  expect(create).not.toHaveBeenCalled();
});

test.each([
  { retyped: 'sunrise-6am', next: 'Step1Page' },
  // The account has the password of the first try.
  { retyped: 'evening-9pm', next: 'ValidateOnboardingPassword' },
])(
  'an account whose making was answered by nobody is entered with its password: $next',
  async ({ retyped, next }) => {
    // Fails without an answer, so the page can't know from it whether the account was made.
    const made = jest.fn(() => new Error('lost'));
    // Accepts the password of the first try alone, as the account would if it had been made then.
    const login = jest.fn(({ password }) => ({ success: password === 'sunrise-6am' }));
    await open(
      'SetPassword',
      SetPassword,
      { Email: 'nils@demo.example' },
      { onboardingEmail: 'nils@demo.example', onboardingCode: '975310' },
      {
        '/createdummyaccount': made,
        '/checkonboardingcode': () => ({ endpointUrl: company, userExists: true }),
        '/user/login': login,
      },
    );
    type('Create Password', 'sunrise-6am');
    type('Confirm Password', 'sunrise-6am');
    await press('Next');
    expect(titles().at(-1)).toBe('SetPassword');
    type('Create Password', retyped);
    type('Confirm Password', retyped);
    await press('Next');
    // The second try must log in instead of making another account. With the first password it
    // gets to the first step, with a different one to the page that asks for the existing
    // password.
    expect(made).toHaveBeenCalledTimes(1);
    expect(login.mock.calls.map(([{ password }]) => password)).toEqual([retyped]);
    expect(titles()).toEqual(['LoginPage', next]);
  },
);
