/*
 * Sends request actions through a test store to a local HTTP server, so that addresses, headers,
 * bodies and failures are checked as they arrive. `answer` decides what the server replies and
 * `asked` records what reached it, while `actions` and `logouts` show the effects on the store and
 * the session. These variables are shared by the whole module and reset before each test. A test
 * therefore sets `answer` first, dispatches next and reads the records last.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'http';
import type { AddressInfo } from 'net';

import { actionTypes } from '@/core/actionTypes';
import { HttpMethod, LoginType, Server } from '@/core/codes';
import { config } from '@/core/config';
import { provide } from '@/core/parts';
import { quietly } from '@/core/quietly';
import { isLoggedIn } from '@/core/session';
import { CustomStorage } from '@/core/storage';
import { makeTestStore } from '@/core/testStore.testing';
import { t } from '@/localisation/t';
import { files } from '@/platform/files';
import { http } from '@/platform/http';
import '@/slices';

import { load } from './answer';
import { ApiError, NetworkError } from './errors';
import type { RequestAction } from './types';

// The phone's clients, on a real connection.
jest.mock('@/platform/http', () => {
  // Resolves for every status, 500 as well as 200, and rejects only when the transport fails.
  // Turning a bad status into an error is left to wrapFetch, which is under test here.
  const send = (url: string, { method, headers, body, timeoutMs }: any): Promise<any> =>
    new Promise((resolve, reject) => {
      // Jest lifts this factory above the imports, so Node's client has to be fetched inside it.
      const call = jest.requireActual('http').request(url, { method, headers }, (reply: IncomingMessage) => {
        let text = '';
        reply.on('data', (part) => (text += part));
        reply.on('end', () => resolve({ status: reply.statusCode, bodyString: text }));
        // A connection cut after the headers fails on the reply and not on the call. Without this
        // handler the promise would not be rejected in that case.
        reply.on('error', reject);
      });
      call.on('error', reject);
      // Node only announces a time-out and leaves the connection open. Destroying the call with
      // this text raises its 'error' event, and the wording has to match the TIMEOUT pattern in
      // callApi.
      call.on('timeout', () => call.destroy(new Error('The request timed out.')));
      // Zero switches Node's time-out off. Uploads come here without a limit, since fetchMultipart
      // runs its own timer.
      call.setTimeout(timeoutMs ?? 0);
      // A form is no string and leaves as an empty body, so the upload test looks at the arguments
      // of plainFetch instead.
      call.end(typeof body === 'string' ? body : undefined);
    });
  return {
    http: {
      request: jest.fn(send),
      plainFetch: jest.fn(async (url: string, options: any) => {
        // The text is parsed only when json() is called, so a body that is no JSON rejects there
        // and not in the request itself.
        const { status, bodyString } = await send(url, options);
        return { status, json: async () => JSON.parse(bodyString) };
      }),
    },
  };
});

jest.mock('@/platform/secureStore');
// Downloads do not reach the local server. A test that needs one queues the result itself.
jest.mock('@/platform/files', () => ({ files: { download: jest.fn() } }));

interface Asked {
  method?: string;
  url?: string;
  headers: IncomingMessage['headers'];
  body: string;
}

let asked: Asked[] = [];
/**
 * Looked up anew for each request once its body is complete, so a test can change it between two
 * calls.
 */
let answer: (response: ServerResponse) => void;

const server = createServer((request, response) => {
  let body = '';
  request.on('data', (part) => (body += part));
  request.on('end', () => {
    // Recorded before the answer goes out: whoever has received a reply finds its request in
    // `asked`.
    asked.push({ method: request.method, url: request.url, headers: request.headers, body });
    answer(response);
  });
});

/**
 * Takes status and body first and the response later, so the result can be stored in `answer` or
 * be called directly on a response that has been held back.
 */
const sends =
  (status: number, body = '') =>
  (response: ServerResponse) => {
    response.writeHead(status, { 'Content-Type': 'application/json' });
    response.end(body);
  };
/**
 * The client gets status 200 and half a JSON text. The destruction waits for setImmediate so that
 * the beginning can leave first.
 */
const cutsTheConnection = (response: ServerResponse) => {
  response.writeHead(200);
  response.write('{"half":');
  setImmediate(() => response.destroy());
};

let logouts = 0;
let actions: any[] = [];

function makeStore({ user = {}, settings = {} }: { user?: object; settings?: object } = {}) {
  const store = makeTestStore({
    appSettingsReducer: { deviceLanguage: 'de', ...settings },
    userReducer: user,
  });
  // `actions` follows the newest store. Once a test makes a second one, `banner` no longer sees
  // what happens in the first.
  actions = store.actions;
  return store;
}

/**
 * The two tokens differ so that a test can tell from the header which service's token was sent.
 */
const signedIn = { centralApiSessionToken: 'central-token', sessionToken: 'tenant-token', guidKey: 'anna' };

/**
 * The changes are spread last, and even an explicit undefined wins: `ask({ path: undefined })` is
 * a request without a path.
 */
const ask = (changes: Partial<RequestAction> = {}): RequestAction => ({
  type: actionTypes.CLOCKING.GET_STATUS.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: '/Status',
  ...changes,
});

/**
 * Gives the text of the first banner, or undefined if none was shown.
 */
const banner = () =>
  actions.filter(({ type }) => type === actionTypes.SET_ERROR_SETTINGS).map(({ text }) => text)[0];

beforeAll(async () => {
  // Port 0 lets the system pick a free port. It is known only once the server listens, so the
  // addresses below must be set after this wait. Their endings, /tenant and /central, show in
  // `asked` which service was meant.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  config.endpointUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}/tenant`;
  config.centralApiUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}/central`;
  provide({
    t,
    logout: () => async () => {
      logouts++;
    },
  });
});

afterAll(async () => {
  // close() waits for open connections, and those kept alive would hold it up, so they are ended
  // first.
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
});

beforeEach(async () => {
  asked = [];
  actions = [];
  logouts = 0;
  answer = sends(200, '{"IsWorking":true}');
  // mockClear forgets the recorded calls but keeps `send` as the implementation; a reset would
  // remove that too.
  jest.mocked(http.request).mockClear();
  // Takes away the login type and the token that the single sign-on tests store, which would
  // otherwise change the headers of later tests.
  await CustomStorage.clear();
});

const GENERAL = 'Sorry, an error occurred while processing your request.';
const OFFLINE = 'Please check your internet connection.';
const FORCE_UPDATE = 'Please update your app to log in. If issues persist please contact your administrator.';

interface Failure {
  when: string;
  answer?: (response: ServerResponse) => void;
  /**
   * The text with which the client itself rejects. The server is not asked then, so `answer` has
   * no effect in such a row.
   */
  client?: string;
  user?: object;
  offline?: boolean;
  isSilent?: boolean;
  error: object;
  /**
   * Not optional, although it may be undefined: each row has to say whether the user sees
   * something.
   */
  banner: string | undefined;
  logouts?: number;
}

/**
 * A row without `answer` keeps the one from beforeEach, and one without `logouts` expects none.
 * The two 401 rows with a JSON body differ in the user: with a session the refusal logs out and
 * shows nothing, without one it is a failed sign-in whose message is shown.
 */
const failures: Failure[] = [
  {
    when: 'the service refuses with a message',
    answer: sends(400, '{"Message":"Shift is locked"}'),
    error: {
      name: 'ApiError',
      status: 400,
      message: 'Shift is locked',
      data: { Message: 'Shift is locked' },
    },
    banner: 'Shift is locked',
  },
  {
    when: 'the failure body has both spellings',
    answer: sends(300, '{"message":"first","Message":"second"}'),
    error: { status: 300, message: 'first' },
    banner: 'first',
  },
  {
    when: 'the failure body has no message',
    answer: sends(500, '{}'),
    error: { status: 500, message: GENERAL },
    banner: GENERAL,
  },
  {
    when: 'the failure is a web page',
    answer: sends(503, '<html>Bad gateway</html>'),
    error: { status: undefined, message: GENERAL },
    banner: GENERAL,
  },
  {
    when: 'the failure body is null',
    answer: sends(500, 'null'),
    error: { status: undefined, message: GENERAL },
    banner: GENERAL,
  },
  {
    when: 'the session has ended',
    answer: sends(401, '{"Message":"Session expired"}'),
    user: signedIn,
    error: { status: 401, message: 'Session expired' },
    banner: undefined,
    logouts: 1,
  },
  {
    when: 'a sign-in is refused',
    answer: sends(401, '{"Message":"Wrong password"}'),
    error: { status: 401, message: 'Wrong password' },
    banner: 'Wrong password',
  },
  {
    when: 'the refusal of a session has no body',
    answer: sends(401),
    user: signedIn,
    error: { status: undefined, message: GENERAL },
    banner: GENERAL,
  },
  {
    when: 'a silent call fails',
    answer: sends(500, '{"Message":"Down"}'),
    isSilent: true,
    error: { status: 500, message: 'Down' },
    banner: undefined,
  },
  {
    when: 'the device is offline',
    offline: true,
    error: { name: 'NetworkError', status: 502, message: OFFLINE },
    banner: OFFLINE,
  },
  {
    when: 'the client gives a time-out',
    client: 'The request timed out.',
    error: { isTimeout: true, message: 'The request timed out.' },
    banner: 'The request timed out.',
  },
  {
    when: 'the certificate is not ours, even in a silent call',
    client: 'The certificate for this server is invalid. You might be connecting to another one.',
    isSilent: true,
    error: { isSSL: true, message: FORCE_UPDATE },
    banner: undefined,
    logouts: 1,
  },
];

test.each(failures)('fails soundly when $when', async (row) => {
  answer = row.answer ?? answer;
  if (row.client) {
    // Only the next call fails this way; later ones go through `send` again.
    jest.mocked(http.request).mockRejectedValueOnce(new Error(row.client));
  }
  const store = makeStore({ user: row.user, settings: { hasInternetConnection: !row.offline } });

  // A call that succeeds by mistake yields a string, which the instance check below rejects.
  const error = await store.dispatch(ask({ isSilent: row.isSilent })).then(
    () => 'no failure',
    (failure) => failure,
  );

  expect(error).toBeInstanceOf(Error);
  const { name, message, status } = error;
  // Spreading an Error leaves out its message, which is not enumerable, so these three are added
  // by name. That also makes `status` present when it is undefined, as toMatchObject demands for
  // the rows that expect `status: undefined`.
  expect({ ...error, name, message, status }).toMatchObject(row.error);
  expect(banner()).toBe(row.banner);
  expect(logouts).toBe(row.logouts ?? 0);
  expect(asked).toHaveLength(row.client || row.offline ? 0 : 1);
});

test.each([
  ['java.net.SocketTimeoutException: timeout', { isTimeout: true, message: 'The request timed out.' }],
  ['javax.net.ssl.SSLHandshakeException: no path', { isSSL: true, message: FORCE_UPDATE }],
])('Android fails with "%s"', async (message, expected) => {
  let wrapFetch!: typeof import('./callApi').wrapFetch;
  // callApi picks its patterns once, while it loads. The platform must therefore be set before a
  // fresh copy is required, and that copy sees a fresh registry of parts, which needs its texts
  // provided again.
  jest.isolateModules(() => {
    jest.requireActual('react-native').Platform.OS = 'android';
    require('@/core/parts').provide({ ...require('@/localisation/l'), ...require('@/localisation/t') });
    wrapFetch = require('./callApi').wrapFetch;
  });
  await expect(wrapFetch(() => Promise.reject(message))('', {} as any)).rejects.toMatchObject(expected);
});

test('a connection that is cut in the middle of an answer is a failure', async () => {
  answer = cutsTheConnection;
  await expect(makeStore().dispatch(ask())).rejects.toBeInstanceOf(ApiError);
  expect(banner()).toBeTruthy();
});

test('a slow answer ends as a time-out', async () => {
  // Nothing is ever answered, so the client's 50 ms run out.
  answer = () => {};
  await expect(makeStore().dispatch(ask({ timeoutMs: 50 }))).rejects.toMatchObject({ isTimeout: true });
});

test('a successful answer that is not JSON has no data', async () => {
  // 299 is the last status that counts as success. The unreadable body becomes null and does not
  // fail the call.
  answer = sends(299, '<html></html>');
  expect(await makeStore().dispatch(ask())).toMatchObject({ data: null, status: 299 });
});

test('a date that the service calls the first day of all is none', async () => {
  // Only a text that begins with "0001-01-01T" becomes null. `Text` has no T after the day and
  // stays as it is.
  answer = sends(200, '[{"Start":"0001-01-01T00:00:00","Text":"0001-01-01","End":"2026-07-10T09:00:00"}]');
  const { data } = await makeStore().dispatch(ask());
  expect(data).toEqual([{ Start: null, Text: '0001-01-01', End: '2026-07-10T09:00:00' }]);
});

test('the slices see the type and the reducer data before anything is sent', async () => {
  // Deliberately not awaited: callApi passes the plain action on within the dispatch itself, so
  // the slices have it while the request is still being prepared. The body with the pin is not
  // part of that action.
  const pending = makeStore().dispatch(
    ask({ method: HttpMethod.post, body: { Pin: '1234' }, reducerData: { day: '2024-02-29' } }),
  );
  expect(actions).toEqual([{ type: 'CLOCKING.GET_STATUS.REQUEST', day: '2024-02-29' }]);
  expect(asked).toEqual([]);
  const reply = await pending;
  expect(reply).toMatchObject({
    data: { IsWorking: true },
    status: 200,
    url: `${config.endpointUrl}/Status`,
  });
  // toBe asks for the very same object: the body is read once, and json() hands out what was kept.
  expect(await reply.json!()).toBe(reply.data);
});

test('each service gets its own token, address and pinning', async () => {
  const { dispatch } = makeStore({ user: signedIn });
  await dispatch(ask());
  await dispatch(ask({ server: Server.centralApi }));
  // For Server.any the path is the whole address, and the token is the central one, as for every
  // server but Server.kw.
  await dispatch(ask({ server: Server.any, path: `${config.centralApiUrl}/login` }));
  await makeStore().dispatch(ask({ server: Server.centralApi }));

  // Node gives the names of incoming headers in lower case, hence the spelling here.
  const common = { accept: 'application/json', 'accept-language': 'de', 'content-type': 'application/json' };
  const central = { ...common, sessiontoken: 'central-token' };
  expect(asked.map(({ url }) => url)).toEqual([
    '/tenant/Status',
    '/central/Status',
    '/central/login',
    '/central/Status',
  ]);
  expect(asked[0]!.headers).toMatchObject({
    ...common,
    sessiontoken: 'tenant-token',
    timezoneoffset: String(new Date().getTimezoneOffset()),
  });
  expect(asked[1]!.headers).toMatchObject(central);
  expect(asked[1]!.headers).not.toHaveProperty('timezoneoffset');
  expect(asked[2]!.headers).toMatchObject(central);
  expect(asked[3]!.headers).not.toHaveProperty('sessiontoken');
  const pinned = ['kestrowane2023', 'kestrowane2024'];
  expect(jest.mocked(http.request).mock.calls.map(([, { certificates }]) => certificates)).toEqual([
    [],
    pinned,
    pinned,
    pinned,
  ]);
});

/**
 * Minutes as JavaScript counts them, so two hours ahead of UTC is -120.
 */
const offset = new Date().getTimezoneOffset();

// The post row brings its own TimezoneOffset of 1, which the real one overwrites because it is
// spread in last. A list cannot take the extra field and travels unchanged.
test.each([
  ['get', { method: HttpMethod.get, body: { a: 1 } }, ''],
  ['delete', { method: HttpMethod.delete, body: { a: 1 } }, ''],
  ['post without a body', { method: HttpMethod.post }, { TimezoneOffset: offset }],
  ['post', { method: HttpMethod.post, body: { TimezoneOffset: 1, a: 1 } }, { TimezoneOffset: offset, a: 1 }],
  ['post of a list', { method: HttpMethod.post, body: [1] }, [1]],
  [
    'put without the time zone',
    { method: HttpMethod.put, body: { a: 1 }, shouldSkipTimezone: true },
    { a: 1 },
  ],
])('body of a %s', async (_name, request, body) => {
  await makeStore().dispatch(ask(request));
  // An empty body is compared as '' itself, since JSON.parse would throw on it.
  expect(asked[0]!.body && JSON.parse(asked[0]!.body)).toEqual(body);
});

test('an upload goes through the plain client, which names the boundary of the form itself', async () => {
  const form = new FormData();
  const upload = ask({ method: HttpMethod.post, server: Server.centralApi, isMultipart: true, body: form });
  const { dispatch } = makeStore({ user: signedIn });
  expect((await dispatch(upload)).data).toEqual({ IsWorking: true });
  expect(asked[0]!.headers).toMatchObject({ sessiontoken: 'central-token', accept: 'application/json' });
  expect(asked[0]!.headers).not.toHaveProperty('content-type');
  expect(jest.mocked(http.plainFetch).mock.calls[0]![1].body).toBe(form);
  expect(http.request).not.toHaveBeenCalled();

  answer = sends(413, '{"Message":"Too large"}');
  await expect(dispatch(upload)).rejects.toMatchObject({ status: 413, message: 'Too large' });
});

test('a download gives the path of its file; a refused one is a failure and no file', async () => {
  const { dispatch } = makeStore({ user: signedIn });
  const download = { ...ask({ fileName: 'payslip.pdf' }), isBLOB: true } as const;
  jest.mocked(files.download).mockResolvedValueOnce({ status: 200, path: '/documents/payslip.pdf' });
  expect((await dispatch(download))?.data).toBe('/documents/payslip.pdf');
  const [url, options] = jest.mocked(files.download).mock.calls[0]!;
  expect(url).toBe(`${config.endpointUrl}/Status`);
  expect(options).toMatchObject({ name: 'payslip.pdf', headers: { sessiontoken: 'tenant-token' } });

  // A refused download resolves with its status and error text instead of rejecting, yet the
  // caller must get an ApiError and the user its message.
  jest
    .mocked(files.download)
    .mockResolvedValueOnce({ status: 404, errorBody: '{"Message":"No such payslip"}' });
  await expect(dispatch(download)).rejects.toMatchObject({ name: 'ApiError', status: 404 });
  expect(banner()).toBe('No such payslip');
});

test('a request without a path is a plain action', () => {
  // No await here: without a path, dispatch returns the action itself and not a promise.
  expect(makeStore().dispatch(ask({ path: undefined }))).toMatchObject({
    type: 'CLOCKING.GET_STATUS.REQUEST',
  });
  expect(asked).toEqual([]);
});

test('an abort drops the answers of its whole group that are on their way', async () => {
  const waiting: ServerResponse[] = [];
  let arrived = () => {};
  const bothAsked = new Promise<void>((resolve) => (arrived = resolve));
  // push returns the new length, so the first request gives 1 and only waits, and the second gives
  // 2 and releases `bothAsked`. The abort thus falls when both have arrived and neither is
  // answered.
  answer = (response) => waiting.push(response) === 2 && arrived();
  const { dispatch } = makeStore();
  const replies = [dispatch(ask()), dispatch(ask())];
  await bothAsked;
  dispatch({ type: actionTypes.CLOCKING.ABORT } as any);
  waiting.forEach(sends(200, '{"IsWorking":true}'));
  // Aborted calls resolve with a marker and do not reject, so callers have to look for
  // `isAborted`.
  expect(await Promise.all(replies)).toEqual([{ isAborted: true }, { isAborted: true }]);

  // The abort touches only what was under way; a request made afterwards gets its data.
  answer = sends(200, '{"IsWorking":false}');
  expect((await dispatch(ask())).data).toEqual({ IsWorking: false });
});

describe('with single sign-on', () => {
  // Runs after the outer beforeEach, which empties the storage, so the login type is still there
  // when the test starts.
  beforeEach(() => CustomStorage.setItem(CustomStorage.loginType, LoginType.sso));

  test('the access token goes along', async () => {
    provide({ getSsoAccessToken: async () => 'sso-token' });
    await makeStore({ user: signedIn }).dispatch(ask());
    expect(asked[0]!.headers.authorization).toBe('Bearer sso-token');
  });

  test('what the phone slept over while the token was renewed is not sent on waking', async () => {
    const clock = jest.spyOn(Date, 'now');
    const morning = Date.now() + 8 * 3_600_000;
    provide({
      getSsoAccessToken: async () => {
        // Moves the clock eight hours, 28,800,000 ms, while the token is awaited. callApi noted
        // the time before that wait and compares it afterwards, just before sending.
        clock.mockReturnValue(morning);
        return 'sso-token';
      },
    });
    const error = await makeStore({ user: signedIn })
      .dispatch(ask())
      .catch((thrown) => thrown);
    expect(error).toBeInstanceOf(NetworkError);
    expect(error.message).toMatch(/Please press again/);
    clock.mockRestore();
    expect(asked).toEqual([]);
  });

  test("somebody's sign-on in another tab leaves this tab's session to the service", async () => {
    provide({ getSsoAccessToken: async () => 'theirs' });
    // The store holds 'mine' and the storage 'theirs', so the sign-on belongs to another session
    // and its token must not be attached to this one's request.
    await CustomStorage.setItem(CustomStorage.centralApiSessionToken, 'theirs');
    await makeStore({ user: { ...signedIn, centralApiSessionToken: 'mine' } }).dispatch(ask());
    expect(asked[0]!.headers).not.toHaveProperty('authorization');
    expect(logouts).toBe(0);
  });

  test('a lost token ends the session before anything is sent', async () => {
    provide({ getSsoAccessToken: () => Promise.reject(new Error('signed out')) });
    await expect(makeStore({ user: signedIn }).dispatch(ask())).rejects.toMatchObject({
      name: 'RefreshTokenError',
    });
    expect([logouts, banner(), asked.length]).toEqual([1, undefined, 0]);

    // The token still cannot be had, but without a session there is nothing to end, and the
    // request goes out without it.
    await makeStore().dispatch(ask());
    expect(asked[0]!.headers).not.toHaveProperty('authorization');
  });
});

test('a request carries the session and the company of the moment when it was made', async () => {
  const store = makeStore({ user: signedIn });
  const { endpointUrl } = config;
  const pending = store.dispatch(ask());
  // This and the change of address happen in the same turn as the dispatch. Reading tokens or
  // address after a wait would send the request to the other company or without its token.
  store.dispatch({ type: actionTypes.CLEAR_INITIAL_DATA });
  config.endpointUrl = 'http://another-company.invalid';
  await expect(pending).rejects.toThrow();
  // The configuration is shared by all tests, so the address is put back before the next one.
  config.endpointUrl = endpointUrl;
  expect(asked[0]).toMatchObject({ url: '/tenant/Status', headers: { sessiontoken: 'tenant-token' } });
});

test('neither a refusal from before the sign-in ends a session, nor one that nobody asked for', async () => {
  const store = makeStore();
  answer = (response) => {
    // The sign-in happens while the request is under way, so the refusal concerns a call made
    // without a session.
    store.dispatch({ type: actionTypes.USER.SET_CENTRAL_API_TOKEN, payload: 'central-token' } as any);
    sends(401, '{"Message":"Session expired"}')(response);
  };
  await expect(store.dispatch(ask({ isSilent: true }))).rejects.toMatchObject({ status: 401 });
  expect(isLoggedIn(store.getState())).toBe(true);
  await store.dispatch(quietly(async (dispatch) => dispatch(load(ask())))).catch(() => {});
  expect([logouts, banner()]).toEqual([0, undefined]);
  // The same request without `quietly` was asked for by somebody who is signed in, so this time
  // the refusal ends the session.
  await store.dispatch(load(ask())).catch(() => {});
  expect(logouts).toBe(1);
});

test('an answer of the company that was left is nobody’s, and its refusal ends no session', async () => {
  const store = makeStore({ user: signedIn });
  const change = { type: actionTypes.USER.SET_NEXT_INSTANCE_DATA } as const;
  for (const reply of [sends(200, '{"IsWorking":true}'), sends(401, '{"Message":"Session expired"}')]) {
    // Puts the first company back for each round, because the answer of the round before has
    // switched to the next one.
    store.dispatch({ ...change, payload: { sessionToken: 'tenant-token', instances: [] } });
    answer = (response) => {
      store.dispatch({ ...change, payload: { sessionToken: 'next-token', instances: [] } });
      reply(response);
    };
    // Even the reply with status 200 is rejected: the session changed before it came, and its data
    // must not reach the next company's pages.
    await expect(store.dispatch(ask())).rejects.toBeInstanceOf(ApiError);
  }
  expect([logouts, banner()]).toEqual([0, undefined]);
});

test('a late failure of somebody who has signed out is not shown to the next person', async () => {
  const store = makeStore({ user: signedIn });
  answer = (response) => {
    // The sign-out comes before the refusal. The caller still gets the 401, but there is no second
    // log-out and no banner.
    store.dispatch({ type: actionTypes.CLEAR_INITIAL_DATA });
    sends(401, '{"Message":"Session expired"}')(response);
  };
  await expect(store.dispatch(ask())).rejects.toMatchObject({ status: 401 });
  expect([logouts, banner()]).toEqual([0, undefined]);
});
