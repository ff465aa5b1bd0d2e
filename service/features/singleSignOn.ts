/*
 * Plays the sign-in service for people without a password, following the authorisation code flow
 * with PKCE. A chosen person leads to a code sent back to the app, the code is exchanged for
 * tokens, and the login of the session routes turns an access token into a person. Codes and
 * tokens live in one shared part of the world, each leading to its person. Signing out removes
 * that person's tokens here but doesn't end their central sessions.
 */
import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';

import { newToken } from '../keys';
import { filledText, oneOf, optional, read, text } from '../read';
import { refuse } from '../refusal';
import { part, world } from '../world';

/**
 * What was agreed when the code was given. The exchange has to bring the same client and address
 * and a verifier that fits the challenge.
 */
interface GivenCode {
  personId: string;
  clientId: string;
  redirectUri: string;
  challenge: string;
}

/** What the sign-in pages gave out. Tokens lead to the person they belong to. */
const given = part('singleSignOn', () => ({
  codes: {} as Record<string, GivenCode>,
  accessTokens: {} as Record<string, string>,
  refreshTokens: {} as Record<string, string>,
}));

/**
 * Gives undefined for an unknown token, which the login answers with a refusal.
 */
export const personOfAccessToken = (token: string): string | undefined => given().accessTokens[token];

/**
 * Quotes are included because the result also stands inside an attribute: a double quote becomes
 * "&#34;".
 */
const escapeHtml = (value: string): string =>
  value.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * Title and content are put in as they are, so callers have to escape what comes from data.
 */
const page = (title: string, content: string): string => `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { font: 17px/1.5 system-ui, sans-serif; margin: 0; background: #f2f3f8; color: #1d2033; }
  main { max-width: 22rem; margin: 12vh auto; padding: 1.5rem; background: #fff; border-radius: 1rem; }
  h1 { font-size: 1.4rem; margin: 0 0 1rem; }
  button { display: block; width: 100%; min-height: 3rem; margin: .75rem 0 0; font: inherit; font-weight: 600;
    color: #fff; background: #2d3296; border: 0; border-radius: .75rem; cursor: pointer; }
  button:focus-visible { outline: 3px solid #f0a020; outline-offset: 2px; }
</style>
<main><h1>${title}</h1>${content}</main></html>`;

/**
 * Text goes out as a page, an object as JSON. Neither may be cached, since answers can contain
 * tokens.
 */
const send = (response: ServerResponse, status: number, content: string | object): void => {
  const isPage = typeof content === 'string';
  response.writeHead(status, {
    'Content-Type': isPage ? 'text/html; charset=utf-8' : 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
  });
  response.end(isPage ? content : JSON.stringify(content));
};

/** A code goes back to the app only: its own page or its own scheme, wherever this demo runs. */
const checkRedirect = (redirectUri: string, host: string): void => {
  // The URL constructor throws on text it can't parse, hence the test first. Null then fails both
  // conditions below and is refused like an unknown address.
  const known = URL.canParse(redirectUri) ? new URL(redirectUri) : null;
  // Host names are compared without the port, so the app's page may run on any, but the path has
  // to match exactly.
  const isOwnPage =
    known?.pathname === '/sso-sign-in' &&
    (known.hostname === host ||
      ['localhost', '127.0.0.1', 'app.kestrowane.example'].includes(known.hostname));
  // With the app's own scheme any path will do. The protocol of a URL includes its colon.
  if (!isOwnPage && known?.protocol !== 'kestrowane:')
    refuse(400, 'This redirect address is not registered.');
};

/**
 * Both steps of the authorisation use this, so the address is checked before the page is shown and
 * again before a code is sent to it.
 */
const readRequest = (url: URL) => {
  const asked = read(Object.fromEntries(url.searchParams), {
    response_type: oneOf('code'),
    client_id: filledText,
    redirect_uri: filledText,
    code_challenge: filledText,
    code_challenge_method: oneOf('S256'),
    state: optional(text),
  });
  checkRedirect(asked.redirect_uri, url.hostname);
  return asked;
};

const signInPage = (region: string): string => {
  // The same people whom the password check sends to single sign-on.
  const people = world.people.filter((person) => person.region === region && person.password === null);
  const buttons = people.map(
    ({ email }) =>
      `<button name="email" value="${escapeHtml(email)}">Continue as ${escapeHtml(email)}</button>`,
  );
  // The form has no action, so the browser posts to the address it is on and the query with the
  // client, challenge and state comes along.
  return page(
    'Company sign-in',
    buttons.length > 0
      ? `<form method="post">${buttons.join('')}</form>`
      : '<p>Nobody in this region signs in this way. Go back and choose another region.</p>',
  );
};

/**
 * A new sign-in gets a fresh refresh token. When one is passed in, it is stored again and
 * returned, so the app can go on using it.
 */
const giveTokens = (personId: string, refreshToken = newToken()) => {
  const accessToken = newToken();
  given().accessTokens[accessToken] = personId;
  given().refreshTokens[refreshToken] = personId;
  return {
    access_token: accessToken,
    id_token: newToken(),
    refresh_token: refreshToken,
    token_type: 'Bearer',
    expires_in: 3600,
  };
};

const exchange = (body: unknown): object => {
  const asked = read(body, {
    grant_type: oneOf('authorization_code', 'refresh_token'),
    client_id: filledText,
    code: optional(text),
    redirect_uri: optional(text),
    code_verifier: optional(text),
    refresh_token: optional(text),
  });
  // Each failed exchange ends in this one answer, with the error name that OAuth defines for it.
  const invalid = () => refuse(400, 'The sign-in has ended.', { data: { error: 'invalid_grant' } });
  if (asked.grant_type === 'refresh_token') {
    const personId = given().refreshTokens[asked.refresh_token ?? ''];
    return personId ? giveTokens(personId, asked.refresh_token) : invalid();
  }
  const code = given().codes[asked.code ?? ''];
  // One try only, right or wrong.
  delete given().codes[asked.code ?? ''];
  // The app sent this hash at the start and shows the text behind it only now, which ties the
  // exchange to whoever began the sign-in. Both sides have to use base64url, or equal hashes would
  // be written differently.
  const challenge = createHash('sha256')
    .update(asked.code_verifier ?? '')
    .digest('base64url');
  // An unknown code gives undefined here, which never equals the hash, so the fields after it are
  // read only on a real one.
  return code?.challenge === challenge &&
    code.clientId === asked.client_id &&
    code.redirectUri === asked.redirect_uri
    ? giveTokens(code.personId)
    : invalid();
};

/** Ends every single-sign-on session of the person whose token is given. */
const signOutEverywhere = (token: string): void => {
  // Either kind of token identifies the person. An unknown one is passed over in silence, and the
  // caller still answers with success.
  const { accessTokens, refreshTokens } = given();
  const personId = accessTokens[token] ?? refreshTokens[token];
  if (!personId) return;
  for (const tokens of [accessTokens, refreshTokens]) {
    // Object.entries makes a list of its own, so deleting during the loop skips nothing.
    for (const [key, owner] of Object.entries(tokens)) if (owner === personId) delete tokens[key];
  }
};

/** The pages and tokens of "/sso/<region>/..." (authorisation code with PKCE). */
export const answerSso = (
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
  body: unknown,
): void => {
  // "/sso/au/oauth2/token" gives the region "au" and the rest "oauth2/token". The first two parts
  // are the empty text before the slash and "sso".
  const [, , region = '', ...rest] = url.pathname.split('/');
  switch (`${request.method} /${rest.join('/')}`) {
    case 'GET /oauth2/authorize':
      // Called for its refusals only: a faulty request should fail before anybody picks an
      // account.
      readRequest(url);
      return send(response, 200, signInPage(region));

    case 'POST /oauth2/authorize': {
      const asked = readRequest(url);
      const { email } = read(body, { email: filledText });
      // Applies the conditions by which the page chose its buttons, so only somebody it could have
      // offered is accepted.
      const person =
        world.people.find(
          (entry) => entry.region === region && entry.email === email && entry.password === null,
        ) ?? refuse(404, 'We do not know this e-mail address.');
      const code = newToken();
      given().codes[code] = {
        personId: person.id,
        clientId: asked.client_id,
        redirectUri: asked.redirect_uri,
        challenge: asked.code_challenge,
      };
      // Setting the parameters through URL keeps a query that the address already has and encodes
      // the values.
      const target = new URL(asked.redirect_uri);
      target.searchParams.set('code', code);
      // Returned unchanged, so the app can match the answer to its own request.
      if (asked.state) target.searchParams.set('state', asked.state);
      // Status 303 makes the browser follow with GET, though the form was sent with POST.
      response.writeHead(303, { Location: target.href, 'Cache-Control': 'no-store' }).end();
      return;
    }

    case 'POST /oauth2/token':
      return send(response, 200, exchange(body));

    // The user pool's own address.
    case 'POST /':
      signOutEverywhere(read(body, { AccessToken: filledText }).AccessToken);
      return send(response, 200, {});

    case 'GET /logout':
      return send(response, 200, page('Signed out', '<p>You can close this page.</p>'));

    default:
      return refuse(404, `${url.pathname} doesn't exist.`);
  }
};
