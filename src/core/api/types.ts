import type { ActionType } from '@/core/actionTypes';
import type { HttpMethod, Server } from '@/core/codes';

/** What a request builder returns. Dispatching one calls the service and gives a promise of its reply. */
export interface RequestAction<T = any> {
  type: ActionType;
  method: HttpMethod;
  server: Server;
  /** With the query; for `Server.any` the whole address. Without one nothing is sent: see `AppDispatch`. */
  path: string;
  /** For an upload also a function that reads the files into a form as the request goes out. */
  body?: unknown;
  /** Fields that the slices see on the ".REQUEST" action. */
  reducerData?: Record<string, unknown>;
  /** The name under which a download is saved. */
  fileName?: string;
  /** A failure raises no banner. */
  isSilent?: boolean;
  /** The reply is saved as a file; `data` is then its path. */
  isBLOB?: boolean;
  /** The file is only to be opened now, and isn't kept. */
  isTemporary?: boolean;
  isMultipart?: boolean;
  /** How long to wait for the answer, when it is worth less than the usual patience (`c.TIMEOUT`). */
  timeoutMs?: number;
  /** The session goes on whatever the answer is; so it does for somebody without our certificate. */
  keepsSession?: boolean;
  /**
   * It asks whether the service knows the person: 401 answers that, and ends no session. Of single sign-ons only the one
   * given here goes along.
   */
  credentials?: { accessToken?: string };
  /** The body goes without the added `TimezoneOffset`. */
  shouldSkipTimezone?: boolean;
  /** Never set: it carries the type of the reply's data from the builder to the caller. */
  readonly reply?: T;
}

/** The reply to a download is missing when the person refused access to the phone's storage. */
export type DownloadAction = RequestAction<string> & { isBLOB: true };

/** What a caller may ask of a request that somebody else builds. */
export type RequestTerms = Pick<RequestAction, 'timeoutMs' | 'isSilent' | 'keepsSession'>;

export type NormalisedRequest = Required<Pick<RequestAction, 'type' | 'reducerData'>> &
  Partial<Omit<RequestAction, 'type' | 'reducerData' | 'reply'>>;

export interface ApiResponse<T = any> {
  /** The parsed body: null when it was empty or not JSON, absent when the reply was dropped. */
  data?: T | null;
  status?: number;
  url?: string;
  json?(): Promise<T | null>;
  /** There was a body, but no JSON: not the service has answered, but something on the way to it. */
  isUnreadable?: boolean;
  /** The request's group was aborted while the reply was on its way. */
  isAborted?: true;
}

/** The part of the store's `dispatch` that sends requests. */
export interface RequestDispatch {
  (action: DownloadAction): Promise<ApiResponse<string> | undefined>;
  <T>(action: RequestAction<T>): Promise<ApiResponse<T>>;
}
