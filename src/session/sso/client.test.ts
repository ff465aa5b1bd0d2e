/*
 * Drives the sign-on client through signing in, renewing, signing out and being refused, with the
 * browser, the store and `fetch` replaced by mocks. The client keeps its token and its pending
 * renewal in module variables, so all tests share one instance, and `forget` clears it before each
 * of them. Replies are queued on `request` in the order in which the client asks for them.
 */
import { NetworkError } from '@/core/api/errors';
import { browserSession } from '@/platform/browserSession';
import { secureStore } from '@/platform/secureStore';

import { ssoClient } from './client';
import { AmazonCognito } from './settings';

jest.mock('@/platform/secureStore');
jest.mock('expo-crypto', () => ({
  ...jest.requireActual('expo-crypto'),
  // The values are the same on every run. They wrap at 256 in a byte array: index 37 gives 259,
  // kept as 3.
  getRandomValues: (bytes: Uint8Array) => bytes.map((_, index) => index * 7),
  digestStringAsync: async (_kind: string, text: string) =>
    jest.requireActual('crypto').createHash('sha256').update(text).digest('base64'),
}));

const settings = AmazonCognito.auProd;
const { redirectSignIn } = settings.oauth;

const json = (status: number, body: object) => ({
  ok: status < 300,
  status,
  headers: new Headers({ 'Content-Type': 'application/json' }),
  json: async () => body,
});

/** The person signs in on the hosted page, which then sends the browser to an address. */
const pagesReturn = (toAddress: (state: string) => string) =>
  jest.spyOn(browserSession, 'openAuth').mockImplementation(async (url) => {
    // The base address counts only for a relative url; an absolute one ignores it.
    const asked = new URL(url, 'https://sso.example').searchParams;
    expect(asked.get('code_challenge_method')).toBe('S256');
    return { type: 'success', url: toAddress(asked.get('state')!) };
  });

const request = jest.fn();

beforeEach(async () => {
  // The reset also drops queued replies that an earlier test left unused, and sets the call count
  // back to zero.
  global.fetch = request.mockReset();
  await ssoClient.forget();
});

it('exchanges the code once for tokens, and renews them after a new start', async () => {
  pagesReturn((state) => `${redirectSignIn}?code=abc&state=${state}`);
  // One second less the client's margin of 60 ends 59 seconds in the past, so the next
  // `getAccessToken` has to renew instead of giving 'first' again.
  request.mockResolvedValueOnce(json(200, { access_token: 'first', refresh_token: 'again', expires_in: 1 }));
  await expect(ssoClient.signIn('auProd')).resolves.toBe('first');
  const body = new URLSearchParams(String(request.mock.calls[0][1].body));
  expect(Object.fromEntries(body)).toMatchObject({ code: 'abc', redirect_uri: redirectSignIn });
  expect(body.get('code_verifier')!.length).toBeGreaterThan(42);

  // No connection is no refusal; the answer of two callers comes from one renewal.
  request.mockRejectedValueOnce(new TypeError('Network request failed'));
  await expect(ssoClient.getAccessToken()).rejects.toBeInstanceOf(NetworkError);
  request.mockResolvedValueOnce(json(200, { access_token: 'second', expires_in: 3600 }));
  // The failed renewal has cleared itself, so the first call starts a new one and the second finds
  // it pending and waits for the same promise.
  await expect(Promise.all([ssoClient.getAccessToken(), ssoClient.getAccessToken()])).resolves.toEqual([
    'second',
    'second',
  ]);
  // One exchange, one failed renewal and one shared renewal.
  expect(request).toHaveBeenCalledTimes(3);
});

it.each([
  ['the answer to another attempt', () => `${redirectSignIn}?code=abc&state=forged`, /do not match/],
  [
    'another address',
    (state: string) => `https://evil.example/sso-sign-in?code=abc&state=${state}`,
    /unknown address/,
  ],
])('takes no code from %s', async (_case, toAddress, reason) => {
  pagesReturn(toAddress);
  await expect(ssoClient.signIn('auProd')).rejects.toThrow(reason);
  // Both checks come before the exchange, so a refused code never reaches the token endpoint.
  expect(request).not.toHaveBeenCalled();
});

it('stays signed out when a renewal is answered after the sign-out', async () => {
  await secureStore.setItem('ssoSession', JSON.stringify({ regionKey: 'auProd', refreshToken: 'old' }));
  let answer = (_reply: object): void => undefined;
  // Resolves once the renewal has reached `fetch`. Forgetting earlier could empty the store before
  // it is read, and no late answer would then be tested.
  const isAsked = new Promise<void>((resolve) => {
    request.mockImplementationOnce(() => {
      resolve();
      return new Promise((settle) => {
        answer = settle;
      });
    });
  });
  const late = ssoClient.getAccessToken();
  await isAsked;
  await ssoClient.forget();
  answer(json(200, { access_token: 'late', refresh_token: 'later', expires_in: 3600 }));
  await expect(late).resolves.toBeNull();
  expect(await secureStore.getItem('ssoSession')).toBeNull();
  await expect(ssoClient.getAccessToken()).resolves.toBeNull();
});

it('has no token once the service has ended the session, and only then', async () => {
  await secureStore.setItem('ssoSession', JSON.stringify({ regionKey: 'auProd', refreshToken: 'old' }));
  // Neither reply carries `invalid_grant`, so the stored session stays and the next round can ask
  // again.
  for (const busy of [json(429, { error: 'slow_down' }), json(500, { message: 'Out of order.' })]) {
    request.mockResolvedValueOnce(busy);
    await expect(ssoClient.getAccessToken()).rejects.toBeInstanceOf(NetworkError);
  }
  request.mockResolvedValueOnce(json(400, { error: 'invalid_grant' }));
  await expect(ssoClient.getAccessToken()).resolves.toBeNull();
});
