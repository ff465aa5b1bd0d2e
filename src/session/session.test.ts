/*
 * Plays whole sessions through the app's store and navigator: signing in, changing the company,
 * signing out and locking. A test puts functions into `answers`, keyed by path, dispatches an
 * action or presses something on the top page, and then looks at the page titles, the state, the
 * storage and the requests in `sent`. Answers can be replaced half-way through a test, so the
 * order of these assignments matters.
 */
import { later, reply } from '@/core/answers.testing';
import { AppEntryPoint, LoginType } from '@/core/codes';
import { config, Region } from '@/core/config';
import { CrashReporter } from '@/core/crashReporter';
import { provide } from '@/core/parts';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { l } from '@/localisation/l';
import {
  answers,
  asked as sent,
  company as makeCompany,
  freshLaunch,
  titles,
  top,
} from '@/navigation/appShell.testing';
import { pressBack } from '@/navigation/back';
import { navigator, onStackChange } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { errorClient } from '@/platform/errorClient';
import { keyValue } from '@/platform/keyValue';

import { onChange } from './employeeRecord/actions/details';
import { refreshInstances, switchInstance } from './actions/instances';
import { checkLockScreenRequirements } from './actions/localAuth';
import { login } from './actions/login';
import { endGivenUpSignIn, logout } from './actions/logout';
import { recordLogin, recordPassword } from './actions/user';
import { getCurrentInstance, isLoggedIn } from './selectors';
import { ssoClient } from './sso/client';
import type { Instance } from './types';

jest.mock('@/platform/secureStore');

const { dispatch, getState } = store;

/**
 * Compares only the end of the address, so a request is found whichever server it went to.
 */
const asked = (path: string) => sent.filter(({ url }) => url.endsWith(path));

/**
 * The label carries the id, so a test can tell whose texts are loaded. `changes` replaces whole
 * members: a test that passes `systemSettings` loses both settings given here.
 */
const company = (id: string, changes: Partial<Instance> = {}) =>
  makeCompany(id, {
    features: ['useKWDictionaries', 'lockScreen'],
    systemSettings: { EnableNPSSurvey: true, RostWeekStartDay: null },
    localisationStrings: { Common: { btn_Next: `Next at ${id}` } },
    ...changes,
  });

/**
 * The blanks around the password are there on purpose, to show that it is sent as typed. `more`
 * adds members to the answer, such as the demand for an SMS code.
 */
const signInWith = (instances: Instance[], more = {}) => {
  answers['/user/login/'] = () => ({ centralApiSessionToken: 'central', instances, ...more });
  return dispatch(login({ email: 'ava@example.com', password: ' secret ' }));
};

beforeEach(async () => {
  await freshLaunch();
  navigator.resetTo({ ..._navPages.LoginPage });
});

describe('signing in', () => {
  it('enters the default company and leaves a session for the next start', async () => {
    // Of a new employee who has given up the onboarding on this phone.
    dispatch(onChange('123456782', 'TaxFileNumber'));
    // Of a manager whose session was not restored at the start.
    await CustomStorage.setItem('isManagerRole', 'true');
    // The default company comes second, so entering it proves that the mark counts and not the
    // order.
    await signInWith([company('b'), company('a', { isDefault: true })]);

    expect(titles()).toEqual(['MessagesPage']);
    expect(asked('/user/login/')[0]!.body).toMatchObject({ email: 'ava@example.com', password: ' secret ' });
    // The profile is asked from the company's own address with the company's token, not with the
    // central one.
    expect(asked('/account/GetProfile')[0]).toMatchObject({
      url: 'https://a.example/account/GetProfile',
      headers: { sessiontoken: 'token-a' },
    });
    const { userReducer, loginReducer, systemSettingsReducer } = getState();
    // 'lockScreen' is among the features of the company and 'payslips' is not, hence one flag on
    // and one off.
    expect(userReducer).toMatchObject({
      firstName: 'Ava',
      lockScreenSupported: true,
      payslipsSupported: false,
    });
    // The features live on as flags; the stored company is kept without them.
    expect(getCurrentInstance(getState())).not.toHaveProperty('features');
    // The null for the first day of the week falls back to the initial 1, while the true is taken
    // over.
    expect(systemSettingsReducer).toMatchObject({ EnableNPSSurvey: true, RostWeekStartDay: 1 });
    // What was typed in the abandoned onboarding must not pass to the person who signs in now.
    expect(getState().authorizationReducer.fields.TaxFileNumber).toBe('');
    expect(l.Common.btn_Next).toBe('Next at a');
    expect(loginReducer.isLoggingIn).toBe(false);
    expect(await CustomStorage.getItem('centralApiSessionToken')).toBe('central');
    expect(await CustomStorage.getItem('sessionRegion')).toBe(Region.auProd.id);
    expect(await CustomStorage.getItem('loginType')).toBe(LoginType.email);
    expect(await CustomStorage.getItem('isManagerRole')).toBe('false');
  });

  it('finds the region that knows the person, also after a start without a connection', async () => {
    // This key has the full address and so speaks for the first region alone; the second one gets
    // the general answer from `signInWith`.
    answers[`${Region.auProd.endpoint}/user/login/`] = () => reply(404, { message: 'Who?' });
    await signInWith([company('a', { isDefault: true })]);

    expect(asked('/user/login/').map(({ url }) => url)).toEqual([
      `${Region.auProd.endpoint}/user/login/`,
      `${Region.ukProd.endpoint}/user/login/`,
    ]);
    // The region that answered becomes the central address, and its id is stored for later starts.
    expect(config.centralApiUrl).toBe(Region.ukProd.endpoint);
    expect(await CustomStorage.getItem('region')).toBe(Region.ukProd.id);
    // The 404 of the first region was only a step in the search and must not show as an error.
    expect(getState().alertReducer.alertText).toBe('');
  });

  // A message from the service is shown as it is, and a general text stands in when there is none.
  // Status 0 means no answer at all and becomes a thrown error below.
  it.each([
    ['a wrong password', 401, { message: 'The password is wrong.' }, 'The password is wrong.'],
    ['a locked account', 403, { message: 'Your account is locked.' }, 'Your account is locked.'],
    ['an address that no region knows', 404, { message: 'Unknown address.' }, 'Unknown address.'],
    ['a cut connection', 0, null, 'Please check your internet connection.'],
    ['a broken answer', 500, null, 'Sorry, an error occurred while processing your request.'],
  ])('says what is wrong and keeps what was typed: %s', async (_case, status, body, text) => {
    // Typed into the store first, because the point is that a failed login leaves both fields
    // filled.
    dispatch(recordLogin('ava@example.com'));
    dispatch(recordPassword('wrong'));
    answers['/user/login/'] = () => (status ? reply(status, body) : new Error('Failed to fetch'));
    await dispatch(login({ email: 'ava@example.com', password: 'wrong' }));

    expect(getState().alertReducer.alertText).toBe(text);
    expect(getState().userReducer).toMatchObject({ email: 'ava@example.com', password: 'wrong' });
    expect(getState().loginReducer.isLoggingIn).toBe(false);
    expect(titles()).toEqual(['LoginPage']);
  });

  it('reports an answer that it can not work with, and says that something went wrong', async () => {
    const report = jest.spyOn(CrashReporter, 'notify').mockReset();
    // No company is marked as the default, which `setInstances` refuses with an error. The login
    // has to turn that into a report and an alert.
    await signInWith([company('a')]);
    // Comparing the whole list of calls proves that there was one report, with the error as its
    // sole argument.
    expect(report.mock.calls).toEqual([[expect.objectContaining({ message: expect.any(String) })]]);
    expect(getState().alertReducer.alertText).toMatch(/an error occurred/);
    expect([titles(), isLoggedIn(getState())]).toEqual([['LoginPage'], false]);
  });

  it('asks which company when the last one has no session, and keeps a second job in it', async () => {
    // Both jobs have the instance id 'a' and differ only in `userGuidKey`. The empty token of the
    // default one is what brings up the choice.
    const jobs = ['one', 'two'].map((userGuidKey) =>
      company('a', { userGuidKey, sessionToken: '', isDefault: userGuidKey === 'one' }),
    );
    // Sends back the key it was asked with, so the test fails if the request leaves the key out.
    answers['/user/switchinstance'] = ({ userGuidKey }) => ({ company: company('a', { userGuidKey }) });
    await signInWith(jobs);
    expect(titles()).toEqual(['LoginPage', 'SelectInstancePage']);

    await top().data.onSelect(jobs[1]);
    expect(titles()).toEqual(['MessagesPage']);
    // Matching by instance id alone could not tell the two jobs apart, and the wrong one might end
    // up as the default.
    expect(
      getState().userReducer.instances.map(({ userGuidKey, isDefault }) => [userGuidKey, isDefault]),
    ).toEqual([
      ['one', false],
      ['two', true],
    ]);
  });

  it('asks for the employee code of an unconfirmed link until it is right', async () => {
    // `isConfirmed: false` is enough to ask for the code, although this company is the default
    // one.
    await signInWith([company('a', { isDefault: true, isConfirmed: false })]);
    expect(top()).toMatchObject({ title: 'AccountValidationPage', data: { instanceName: 'Company a' } });

    answers['/user/checkemployeecode'] = ({ code }) =>
      code === 'H-1' ? { companyKWInfo: { isConfirmed: true } } : reply(400, { message: 'Wrong code.' });
    // The wrong code comes first: it has to show the message and leave the page open for the next
    // try.
    await top().data.onCodeSubmit('X');
    expect(getState().alertReducer.alertText).toBe('Wrong code.');
    expect(top().title).toBe('AccountValidationPage');
    await top().data.onCodeSubmit('H-1');
    expect(titles()).toEqual(['MessagesPage']);
  });

  it('takes what a company sends as null for something that it doesn’t say', async () => {
    const systemSettings = { RostWeekStartDay: null, EnableNPSSurvey: true };
    // `isConfirmed: null` must not be taken for false, or the page for the employee code would
    // open.
    await signInWith([company('a', { isDefault: true, isConfirmed: null, systemSettings })]);
    expect(titles()).toEqual(['MessagesPage']);
    expect(getState().systemSettingsReducer).toMatchObject({ RostWeekStartDay: 1, EnableNPSSurvey: true });
  });

  it('leaves the session that another tab has stored alone while the password is wrong', async () => {
    // Tabs of a browser share this storage, so these values belong to somebody who is signed in
    // next door.
    await CustomStorage.multiSet([
      ['centralApiSessionToken', 'of Sol'],
      ['loginType', LoginType.sso],
    ]);
    provide({ getSsoAccessToken: async () => 'of Sol' });
    answers['/user/login/'] = () => reply(401, { message: 'The password is wrong.' });
    await dispatch(login({ email: 'ava@example.com', password: 'wrong' }));
    expect(await CustomStorage.getItem('loginType')).toBe(LoginType.sso);
    // The token of the other person is at hand here, but must not travel with a login by email.
    expect(asked('/user/login/')[0]!.headers).not.toHaveProperty('Authorization');
  });

  it('by single sign-on forgets the address of whoever signed in before', async () => {
    const report = jest.spyOn(errorClient, 'setUser');
    // The address of the earlier person is in the storage and in the store, and both have to go.
    await CustomStorage.setItem('userEmail', 'ava@example.com');
    dispatch(recordLogin('ava@example.com'));
    answers['/user/login/'] = () => ({
      centralApiSessionToken: 'central',
      instances: [company('a', { isDefault: true })],
    });
    provide({ getSsoAccessToken: async () => 'token' });
    await dispatch(login({ cognitoAccessToken: 'token' }));
    expect(asked('/user/login/')[0]!.headers).toMatchObject({ Authorization: 'Bearer token' });
    expect(titles()).toEqual(['MessagesPage']);
    // The error client is told who signed in as well, with an empty address instead of the old
    // one.
    expect(report).toHaveBeenLastCalledWith(expect.objectContaining({ id: 'ava', email: '' }));
    expect(await CustomStorage.getItem('userEmail')).toBeFalsy();
    expect(await CustomStorage.getItem('loginType')).toBe(LoginType.sso);
  });

  it('by single sign-on leaves no token behind when it fails half-way', async () => {
    // The spy may already hold calls of earlier tests, so they are cleared before counting.
    const forget = jest.spyOn(ssoClient, 'forget').mockClear();
    // The login itself succeeds and only the profile fails, so there already is a session that has
    // to be taken back.
    answers['/account/GetProfile'] = () => reply(500, { message: 'Out of order.' });
    answers['/user/login/'] = () => ({
      centralApiSessionToken: 'central',
      instances: [company('a', { isDefault: true })],
    });
    await dispatch(login({ cognitoAccessToken: 'token' }));
    expect([titles(), isLoggedIn(getState())]).toEqual([['LoginPage'], false]);
    expect(forget).toHaveBeenCalledTimes(1);
  });

  // Neither company has a token, so the login stops at the choice of a company.
  const inNone = ['a', 'b'].map((id) => company(id, { sessionToken: '', isDefault: id === 'a' }));
  // Returns a function, because the page on top exists only once the test runs, not while the
  // table is being built.
  const choose = (entryPoint: AppEntryPoint) => () => top().pageProps!.onSelect(entryPoint);

  // Each row gives the name of the step, extra members of the login answer, the companies, the
  // path whose answer is held back, and the press that starts the request.
  it.each<[string, object, Instance[], string, () => Promise<unknown>]>([
    [
      'an employee code is checked',
      {},
      [company('a', { isDefault: true, isConfirmed: false })],
      '/user/checkemployeecode',
      () => top().data.onCodeSubmit('H-1'),
    ],
    [
      'an SMS code is checked',
      { smsConfirmationRequired: true },
      [],
      '/user/authorisesession',
      () => top().data.onCodeSubmit('123456'),
    ],
    [
      'another SMS code is asked for',
      { smsConfirmationRequired: true },
      [],
      '/user/login/',
      () => top().data.onResend(),
    ],
    ['a company is entered', {}, inNone, '/user/switchinstance', () => top().data.onSelect(inNone[1])],
    [
      'the account is opened',
      { onboardingCode: 'B-7' },
      [company('a', { isDefault: true })],
      '/account/GetProfile',
      choose(AppEntryPoint.login),
    ],
    [
      'the onboarding is opened',
      { onboardingCode: 'B-7' },
      [company('a', { isDefault: true })],
      '/company/checkonboardingcode',
      choose(AppEntryPoint.onboarding),
    ],
  ])('is taken back by a press on back while %s', async (_case, more, instances, path, press) => {
    await signInWith(instances, more);
    // Only after the sign-in come the answers for the steps behind it; the line that reads
    // `answers[path]` needs them in place.
    Object.assign(answers, {
      '/user/checkemployeecode': () => ({ companyKWInfo: { isConfirmed: true } }),
      '/user/authorisesession': () => ({ instances: [company('a', { isDefault: true })] }),
      '/company/checkonboardingcode': () => ({ endpointUrl: 'https://b.example' }),
      '/Onboarding/GetStagingDetails': () => ({}),
      '/Common/GetAllDocumentTypes': () => ({}),
    });
    const answer = answers[path]!;
    const late = later<void>();
    // Holds the answer back until `late.give()`, so that the press on back falls into the middle
    // of the request.
    answers[path] = (body) => late.answer().then(() => answer(body));
    // As the app does.
    const stop = onStackChange(() => dispatch(endGivenUpSignIn()));
    // Signing in may have asked the same path already, as in the row that asks for another SMS
    // code, so only a growing count shows the new request.
    const before = asked(path).length;
    const pending = press();
    // Lets the event loop turn until the request is out. Going back any earlier would test a step
    // that had not begun.
    while (asked(path).length === before) await new Promise(setImmediate);
    dispatch(pressBack());
    expect(titles()).toEqual(['LoginPage']);
    late.give();
    // Waits for everything that the late answer sets off, since the checks below are about what it
    // must not do.
    await pending;
    // Takes the listener off, so that it does not end sign-ins in the tests that follow.
    stop();

    expect(titles()).toEqual(['LoginPage']);
    expect(isLoggedIn(getState())).toBe(false);
    // The session that was given up also ends at the service, and the last logout request carries
    // its token.
    expect(asked('/user/logout').at(-1)!.headers.sessiontoken).toBe('central');
    expect(getState().alertReducer.alertText).toBe('');
    // The interrupted step would have hidden the loader itself at its end, so giving up must not
    // leave it standing.
    expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
    expect(getState().loginReducer.isLoggingIn).toBe(false);
    expect(await CustomStorage.getItem('centralApiSessionToken')).toBeNull();
  });

  // After a lost answer the list of companies tells whether the code was accepted. In the second
  // row the person sees the first error, 'Out of order.', and not the 'Not confirmed.' of the
  // follow-up question.
  it.each([
    ['goes on', () => ({ instances: [company('a', { isDefault: true })] }), '', ['MessagesPage']],
    [
      'waits for another try',
      () => reply(401, { message: 'Not confirmed.' }),
      'Out of order.',
      ['LoginPage', 'AccountValidationPage'],
    ],
  ])('%s after the answer to an SMS code was lost, as the service says', async (_case, list, text, stack) => {
    await signInWith([], { smsConfirmationRequired: true });
    answers['/user/authorisesession'] = () => reply(502, { message: 'Out of order.' });
    answers['/user/instancelist'] = list;
    await top().data.onCodeSubmit('123456');
    // Logged in is true in both rows: while the code is awaited there already is a central
    // session.
    expect([titles(), isLoggedIn(getState())]).toEqual([stack, true]);
    expect(getState().alertReducer.alertText).toBe(text);
  });

  it('has a temporary password replaced, also behind an SMS code', async () => {
    await signInWith([], { smsConfirmationRequired: true, passwordChangeRequired: true });
    expect(titles()).toEqual(['LoginPage', 'AccountValidationPage']);
    // The app comes back from behind the SMS.
    await dispatch(refreshInstances());
    // Until the code is given, coming back to the app must not ask for the companies.
    expect(asked('/user/instancelist')).toEqual([]);

    // Success with an empty list is no failure here: the password has to be replaced before a
    // company can be entered.
    answers['/user/authorisesession'] = () => ({ success: true, instances: [] });
    await top().data.onCodeSubmit('123456');
    expect(asked('/user/authorisesession')[0]!.body).toMatchObject({ sessionToken: 'central' });
    expect(titles()).toEqual(['LoginPage', 'CreatePasswordPage']);
    // The next page gets the temporary password with its blanks, exactly as it was typed.
    expect(top().pageProps).toEqual({ temporaryPassword: ' secret ' });
  });
});

describe('changing the company', () => {
  const [a, b, c] = [company('a', { isDefault: true }), company('b'), company('c')];

  it('refuses a second change while one runs, and never mixes address and token', async () => {
    await signInWith([a, b, c]);
    // A set keeps each pair once and in the order of first appearance, so a mixed pair would stand
    // out as a third entry.
    const pairs = new Set<string>();
    // The microtask looks once the running code has finished, which is the earliest moment at
    // which later code could send a request with the pair.
    const unsubscribe = store.subscribe(() =>
      queueMicrotask(() => pairs.add(`${config.endpointUrl} ${getState().userReducer.sessionToken}`)),
    );
    // Not awaited, so that the next change meets one that is still running.
    const first = dispatch(switchInstance(b));
    await expect(dispatch(switchInstance(c))).resolves.toBe('refused');
    await expect(first).resolves.toBe('entered');
    unsubscribe();

    expect([...pairs]).toEqual(['https://a.example token-a', 'https://b.example token-b']);
    // The entered company moves to the end of the list and alone keeps a token; the one that was
    // left has null.
    expect(
      getState().userReducer.instances.map(({ instanceId, isDefault, sessionToken }) => [
        instanceId,
        isDefault,
        sessionToken,
      ]),
    ).toEqual([
      ['a', false, null],
      ['c', false, null],
      ['b', true, 'token-b'],
    ]);
  });

  it('asks for a missing employee code and then ends on the default screen', async () => {
    await signInWith([a, b]);
    // An empty token together with `isConfirmed: false` asks for the code and does not count as a
    // failure.
    answers['/user/switchinstance'] = () => ({ company: { sessionToken: '', isConfirmed: false } });
    await expect(dispatch(switchInstance(b, false))).resolves.toBe('codeRequired');
    expect(titles()).toEqual(['MessagesPage', 'AccountValidationPage']);
    // The loader has to be gone by now, or it would lie over the page where the code is typed.
    expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);

    answers['/user/checkemployeecode'] = () => ({ companyKWInfo: { isConfirmed: true } });
    // Once the code is right the company is asked for again, so this answer must be in place
    // before the code is submitted.
    answers['/user/switchinstance'] = () => ({ company: b });
    await top().data.onCodeSubmit('H-1');
    expect(titles()).toEqual(['MessagesPage']);
    expect(getCurrentInstance(getState()).instanceId).toBe('b');
  });

  it('says so when it fails, and can be tried again', async () => {
    await signInWith([a, b]);
    answers['/user/switchinstance'] = () => reply(500, { message: 'Out of order.' });
    await expect(dispatch(switchInstance(b))).resolves.toBe('failed');
    expect(getState().alertReducer.alertText).toBe('Out of order.');
    answers['/user/switchinstance'] = () => ({ company: b });
    // Were the first change still counted as running after its failure, this one would be
    // 'refused'.
    await expect(dispatch(switchInstance(b))).resolves.toBe('entered');
  });
});

it('leaves nothing of the old company open when the new one is entered only half', async () => {
  await signInWith([company('a', { isDefault: true }), company('b')]);
  // Leaves two traces of the old company, a page with its offer and a typed filter in the store,
  // and both must disappear.
  navigator.push({ ..._navPages.OfferDetailsPage, pageProps: { offer: 'of a' } });
  dispatch({ type: 'COMMON.FILTER_COUNTRIES', payload: 'typed at a' });
  // The change itself goes through and only the profile fails. That is why the result is 'failed'
  // although the token is already that of the new company.
  answers['/account/GetProfile'] = () => reply(500, { message: 'Out of order.' });

  await expect(dispatch(switchInstance(company('b'), false))).resolves.toBe('failed');
  expect(titles()).toEqual(['MessagesPage']);
  expect(getState().userReducer.sessionToken).toBe('token-b');
  expect(getState().commonReducer.countriesFilter).toBe('');
  expect(getState().alertReducer.alertText).toBe('Out of order.');
});

describe('signing out', () => {
  // The keys that belong to the device and not to the session. The test adds `newVersionTimestamp`
  // as one that has to go.
  const kept = {
    userEmail: 'ava@example.com',
    region: Region.auProd.id,
    deviceLanguage: 'en',
    isPincodeEnabled: 'true',
    pincode: '1234',
    isBiometricsEnabled: 'false',
    theme: 'espresso',
    startDayTimestamp: '1',
    sessionsCount: '2',
    npsReceivedTimestamp: '3',
    successfulClockInsCount: '4',
  };

  // In the second row the listing of the keys fails once, and the same settings must still be all
  // that is left.
  it.each([
    ['', undefined],
    [' although the storage can not be listed', new Error('Storage is damaged')],
  ])('leaves only the settings of the device%s', async (_case, failure) => {
    await signInWith([company('a', { isDefault: true })]);
    await CustomStorage.multiSet([...Object.entries(kept), ['newVersionTimestamp', '5']]);
    // This answer does not come at all, so the test would hang if signing out waited for the
    // service.
    answers['/user/logout'] = () => new Promise(() => undefined);
    const listing = jest.spyOn(keyValue, 'getAllKeys');
    if (failure) listing.mockRejectedValueOnce(failure);

    await dispatch(logout());
    // Puts the real listing back, because the test reads the keys itself further down.
    listing.mockRestore();
    expect(asked('/user/logout')[0]!.headers.sessiontoken).toBe('central');
    expect(isLoggedIn(getState())).toBe(false);
    // The texts of the company are gone too: the label is the general one again.
    expect(l.Common.btn_Next).toBe('Next');
    expect(titles()).toEqual(['LoginPage']);
    const keys = await CustomStorage.getAllKeys();
    // An exact comparison, so a key too many fails it just like a missing one.
    expect(await CustomStorage.multiGet(keys)).toEqual(kept);
  });

  it('leaves the session alone that another tab of the browser has stored since', async () => {
    await signInWith([company('a', { isDefault: true })]);
    // Overwrites the storage while the store of this tab still holds its own session with the
    // token 'central'.
    const others = { centralApiSessionToken: 'of Ben', loginType: LoginType.sso, isManagerRole: 'true' };
    await CustomStorage.multiSet(Object.entries(others));
    const signOut = jest.spyOn(ssoClient, 'signOutEverywhere').mockClear();

    await dispatch(logout());
    expect(titles()).toEqual(['LoginPage']);
    expect(isLoggedIn(getState())).toBe(false);
    // The stored login type is single sign-on, but it is Ben's; acting on it would end his
    // session.
    expect(signOut).not.toHaveBeenCalled();
    expect(await CustomStorage.multiGet(Object.keys(others))).toEqual(others);
  });

  it('ends a single sign-on everywhere, and here whatever the services say', async () => {
    await signInWith([company('a', { isDefault: true })]);
    // The sign-in was by email, so the type is changed by hand to make the logout take the way of
    // a single sign-on.
    await CustomStorage.setItem('loginType', LoginType.sso);
    answers['/user/logout'] = () => reply(500, { message: 'Out of order.' });
    // Now both services fail, and neither failure may stop the logout or show an alert.
    const signOut = jest.spyOn(ssoClient, 'signOutEverywhere').mockRejectedValue(new Error('Gone'));

    await dispatch(logout());
    expect(signOut).toHaveBeenCalledTimes(1);
    expect(isLoggedIn(getState())).toBe(false);
    expect(titles()).toEqual(['LoginPage']);
    expect(getState().alertReducer.alertText).toBe('');
  });
});

it('switches a lock off whose PIN is lost, once the password has been given', async () => {
  // The lock is on but no PIN is stored, so nobody could open it.
  await CustomStorage.setItem('isPincodeEnabled', 'true');
  await signInWith([company('a', { isDefault: true })]);
  dispatch(checkLockScreenRequirements());
  expect(titles()).toEqual(['MessagesPage']);
  expect(await CustomStorage.getItem('isPincodeEnabled')).toBe('false');
});

it('locks a page of the session once, and no page outside it', async () => {
  await signInWith([company('a', { isDefault: true })]);
  // The lock is still off here, so the first check must add no page.
  dispatch(checkLockScreenRequirements());
  expect(titles()).toEqual(['MessagesPage']);

  dispatch({ type: 'UPDATE_SECURITY_SETTINGS', payload: { isPincodeEnabled: true } });
  dispatch(checkLockScreenRequirements());
  // The second check finds the lock already on top and must not put another one over it.
  dispatch(checkLockScreenRequirements());
  expect(titles()).toEqual(['MessagesPage', 'LockScreen']);
});
