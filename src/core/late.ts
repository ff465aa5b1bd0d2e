import type { NpsTrigger } from '@/core/codes';
import type { AppThunk } from '@/core/store';

/**
 * What core, the session and the shell need from modules above them. The entry hands them in with `provide`
 * before the first screen (`src/provided.ts`); they are read through `late` at the moment of use, so that
 * nothing imports upwards.
 */
export interface LateBound {
  /** The strings of the current company (`@/localisation/l`). */
  l: { setData(strings: any): void };
  /** The strings shown before sign-in (`@/localisation/t`). */
  t: { setTranslation(language?: string): Promise<unknown> };
  /** The built-in English screen strings. */
  dictionaries: object;
  /** The page table. */
  _navPages: object;
  logout(error?: unknown): AppThunk<Promise<void>>;
  changeLanguage(language: string): AppThunk<Promise<unknown>>;
  /** The access token of the single-sign-on session, null when there is none. */
  getSsoAccessToken(): Promise<string | null | undefined>;
  /** Offers the satisfaction survey after something went well, when it is time for one. */
  requestNps(trigger: NpsTrigger): AppThunk<unknown>;
  /** For opened notifications; answers nothing when the request fails. */
  getOffers(): AppThunk<Promise<any[] | undefined>>;
  /** For opened notifications, and for a change of company, which loads the first messages of the new one. */
  messages: {
    fetchChats(): AppThunk<Promise<unknown>>;
    /** Answers nothing when the request fails. */
    fetchNotifications(): AppThunk<Promise<any[] | undefined>>;
    markNotificationsAsRead(keys: string[]): AppThunk<Promise<unknown>>;
  };
}

const provided: Partial<LateBound> = {};

export function provide(parts: Partial<LateBound>): void {
  Object.assign(provided, parts);
}

export function isProvided(name: keyof LateBound): boolean {
  return provided[name] !== undefined;
}

export const late = new Proxy({} as Readonly<LateBound>, {
  get(_target, name) {
    const part = provided[name as keyof LateBound];
    if (part === undefined) {
      throw new Error(`Nothing was provided for "${String(name)}": the entry hands it in with provide().`);
    }
    return part;
  },
});
