import { provide } from '@/core/parts';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { linking } from '@/platform/linking';
import { network } from '@/platform/network';
import { getCurrentInstance } from '@/session/selectors';

import { answers, asked, company, freshLaunch, titles, top } from '../appShell.testing';
import { setPendingRoute } from '../push/reducer';
import { initApp } from './initApp';
import { parseOnboardingLink } from './onboardingLink';

jest.mock('@/platform/secureStore', () => {
  const held = new Map<string, string>();
  return {
    secureStore: {
      getItem: async (key: string) => held.get(key) ?? null,
      setItem: async (key: string, value: string) => void held.set(key, value),
      removeItem: async (key: string) => void held.delete(key),
    },
  };
});

const token = CustomStorage.centralApiSessionToken;
const start = () => store.dispatch(initApp());

beforeEach(async () => {
  await freshLaunch();
  jest.spyOn(network, 'getState').mockResolvedValue({ isConnected: true });
  jest.spyOn(linking, 'getInitialUrl').mockResolvedValue(null);
});

const signedIn = () => CustomStorage.setItem(token, 'central');

async function withPin() {
  await CustomStorage.setItem(CustomStorage.isPincodeEnabled, 'true');
  await CustomStorage.setItem(CustomStorage.pincode, '1234');
}

describe('a launch ends', () => {
  test.each<[string, () => unknown, string[]]>([
    ['on the login page on a new phone', () => undefined, ['LoginPage']],
    ['on the default screen with a session', signedIn, ['MessagesPage']],
    [
      'under the lock when a PIN is set',
      () => Promise.all([signedIn(), withPin()]),
      ['MessagesPage', 'LockScreen'],
    ],
    [
      'on the choice of a company without a session there',
      () => {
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
        answers['/user/instancelist'] = () => ({
          instances: [company('a', { isDefault: true, isConfirmed: false })],
        });
        return signedIn();
      },
      ['AfterSplash', 'AccountValidationPage'],
    ],
    [
      'on the onboarding of a link, with the session left alone',
      () => {
        jest.mocked(linking.getInitialUrl).mockResolvedValue('https://x.example/any?email=a%40b&code=12');
        return signedIn();
      },
      ['LoginPage', 'EnterOnboardingCode'],
    ],
    [
      'on the login page when the session no longer works',
      () => {
        jest.spyOn(console, 'error').mockImplementation();
        answers['/account/GetProfile'] = () => new Error();
        return signedIn();
      },
      ['LoginPage'],
    ],
  ])('%s', async (_name, prepare, stack) => {
    await prepare();
    await start();
    expect(titles()).toEqual(stack);
  });

  it('offline on the login page, and keeps the session for the next one', async () => {
    jest.mocked(network.getState).mockResolvedValue({ isConnected: false });
    await signedIn();
    await start();
    expect(titles()).toEqual(['LoginPage']);
    expect(await CustomStorage.getItem(token)).toBe('central');
    expect(asked).toEqual([]);
  });
});

it('goes on with the company that was chosen', async () => {
  let chosen = 'a';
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
  await top().data.onSelect(top().data.instances[1]);
  expect(titles()).toEqual(['MessagesPage']);
  expect(getCurrentInstance(store.getState()).instanceId).toBe('b');
});

it('counts starts, and begins again when the count is no number', async () => {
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
    store.dispatch(setPendingRoute({ Route: { Type: 1, Value: 'offer-1' }, instance: { id: 'a' } }));
  });

  it.each([
    ['opens its page under the lock', 'offer-1', ['OffersPage', 'OfferDetailsPage', 'LockScreen']],
    ['gives way to the default screen when its offer is gone', 'other', ['MessagesPage', 'LockScreen']],
  ])('%s', async (_name, GuidKey, stack) => {
    provide({ getOffers: () => async () => [{ GuidKey }] });
    await start();
    expect(titles()).toEqual(stack);
    expect(store.getState().pushNotificationsReducer.pendingRoute).toBeNull();
  });
});

test.each([
  ['', '', ''],
  ['https://x/onboaring?email=a%40b.c&code=12', 'a%40b.c', '12'],
  ['https://x?email=old&email=new&code=&code=3', 'new', '3'],
  ['https://x?email=a?code=1', 'a', ''],
])('reads the link "%s"', (url, email, code) => {
  expect(parseOnboardingLink(url)).toEqual({ email, code });
});
