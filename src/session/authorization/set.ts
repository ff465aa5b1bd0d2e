import type { AuthorizationState } from '@/core/state/authorization';

/** A handler that only sets fields, whatever the action carries. */
export const set =
  (changes: Partial<AuthorizationState>) =>
  (state: AuthorizationState): AuthorizationState => ({ ...state, ...changes });
