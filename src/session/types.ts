import type { Instance } from '@/core/state/user';

export type { Instance } from '@/core/state/user';

/** Either an e-mail address with its password, or the token of a single sign-on. */
export interface Credentials {
  email?: string;
  password?: string;
  cognitoAccessToken?: string;
}

export interface LoginResponse {
  centralApiSessionToken?: string;
  smsConfirmationRequired?: boolean;
  /** The password entered is a temporary one. */
  passwordChangeRequired?: boolean;
  /** An onboarding is open for this person. */
  onboardingCode?: string | null;
  instances?: Instance[] | null;
}

export interface UserSettings {
  LoginUsingFaceEnabled: boolean;
  [setting: string]: unknown;
}

/**
 * Whether the person still wants what an answer leads to. Going back from the page that asked takes it back, and
 * nobody is to be signed in a second later.
 */
export type IsWanted = () => boolean;
