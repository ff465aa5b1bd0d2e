import { apiCallStates } from '@/core/actionTypes';
import { LoginType, HttpCode, HttpMethod, Server } from '@/core/codes';
import { config } from '@/core/config';
import { c } from '@/core/constants';
import { timezoneOffset } from '@/core/dates';
import { downloadFile } from '@/core/files';
import { getParts } from '@/core/parts';
import type { RootState } from '@/core/state';
import { CustomStorage } from '@/core/storage';
import { currentStay, hasLeft } from '@/core/stay';
import { loginText, screenText } from '@/core/texts';
import { http } from '@/platform/http';
import type { PinnedRequestOptions } from '@/platform/http.types';

import type { ApiStore } from './apiMiddleware';
import { logErrorToCr, logRequestToCr, logResponseToCr } from './breadcrumbs';
import { ApiError, NetworkError, refuseLate, RefreshTokenError } from './errors';
import { cancelResponses, errorInterceptor, requestInterceptor, responseInterceptor } from './interceptors';
import type { ApiResponse, NormalisedRequest } from './types';

/** The names under which the phone app holds the certificates of the central service. */
const CENTRAL_CERTIFICATES = ['kestrowane2023', 'kestrowane2024'];

type Headers = Record<string, string>;

export interface RequestOptions extends Omit<PinnedRequestOptions, 'body'> {
  headers: Headers;
  /** JSON text, or the form of an upload. */
  body?: string | FormData;
}

export interface Reply {
  status: number;
  url?: string;
  /** Rejects a body that is no JSON. */
  json(): Promise<any>;
  isUnreadable?: boolean;
}

type Fetch = (address: string, options: RequestOptions) => Promise<Reply>;

export function callApi(
  store: ApiStore,
  next: (action: unknown) => unknown,
  action: NormalisedRequest,
  state: typeof apiCallStates.REQUEST | typeof apiCallStates.ABORT,
): unknown {
  if (state === apiCallStates.ABORT) {
    cancelResponses(action.type);
    return next(action);
  }
  if (!action.path || !action.server || !action.method) {
    return next(action);
  }
  next({ type: action.type, ...action.reducerData });
  return send(store, action);
}

async function send(store: ApiStore, action: NormalisedRequest): Promise<ApiResponse | undefined> {
  const { dispatch, getState } = store;
  const path = action.path!;
  const method = action.method!;
  // Tokens and address belong together: both are taken before the first wait, as a log-out or a change of
  // company may follow in the same turn.
  const stay = currentStay(getState());
  const address = buildAddress(action);
  const sessionHeaders = buildHeaders(getState(), action);
  const madeAt = Date.now();
  try {
    const options: RequestOptions = {
      method,
      headers: action.credentials
        ? withAccessToken(sessionHeaders, action.credentials.accessToken)
        : await authorise(sessionHeaders, getState().userReducer.centralApiSessionToken),
      body: await buildBody(action),
      certificates: action.server === Server.kw ? [] : CENTRAL_CERTIFICATES,
      timeoutMs: action.timeoutMs ?? c.TIMEOUT,
    };
    refuseLate(madeAt);
    requestInterceptor(getState, action.type);
    logRequestToCr(options, address, path);
    const response = await (action.isBLOB
      ? dispatch(download(options, address, action))
      : exchange(address, options, action));
    // What belongs to a company or a person that was left must not go on into the next one's pages.
    if (hasLeft(stay, getState())) {
      throw new ApiError();
    }
    return response;
  } catch (error) {
    const failure = await errorInterceptor(error, dispatch, getState, action, stay);
    if ((failure as ApiError).status === HttpCode.badRequest) {
      logErrorToCr(failure);
    }
    throw failure;
  }
}

const download = (options: RequestOptions, url: string, { fileName = '', isTemporary }: NormalisedRequest) =>
  downloadFile({ ...options, url, name: fileName, isTemporary });

async function exchange(
  address: string,
  options: RequestOptions,
  { isMultipart, type, path }: NormalisedRequest,
): Promise<ApiResponse> {
  const fetch = wrapFetch(isMultipart ? fetchMultipart : fetchPinned);
  const response = await responseInterceptor(await fetch(address, options), type);
  logResponseToCr(response, path!);
  return response;
}

function buildAddress({ server, path }: NormalisedRequest): string {
  switch (server) {
    case Server.kw:
      return `${config.endpointUrl ?? ''}${path}`;
    case Server.centralApi:
      return `${config.centralApiUrl}${path}`;
    default:
      return path!;
  }
}

function buildHeaders(
  { appSettingsReducer, userReducer }: RootState,
  { server, isMultipart }: NormalisedRequest,
): Headers {
  const isTenantCall = server === Server.kw;
  const token = isTenantCall ? userReducer.sessionToken : userReducer.centralApiSessionToken;
  return {
    Accept: 'application/json',
    // A form's type names the boundary between its parts, which only the platform's fetch knows.
    ...(!isMultipart && { 'Content-Type': 'application/json' }),
    'Accept-Language': appSettingsReducer.deviceLanguage,
    ...(token && { sessiontoken: token }),
    ...(isTenantCall && { timezoneoffset: String(timezoneOffset()) }),
  };
}

const withAccessToken = (headers: Headers, token?: string): Headers =>
  token ? { ...headers, Authorization: `Bearer ${token}` } : headers;

async function authorise(headers: Headers, session: string | null): Promise<Headers> {
  if ((await CustomStorage.getItem(CustomStorage.loginType)) !== LoginType.sso) {
    return headers;
  }
  // In a browser the stored single sign-on may be that of somebody who has signed in in another tab. What this tab's
  // own session is still worth, the service knows.
  if (await CustomStorage.holdsOtherSession(session)) {
    return headers;
  }
  const token = await getSsoAccessToken();
  if (!token && headers.sessiontoken) {
    throw new RefreshTokenError();
  }
  return withAccessToken(headers, token);
}

async function getSsoAccessToken(): Promise<string | undefined> {
  try {
    return (await getParts().getSsoAccessToken?.()) ?? undefined;
  } catch (error) {
    // Without a connection nobody can tell whether the session goes on: that is no reason to end it.
    if (error instanceof NetworkError) {
      throw error;
    }
    return undefined;
  }
}

function buildBody({
  method,
  body,
  isMultipart,
  shouldSkipTimezone,
}: NormalisedRequest): RequestOptions['body'] | Promise<FormData> {
  if (method === HttpMethod.get || method === HttpMethod.delete) {
    return undefined;
  }
  if (isMultipart) {
    return typeof body === 'function' ? body() : (body as FormData);
  }
  if (shouldSkipTimezone || Array.isArray(body)) {
    return JSON.stringify(body);
  }
  return JSON.stringify({ ...(body as object | undefined), TimezoneOffset: timezoneOffset() });
}

/** The service's way of saying "no date". Nobody who asks whether there is one should have to know it. */
const NO_DATE = /^0001-01-01T/;

function parseBody(text: string): any {
  const toNull = (_key: string, value: unknown) =>
    typeof value === 'string' && NO_DATE.test(value) ? null : value;
  return JSON.parse(text, text.includes('"0001-01-01T') ? toNull : undefined);
}

const fetchPinned: Fetch = async (url, options) => {
  const reply = await http.request(url, options as PinnedRequestOptions);
  return { ...reply, url, json: async () => (reply.bodyString ? parseBody(reply.bodyString) : null) };
};

const fetchMultipart: Fetch = async (url, { method, headers, body, timeoutMs }) => {
  // The plain fetch waits for ever on a connection that has died.
  let timer: ReturnType<typeof setTimeout>;
  const timeout = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error(TIMEOUT_MESSAGE)), timeoutMs);
  });
  try {
    const reply = await Promise.race([http.plainFetch(url, { method, headers, body }), timeout]);
    return { status: reply.status, url, json: () => reply.json() };
  } finally {
    clearTimeout(timer!);
  }
};

// The texts with which the clients of the two systems fail; the browser's speaks like that of iOS.
const [TIMEOUT_MESSAGE, TIMEOUT, BAD_CERTIFICATE] = c.IS_ANDROID
  ? ['SocketTimeoutException', /SocketTimeoutException/, /SSLHandshakeException/]
  : ['The request timed out.', /^The request timed out/, /^The certificate for this server is invalid/];

/** Makes a reply outside 200 to 299 and every failure of the transport an `ApiError`; reads the body once. */
export function wrapFetch(fetch: Fetch): Fetch {
  return async (address, options) => {
    try {
      const reply = await fetch(address, options);
      if (!(reply.status >= 200 && reply.status < 300)) {
        throw reply;
      }
      const data = await reply.json().catch(() => {
        reply.isUnreadable = true;
        return null;
      });
      reply.json = async () => data;
      return reply;
    } catch (thrown) {
      throw toApiError(thrown);
    }
  };
}

function toApiError(thrown: unknown): ApiError {
  const error = ApiError.from(thrown);
  if (TIMEOUT.test(error.message)) {
    error.message = loginText('Common', 'msg_Timeout');
    error.isTimeout = true;
  } else if (BAD_CERTIFICATE.test(error.message)) {
    error.message = loginText('Common', 'msg_ForceUpdate');
    error.isSSL = true;
  } else if (!error.json) {
    // No answer came. The client's own words ("Failed to fetch") would tell nobody what to do.
    error.message = screenText('AppCommon', 'msg_CheckInternet');
  }
  if (!error.json) {
    const { message } = error;
    error.json = async () => ({ message });
  }
  return error;
}
