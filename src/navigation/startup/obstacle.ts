import { isRequestFailure, type ApiError } from '@/core/api/errors';
import type { RequestTerms } from '@/core/api/types';
import { screenTexts } from '@/localisation/l';

/**
 * What start-up asks the services for holds up the first page: a slow answer counts as none. The page itself says
 * what went wrong, and a strange network is no reason to sign anybody out.
 */
export const START_TERMS: RequestTerms = { timeoutMs: 15_000, isSilent: true, keepsSession: true };

/** What keeps the app on its first page, in words to show. */
export interface Obstacle {
  text: string;
}

export function toObstacle(error: unknown): Obstacle {
  const { isTimeout, message } = error as ApiError;
  const { msg_AnError, msg_CheckInternet } = screenTexts.AppCommon;
  if (isTimeout) {
    return { text: msg_CheckInternet };
  }
  return { text: isRequestFailure(error) ? message : msg_AnError };
}
