/*
 * Runs start-up against scripted answers and checks the stack of pages it leaves, bottom page
 * first, along with the stored token and the questions asked. A case prepares the phone through
 * CustomStorage, the `answers` table or the platform mocks, then dispatches `initApp`, or
 * `findWay` for a second try. The store, the navigator, the storage and `answers` are shared by
 * all cases, so a fresh launch before each one has to clear them. The later cases send onboarding
 * links, both at launch and through `handleDeepLink`, to people who are signed in, locked out or
 * halfway through an onboarding.
 */
import { later, reply } from '@/core/answers.testing';
import { Region } from '@/core/config';
import { provide } from '@/core/parts';
import { parseDate } from '@/core/sharedFunctions';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { dateLocaleSetup } from '@/localisation/dateLocale';
import { http } from '@/platform/http';
import { linking } from '@/platform/linking';
import { locales } from '@/platform/locales';
import { network } from '@/platform/network';
import { secureStore } from '@/platform/secureStore';
import { login } from '@/session/actions/login';
import { getCurrentInstance } from '@/session/selectors';

import { answers, asked, company, freshLaunch, titles, top } from '../appShell.testing';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { setPendingRoute } from '../push/reducer';
import { handleDeepLink } from '../watcher/AppStateWatcher';
import { findWay, initApp, startSignedOut } from './initApp';
import { openOnboarding, parseOnboardingLink } from './onboardingLink';

jest.mock('@/platform/secureStore');

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only when
 * their names begin with "mock". The arrow function around it puts off reading `mockAlert` until
 * an alert is shown, by which time it has been assigned.
 */
const mockAlert = jest.fn();
jest.mock('@/platform/alert', () => ({ showAlert: (...parts: unknown[]) => mockAlert(...parts) }));

const token = CustomStorage.centralApiSessionToken;
const start = () => store.dispatch(initApp());

// The defaults are a phone that is online and was not opened by a link; a case overrides them
// afterwards. The spies are set after `restoreAllMocks`, which would otherwise undo them.
beforeEach(async () => {
  jest.restoreAllMocks();
  mockAlert.mockReset();
  await freshLaunch();
  jest.spyOn(network, 'getState').mockResolvedValue({ isConnected: true });
  jest.spyOn(linking, 'getInitialUrl').mockResolvedValue(null);
  // Cleared so that the link cases can count exactly one call from their own launch.
  jest.spyOn(linking, 'forgetInitialUrl').mockClear().mockReturnValue();
});

/** A phone on which the app has run before. */
const signedIn = () =>
  CustomStorage.multiSet([
    [token, 'central'],
    [CustomStorage.startDayTimestamp, '1'],
  ]);

/**
 * Both entries are needed: one says that a PIN is in use, the other is the PIN itself. A case
 * below makes just the second unreadable.
 */
async function withPin() {
  await CustomStorage.setItem(CustomStorage.isPincodeEnabled, 'true');
  await CustomStorage.setItem(CustomStorage.pincode, '1234');
}

// Each row has a name, a step that prepares the phone, and the expected titles from the bottom of
// the stack to the top. The last title is therefore the page the person sees.
describe('a launch ends', () => {
  test.each<[string, () => unknown, string[]]>([
    ['on the login page on a new phone', () => undefined, ['LoginPage']],
    [
      'on the login page of a new phone that nobody tells its region',
      () => Object.assign(answers, { '/termsandconditions': () => undefined }),
      ['LoginPage'],
    ],
    ['on the default screen with a session', signedIn, ['MessagesPage']],
    [
      'under the lock when a PIN is set',
      () => Promise.all([signedIn(), withPin()]),
      ['MessagesPage', 'LockScreen'],
    ],
    [
      'under the lock when the PIN can not be read',
      async () => {
        await signedIn();
        await withPin();
        // Set after the writes, so it affects reading alone. The PIN's key throws, and any other
        // key answers "central", the value `signedIn` stores as the token. The session can thus
        // still be restored, and the lock must come up even though there is no PIN to compare
        // with.
        jest.spyOn(secureStore, 'getItem').mockImplementation(async (key) => {
          if (key === CustomStorage.pincode) throw new Error('The key is gone');
          return 'central';
        });
      },
      ['MessagesPage', 'LockScreen'],
    ],
    [
      'on the choice of a company without a session there',
      () => {
        // Without a session in the company, `restoreSession` pushes the choice instead of
        // entering. AfterSplash stays beneath it, and `isStarting` needs it there when the chosen
        // company is entered later.
        answers['/user/instancelist'] = () => ({
          instances: [company('a', { isDefault: true, sessionToken: null, isConfirmed: false })],
        });
        return signedIn();
      },
      ['AfterSplash', 'SelectInstancePage'],
    ],
    [
      'on the employee code while the link is not confirmed',
      () => {
        // Here the company does have a session, so the choice is skipped, but the unconfirmed link
        // keeps `enterInstance` from running until a code has been submitted.
        answers['/user/instancelist'] = () => ({
          instances: [company('a', { isDefault: true, isConfirmed: false })],
        });
        return signedIn();
      },
      ['AfterSplash', 'AccountValidationPage'],
    ],
    [
      'on the onboarding of a link',
      () => jest.mocked(linking.getInitialUrl).mockResolvedValue('https://x.example/any?email=a%40b&code=12'),
      ['LoginPage', 'EnterOnboardingCode'],
    ],
  ])('%s', async (_name, prepare, stack) => {
    await prepare();
    // Undefined means that nothing stands in the way; a failed start answers an obstacle with a
    // text instead.
    expect(await start()).toBeUndefined();
    expect(titles()).toEqual(stack);
  });
});

// A start that fails must keep the token and stay on AfterSplash, so that another try can succeed
// without a new login. Only a refusal by the service, tested further down, ends the session.
describe('a session outlives a start that fails', () => {
  const offline = 'Please check your internet connection.';
  const general = 'Sorry, an error occurred while processing your request.';
  // A network's own welcome page: the status is 200 but the body is no JSON, so success can't be
  // judged by the status alone.
  const wifi = () => ({ status: 200, bodyString: '<html>Welcome to the Grand Hotel</html>' });
  const down = () => undefined;
  // A timeout is told as a connection problem, while an answer that is missing or makes no sense
  // gets the general text.
  const silent = () => Promise.reject(new Error('The request timed out.'));
  const stranger = () =>
    Promise.reject(
      new Error('The certificate for this server is invalid. You might be connecting to another.'),
    );

  // The columns are the name, the path whose answer is spoilt, the spoilt answer and the text to
  // show. An empty path stands for the phone being offline, where no answer is replaced.
  test.each<[string, string, () => unknown, string]>([
    ['without a line', '', () => undefined, offline],
    ['the region is not told', '/termsandconditions', down, general],
    ['the companies are not told', '/user/instancelist', down, general],
    ['a web page comes in place of the companies', '/user/instancelist', wifi, general],
    ['the list of companies is empty', '/user/instancelist', () => ({ instances: null }), general],
    ['the service is silent', '/user/instancelist', silent, offline],
    ['somebody else answers', '/user/instancelist', stranger, expect.stringMatching(/update your app/)],
    ['the profile is not told', '/account/GetProfile', down, general],
    ['a web page comes in place of the profile', '/account/GetProfile', wifi, general],
  ])('%s', async (_name, path, answer, text) => {
    await signedIn();
    // Kept so that the same path can answer properly on the second try.
    const good = answers[path];
    if (path) answers[path] = answer;
    else jest.mocked(network.getState).mockResolvedValue({ isConnected: false });
    expect(await start()).toEqual({ text });
    expect(titles()).toEqual(['AfterSplash']);
    expect(await CustomStorage.getItem(token)).toBe('central');
    // The obstacle is handed back for the page to show, so no alert may repeat it.
    expect(store.getState().alertReducer.alertText).toBe('');

    if (path) answers[path] = good!;
    jest.mocked(network.getState).mockResolvedValue({ isConnected: true });
    // The second try goes through `findWay` on the page that is still open, with the token left by
    // the first.
    expect(await store.dispatch(findWay())).toBeUndefined();
    expect(titles()).toEqual(['MessagesPage']);
  });

  // A 401 is an answer about the session itself, so the token goes and the login page comes. In
  // the second row the link that launched the app must still be followed after that.
  it.each([
    ['', null, ['LoginPage']],
    [
      ', and a link goes on from there',
      'https://x.example/any?email=a%40b&code=12',
      ['LoginPage', 'EnterOnboardingCode'],
    ],
  ])('but not a service that refuses it%s', async (_case, link, stack) => {
    jest.mocked(linking.getInitialUrl).mockResolvedValue(link);
    await signedIn();
    jest.mocked(http.request).mockResolvedValue({ status: 401, bodyString: '{"message":"Who are you?"}' });
    // Every request is refused here, so the region can't be learned from the service.
    // `proceedToOnboardingWithLink` answers false without one, and the link would then lead
    // nowhere.
    await CustomStorage.setItem(CustomStorage.regionId, Region.auProd.id);
    await start();
    expect(titles()).toEqual(stack);
    expect(await CustomStorage.getItem(token)).toBeNull();
  });

  it('waits for no answer longer than 15 seconds', async () => {
    await signedIn();
    // Forgets earlier requests, so that the count below covers this start alone.
    jest.mocked(http.request).mockClear();
    await start();
    const waits = jest.mocked(http.request).mock.calls.map(([url, { timeoutMs }]) => [url, timeoutMs]);
    // The version check and the logout are left out; the three requests that remain must each
    // carry the limit of 15,000 ms.
    const others = waits.filter(([url]) => !/getlatestappinfo|logout/.test(String(url)));
    expect(others.map(([, timeoutMs]) => timeoutMs)).toEqual([15_000, 15_000, 15_000]);
  });
});

// The first person's start hangs on one answer while somebody else signs in. Whether that answer
// is a refusal, a list of companies or a region, it must not touch the new session.
test.each<[string, string, () => unknown]>([
  ['refuses the last session', '/user/instancelist', () => reply(401, { message: 'Who are you?' })],
  ['tells the companies', '/user/instancelist', () => ({ instances: [company('old', { isDefault: true })] })],
  ['tells the region', '/termsandconditions', () => ({ region: Region.auProd.id })],
])('a start whose answer %s too late leaves the next person alone', async (_name, path, answer) => {
  await signedIn();
  const late = later<void>();
  answers[path] = () => late.answer().then(answer);
  const start = store.dispatch(findWay());
  // Waits until the request has really gone out. Otherwise the start could be overtaken before it
  // asks, and nothing would arrive late.
  while (!asked.some(({ url }) => url.endsWith(path))) await new Promise(setImmediate);

  await store.dispatch(startSignedOut());
  answers['/user/login/'] = () => ({
    centralApiSessionToken: 'of Ben',
    instances: [company('b', { isDefault: true })],
  });
  store.dispatch({ type: 'SET_REGION_ID', payload: Region.auProd.id });
  await store.dispatch(login({ email: 'ben@example.com', password: 'secret' }));
  // A second page makes a stray navigation visible: a reset by the old start would leave
  // MessagesPage alone.
  navigator.push({ ..._navPages.SettingsPage });

  // Only now does the first start get its answer. It has to end without an obstacle, and the
  // stack, the company and the token must still be the second person's.
  late.give();
  expect(await start).toBeUndefined();
  expect(titles()).toEqual(['MessagesPage', 'SettingsPage']);
  expect(getCurrentInstance(store.getState()).instanceId).toBe('b');
  expect(await CustomStorage.getItem(token)).toBe('of Ben');
});

test('a session is asked for where it was opened, wherever the phone is now', async () => {
  await signedIn();
  await CustomStorage.setItem(CustomStorage.sessionRegionId, Region.ukProd.id);
  await start();
  expect(titles()).toEqual(['MessagesPage']);
  // The very first request counts, since a token sent to another region's service would be asked
  // about in the wrong place.
  expect(asked[0]!.url).toBe(`${Region.ukProd.endpoint}/user/instancelist`);
});

test('dates are written as on the rest of the phone, whatever the language', async () => {
  jest.spyOn(locales, 'getLanguageTags').mockReturnValue(['en-AU']);
  dateLocaleSetup();
  await start();
  expect(store.getState().appSettingsReducer.deviceLanguage).toBe('en');
  // The language is plain "en", yet 4 March comes out day first, as "en-AU" writes it. Month first
  // would give 03/04/2026.
  expect(parseDate('2026-03-04T17:30')).toBe('04/03/2026 17:30');
});

// The stored flag says manager both times and only the company's features differ, so the role has
// to follow the present rights.
test('somebody who no longer manages anybody starts as an employee', async () => {
  const startWith = async (features: string[]) => {
    const instances = [company('a', { isDefault: true, features })];
    answers['/user/instancelist'] = () => ({ instances });
    await signedIn();
    await CustomStorage.setItem(CustomStorage.isManagerRole, 'true');
    // The first start ends with AfterSplash gone from the stack. `isStarting` looks for that page,
    // so it is put back before the second start.
    navigator.resetTo({ ..._navPages.AfterSplash });
    await start();
    return store.getState().userReducer.isManagerRole;
  };
  expect(await startWith(['management'])).toBe(true);
  expect(await startWith([])).toBe(false);
});

it('goes on with the company that was chosen', async () => {
  let chosen = 'a';
  // Company "b" gets a token only once it has been chosen, and "a" never has one. The first start
  // therefore ends at the choice, and the list read after the switch leads into "b".
  answers['/user/instancelist'] = () => ({
    instances: ['a', 'b'].map((id) =>
      company(id, { isDefault: id === chosen, sessionToken: id === 'b' && chosen === 'b' ? 'token' : null }),
    ),
  });
  answers['/user/switchinstance'] = ({ instanceId }) => {
    chosen = instanceId;
    return { company: company(instanceId) };
  };
  await signedIn();
  await start();
  const choice = top().data;
  const enter = answers['/user/switchinstance']!;
  // The switch fails once. `onSelect` catches the error, so awaiting it doesn't throw, and the
  // same page and the same `choice` serve for the second try.
  answers['/user/switchinstance'] = () => new Error();
  await choice.onSelect(choice.instances[1]);
  expect(titles()).toEqual(['AfterSplash', 'SelectInstancePage']);
  answers['/user/switchinstance'] = enter;
  await choice.onSelect(choice.instances[1]);
  expect(titles()).toEqual(['MessagesPage']);
  expect(getCurrentInstance(store.getState()).instanceId).toBe('b');
});

it('counts starts, and begins again when the count is no number', async () => {
  // "many" counts as nothing: the first start makes it 1 and the second 2.
  await CustomStorage.setItem(CustomStorage.sessionsCount, 'many');
  await start();
  await start();
  expect(await CustomStorage.getItem(CustomStorage.sessionsCount)).toBe('2');
  expect(Number(await CustomStorage.getItem(CustomStorage.startDayTimestamp))).toBeGreaterThan(0);
});

describe('a notification that launched the app', () => {
  beforeEach(async () => {
    await signedIn();
    await withPin();
    // The waiting route names "offer-1" in company "a", the one the session belongs to.
    store.dispatch(setPendingRoute({ Route: { Type: 1, Value: 'offer-1' }, instance: { id: 'a' } }));
  });

  it.each([
    ['opens its page under the lock', 'offer-1', ['OffersPage', 'OfferDetailsPage', 'LockScreen']],
    ['gives way to the default screen when its offer is gone', 'other', ['MessagesPage', 'LockScreen']],
  ])('%s', async (_name, GuidKey, stack) => {
    // Only the row whose list holds "offer-1" finds the offer. In both rows the waiting route must
    // be cleared, or it would be opened again later.
    provide({ getOffers: () => async () => [{ GuidKey }] });
    await start();
    expect(titles()).toEqual(stack);
    expect(store.getState().pushNotificationsReducer.pendingRoute).toBeNull();
  });
});

describe('an onboarding link that finds somebody signed in', () => {
  const link = 'https://x.example/onboaring?email=a%40b&code=12';
  const onboarding = ['LoginPage', 'EnterOnboardingCode'];
  // Gives promises that are already resolved a full turn of the event loop to run their callbacks.
  const settled = () => new Promise(setImmediate);

  const launched = async () => {
    jest.mocked(linking.getInitialUrl).mockResolvedValue(link);
    await start();
    expect(linking.forgetInitialUrl).toHaveBeenCalledTimes(1);
  };
  const opened = async () => {
    await start();
    store.dispatch(handleDeepLink(link));
  };

  // `pressed` is the index of the button: 0 stays, 1 logs out and follows the link. The lock is up
  // in all rows, and the question has to wait behind it.
  it.each([
    ['launches the app', launched, 0, ['MessagesPage']],
    ['launches the app', launched, 1, onboarding],
    ['comes later', opened, 0, ['MessagesPage']],
    ['comes later', opened, 1, onboarding],
  ])('%s: asks behind the lock, and the answer %#', async (_name, arrive, pressed, stack) => {
    mockAlert.mockResolvedValue(pressed);
    await signedIn();
    await withPin();
    await arrive();
    await settled();
    expect(titles()).toEqual(['MessagesPage', 'LockScreen']);
    expect(mockAlert).not.toHaveBeenCalled();

    // Taking the lock away changes the store, which wakes `untilInFront`; only then may the
    // question appear.
    navigator.popPage(top());
    await settled();
    expect(mockAlert).toHaveBeenCalledTimes(1);
    // Logging out takes several turns, so this waits for the expected stack. A wrong stack shows
    // up as a test that runs out of time.
    while (titles().join() !== stack.join()) await settled();
    expect(await CustomStorage.getItem(token)).toBe(pressed ? null : 'central');
  });
});

// `parseOnboardingLink` splits at "?" and "&" only and would read the code as "12#again". A
// signed-in person must see no question about such a link, while a signed-out one still gets the
// page, with the plain code "12".
test.each([true, false])('a link that Android repeats, signed in %s', async (isSignedIn) => {
  const link = 'https://x.example/onboaring?email=a%40b&code=12#again';
  jest.mocked(linking.getInitialUrl).mockResolvedValue(link);
  if (isSignedIn) await signedIn();
  await start();
  await new Promise(setImmediate);
  expect(mockAlert).not.toHaveBeenCalled();
  expect(titles().includes('EnterOnboardingCode')).toBe(!isSignedIn);
  if (!isSignedIn) expect(top()).toMatchObject({ pageProps: { code: '12' } });
});

describe('an onboarding link that finds a new employee at work', () => {
  const link = 'https://x.example/onboaring?email=Nils%40demo.example&code=12';
  const other = 'https://x.example/onboaring?email=Nils%40demo.example&code=13';
  const { LoginPage, Step1Page, BankAccountPage, OnboardingFinal } = _navPages;
  const anew = ['LoginPage', 'EnterOnboardingCode'];

  // `asks` is the number of questions expected and `isLeft` whether the link's page replaces the
  // stack. On OnboardingFinal the work counts as finished, so even the same link starts anew
  // without asking.
  it.each([
    { of: 'the same', url: link, page: BankAccountPage, pressed: 1, asks: 0, isLeft: false },
    { of: 'another', url: other, page: BankAccountPage, pressed: 0, asks: 1, isLeft: false },
    { of: 'another', url: other, page: BankAccountPage, pressed: 1, asks: 1, isLeft: true },
    {
      of: 'the same, once all was sent,',
      url: link,
      page: OnboardingFinal,
      pressed: 0,
      asks: 0,
      isLeft: true,
    },
  ])(
    'of $of onboarding: left $isLeft after $asks questions',
    async ({ url, page, pressed, asks, isLeft }) => {
      mockAlert.mockResolvedValue(pressed);
      await start();
      // The address is in small letters here and has a capital and an escaped "@" in the link. The
      // two must still match, so that only the code, 12 or 13, decides whether it is the same
      // onboarding.
      const payload = { onboardingEmail: 'nils@demo.example', onboardingCode: '12' };
      store.dispatch({ type: 'SET_INITIAL_ONBOARDING_DATA', payload });
      // Step1Page is what makes the onboarding count as open; BankAccountPage above it would not
      // do so by itself.
      const stack = [LoginPage, Step1Page, page].map((each) => ({ ...each }));
      navigator.immediatelyResetRouteStack(stack);
      store.dispatch(handleDeepLink(url));
      await new Promise(setImmediate);
      expect(mockAlert).toHaveBeenCalledTimes(asks);
      expect(titles()).toEqual(isLeft ? anew : stack.map(({ title }) => title));
    },
  );
});

// Values come back still escaped. The last non-empty one wins, so "old" gives way to "new", and
// whatever follows a second "?" is dropped, which leaves the code of the last row empty.
test.each([
  ['', '', ''],
  ['https://x/onboaring?email=a%40b.c&code=12', 'a%40b.c', '12'],
  ['https://x?email=old&email=new&code=&code=3', 'new', '3'],
  ['https://x?email=a?code=1', 'a', ''],
])('reads the link "%s"', (url, email, code) => {
  expect(parseOnboardingLink(url)).toEqual({ email, code });
});

// "%40" becomes "@", but the plus sign must not turn into a space as it would in form data.
test('an escaped link fills in the address as people write it', () => {
  openOnboarding('https://x?email=a+b%40c.d&code=12');
  expect(top().pageProps).toEqual({ email: 'a+b@c.d', code: '12' });
});
