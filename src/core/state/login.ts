/**
 * A single flag, true while a sign-in is running.
 */
export interface LoginState {
  isLoggingIn: boolean;
}

export const initialLogin = (): LoginState => ({ isLoggingIn: false });
