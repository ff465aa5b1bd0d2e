import { setErrorSettings } from '@/core/alert';
import { HttpCode } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { getParts } from '@/core/parts';
import type { RootState } from '@/core/state';
import { currentStay, hasLeft, wasSignedIn, type Stay } from '@/core/stay';
import { generalErrorText } from '@/core/texts';

import type { ApiStore } from './apiMiddleware';
import { ApiError, NetworkError, RefreshTokenError } from './errors';
import type { ApiResponse, NormalisedRequest } from './types';

/** How many replies of a type are still wanted. An abort removes the entry, and the replies are dropped. */
const pendingCounts = new Map<string, number>();

export function requestInterceptor(getState: () => RootState, type: string): void {
  pendingCounts.set(type, (pendingCounts.get(type) ?? 0) + 1);
  if (!getState().appSettingsReducer.hasInternetConnection) {
    throw new NetworkError();
  }
}

export async function responseInterceptor(
  reply: { json(): Promise<any> },
  type: string,
): Promise<ApiResponse> {
  const count = pendingCounts.get(type);
  if (count === undefined) {
    return { isAborted: true };
  }
  if (count === 1) {
    pendingCounts.delete(type);
  } else {
    pendingCounts.set(type, count - 1);
  }
  return { data: await reply.json(), ...reply };
}

/** Drops the replies on their way of every type that contains the group of the abort type `type`. */
export function cancelResponses(type: string): void {
  const group = type.slice(0, type.lastIndexOf('.'));
  for (const pending of [...pendingCounts.keys()]) {
    if (pending.includes(group)) {
      pendingCounts.delete(pending);
    }
  }
}

/**
 * Turns whatever a call failed with into the error that its caller gets, ends the session where the failure
 * means that, and raises the banner. Never throws. `stay` is where the person was when the call was made: once they
 * have left, its failure neither shows to the next one nor ends a session.
 */
export async function errorInterceptor(
  error: unknown,
  dispatch: ApiStore['dispatch'],
  getState: () => RootState,
  action: Pick<NormalisedRequest, 'isSilent' | 'keepsSession' | 'credentials'>,
  stay: Stay = currentStay(getState()),
): Promise<ApiError | NetworkError | RefreshTokenError> {
  const failure = error instanceof RefreshTokenError ? error : await readFailure(error);
  if (hasLeft(stay, getState())) {
    return failure;
  }
  const isUnknown =
    failure instanceof RefreshTokenError ||
    (failure.status === HttpCode.unauthorised && wasSignedIn(stay) && !action.credentials);
  if ((isUnknown || (failure as ApiError).isSSL) && !action.keepsSession) {
    endSession(dispatch);
  }
  if (!isUnknown && !action.isSilent) {
    dispatch(setErrorSettings(failure.message));
  }
  return failure;
}

async function readFailure(error: unknown): Promise<ApiError | NetworkError> {
  const answered = (error as ApiError | undefined)?.status;
  try {
    const failure = error as ApiError;
    const data = await failure.json!();
    const message = data.message || data.Message || generalErrorText();
    failure.data = data;
    failure.message = String(message);
    return failure;
  } catch {
    return Object.assign(new ApiError(), { answered });
  }
}

function endSession(dispatch: ApiStore['dispatch']): void {
  const { logout } = getParts();
  if (logout) {
    Promise.resolve(dispatch(logout())).catch(CrashReporter.notifyDefect);
  }
}
