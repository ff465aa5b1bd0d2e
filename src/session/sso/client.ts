import type { DiscoveryDocument, TokenError, TokenResponse } from 'expo-auth-session';

import { NetworkError } from '@/core/api/errors';
import type { RegionKey } from '@/core/codes';
import { atMost } from '@/core/helpers/atMost';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import { browserSession } from '@/platform/browserSession';
import { secureStore } from '@/platform/secureStore';

import { AmazonCognito, type SsoSettings } from './settings';

/** What outlives the app's process. The access token is short-lived and stays in memory. */
interface StoredSession {
  regionKey: RegionKey;
  refreshToken: string;
}

/** Most people never need it, so it stays out of the start. */
const load = () => import('expo-auth-session');

const STORED = 'ssoSession';
/** A token this close to its end is renewed first, so that it doesn't end on its way. */
const MARGIN = 60_000;

/** Every request waits for the token, and so does the start of the app. */
const PATIENCE = 15_000;

let accessToken: { text: string; endsAt: number } | null = null;
let renewal: Promise<string | null> | null = null;
const renewals = createLatest();

/** Only the stand-in gives a path: its pages come from the address of the app itself. */
const hostedPages = ({ oauth: { domain } }: SsoSettings): string =>
  domain.startsWith('/') ? `${globalThis.location?.origin ?? ''}${domain}` : `https://${domain}`;

const discovery = (settings: SsoSettings): DiscoveryDocument => ({
  authorizationEndpoint: `${hostedPages(settings)}/oauth2/authorize`,
  tokenEndpoint: `${hostedPages(settings)}/oauth2/token`,
});

const userPoolApi = (settings: SsoSettings): string =>
  settings.oauth.domain.startsWith('/')
    ? hostedPages(settings)
    : `https://cognito-idp.${settings.region}.amazonaws.com/`;

const withoutQuery = (url: string): string => url.split(/[?#]/)[0]!.replace(/\/$/, '');

/** Shows a hosted page and gives the address that it sends the person back to; null when they close it. */
const openHostedPage = async (url: string, redirect: string): Promise<string | null> => {
  const result = await browserSession.openAuth(url, redirect);
  return result.type === 'success' ? (result.url ?? null) : null;
};

const keep = async (regionKey: RegionKey, tokens: TokenResponse): Promise<string> => {
  // The package takes any JSON for an answer, also that of a service out of order.
  if (!tokens.accessToken) {
    throw new Error('The single sign-on gave no token');
  }
  accessToken = {
    text: tokens.accessToken,
    endsAt: Date.now() + (tokens.expiresIn ?? 3600) * 1000 - MARGIN,
  };
  if (tokens.refreshToken) {
    const session: StoredSession = { regionKey, refreshToken: tokens.refreshToken };
    await secureStore.setItem(STORED, JSON.stringify(session));
  }
  return tokens.accessToken;
};

const readStored = async (): Promise<StoredSession | null> => {
  try {
    const session = JSON.parse((await secureStore.getItem(STORED)) ?? 'null') as StoredSession | null;
    return session && AmazonCognito[session.regionKey] ? session : null;
  } catch (error) {
    // The phone may have lost the key to it.
    ErrorExt.log(error);
    return null;
  }
};

const renew = async (): Promise<string | null> => {
  const isWanted = renewals.ask();
  const session = await readStored();
  if (!session) {
    return null;
  }
  const settings = AmazonCognito[session.regionKey];
  const { refreshAsync } = await load();
  try {
    const renewed = refreshAsync(
      { clientId: settings.clientId, refreshToken: session.refreshToken },
      discovery(settings),
    )
      // Tokens that come after a sign-out must not bring the session back.
      .then((tokens) => (isWanted() ? keep(session.regionKey, tokens) : null));
    const token = await atMost(renewed, PATIENCE);
    if (token === undefined) {
      throw new NetworkError();
    }
    return token;
  } catch (error) {
    if ((error as Partial<TokenError>).code === 'invalid_grant') {
      return null;
    }
    // Whatever else comes, the session may well go on once the service is back.
    throw new NetworkError();
  }
};

export const ssoClient = {
  /**
   * Signs in through the hosted pages of a region: an authorisation code, bound to this attempt by `state` and
   * a code challenge, is exchanged for the tokens. Gives the access token, or null when the person went back.
   */
  async signIn(regionKey: RegionKey, onReturn?: () => void): Promise<string | null> {
    const { AuthRequest, exchangeCodeAsync } = await load();
    const settings = AmazonCognito[regionKey];
    const { clientId, oauth } = settings;
    const request = new AuthRequest({
      clientId,
      scopes: oauth.scope,
      redirectUri: oauth.redirectSignIn,
      responseType: oauth.responseType,
      usePKCE: true,
    });
    const url = await request.makeAuthUrlAsync(discovery(settings));
    const returned = await openHostedPage(url, oauth.redirectSignIn);
    if (!returned) {
      return null;
    }
    if (withoutQuery(returned) !== withoutQuery(oauth.redirectSignIn)) {
      throw new Error('The sign-in pages returned to an unknown address');
    }
    const result = request.parseReturnUrl(returned);
    if (result.type !== 'success') {
      throw (result.type === 'error' && result.error) || new Error('The sign-in pages gave no code');
    }
    onReturn?.();
    const tokens = await exchangeCodeAsync(
      {
        clientId,
        code: result.params.code ?? '',
        redirectUri: oauth.redirectSignIn,
        extraParams: { code_verifier: request.codeVerifier ?? '' },
      },
      discovery(settings),
    );
    return keep(regionKey, tokens);
  },

  /** Null when the session has ended; rejects when the connection doesn't let it tell. */
  async getAccessToken(): Promise<string | null> {
    if (accessToken && accessToken.endsAt > Date.now()) {
      return accessToken.text;
    }
    if (!renewal) {
      const own = renew().finally(() => {
        renewal = renewal === own ? null : renewal;
      });
      renewal = own;
    }
    return renewal;
  },

  /** Ends every single-sign-on session of the person, on other devices too. */
  async signOutEverywhere(): Promise<void> {
    const session = await readStored();
    const token = session && (await ssoClient.getAccessToken());
    if (!token) {
      return;
    }
    const reply = await fetch(userPoolApi(AmazonCognito[session.regionKey]), {
      method: 'POST',
      headers: {
        'Content-Type': 'application/x-amz-json-1.1',
        'X-Amz-Target': 'AWSCognitoIdentityProviderService.GlobalSignOut',
      },
      body: JSON.stringify({ AccessToken: token }),
    });
    if (!reply.ok) {
      throw new Error(`The single sign-on refused to sign out (${reply.status})`);
    }
  },

  /** Removes the session from this device. */
  async forget(): Promise<void> {
    accessToken = null;
    renewal = null;
    renewals.cancel();
    await secureStore.removeItem(STORED);
  },
};
