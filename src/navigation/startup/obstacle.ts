import { isRequestFailure, type ApiError } from '@/core/api/errors';
import { screenTexts } from '@/localisation/l';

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
