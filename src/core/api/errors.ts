import { HttpCode } from '@/core/codes';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { generalErrorText, screenText } from '@/core/texts';

/** A request that failed, with what is known of the failure. Its message can be shown as it stands. */
export class ApiError extends Error {
  /** Missing when nobody could read the failure body: it need not be the service that answered. */
  status?: number;
  /** The status that came, whatever came with it. */
  answered?: number;
  /** The parsed failure body. */
  data?: any;
  isTimeout?: boolean;
  isSSL?: boolean;
  json?: () => Promise<any>;

  constructor(message?: string) {
    super(message ?? generalErrorText());
    this.name = 'ApiError';
  }

  static from(value: unknown): ApiError {
    if (typeof value === 'string') {
      return new ApiError(value);
    }
    if (!ObjectExt.isObject(value)) {
      return new ApiError();
    }
    const source = value as Partial<ApiError>;
    const error = new ApiError(source.message ?? '');
    Object.assign(error, source, { name: 'ApiError' });
    // A platform's reply may keep these on its prototype, where a copy of the fields misses them.
    if (source.status !== undefined) {
      error.status = source.status;
    }
    if (typeof source.json === 'function') {
      error.json = () => source.json!();
    }
    return error;
  }
}

/** The device is offline: nothing was sent. */
export class NetworkError extends Error {
  status: number = HttpCode.badGateway;
  data?: any;

  constructor(message = screenText('AppCommon', 'msg_CheckInternet')) {
    super(message);
    this.name = 'NetworkError';
  }

  async json(): Promise<{ message: string }> {
    return { message: this.message };
  }
}

/** What takes longer than this before anything is sent is a phone that slept. */
const LATEST_MS = 60_000;

/**
 * Phones put an app to sleep while it waits, and what was asked for would be sent when it is opened again: people would
 * be paid as if they had pressed then.
 */
export function refuseLate(askedAt: number): void {
  if (Date.now() - askedAt > LATEST_MS) {
    throw new NetworkError(screenText('Clocking', 'msg_PressTooLate'));
  }
}

/** The person decided against it: nothing was sent, and there is nothing to tell. */
export class NotSentError extends Error {
  constructor() {
    super('Not sent');
    this.name = 'NotSentError';
  }
}

/** Made only to be reported, never shown. */
export class DebugError extends Error {
  constructor(message: string) {
    super(message);
    this.name = 'DebugError';
  }
}

/** The single-sign-on session can no longer give a token. */
export class RefreshTokenError extends Error {
  constructor(message?: string) {
    super(message);
    this.name = 'RefreshTokenError';
  }
}

/** The services no longer know the person; every other failure leaves the session as it was. */
export const isSessionRefused = (error: unknown): boolean =>
  error instanceof RefreshTokenError || (error as ApiError | null)?.status === HttpCode.unauthorised;

/** A failed request has told the person itself; any other failure would end without a word. */
export const isRequestFailure = (error: unknown): boolean =>
  error instanceof ApiError ||
  error instanceof NetworkError ||
  error instanceof RefreshTokenError ||
  error instanceof NotSentError ||
  (ObjectExt.isObject(error) && 'status' in error);
