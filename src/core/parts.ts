import { useSyncExternalStore, type ComponentType } from 'react';

import type { MssPageEnum, NpsTrigger } from '@/core/codes';
import type { AppThunk } from '@/core/store';

export type LeaveDialog = 'modalCloseWithoutChanges' | 'modalCloseWithoutConfirmation';

export type OnboardingQuitModalsProps = Record<LeaveDialog, boolean> & {
  title: string;
  /** Turns the flag of that name over. */
  toggleModal: (name: LeaveDialog) => void;
};

type Texts = Record<string, Record<string, string>>;

/**
 * What lower modules take from higher ones, so that nothing imports upwards. Whoever reads a part does without
 * it while nobody has handed it in: `getParts().requestNps?.(trigger)`.
 *
 * `src/provided.ts` hands in what must be there from the start, a feature's actions as late imports. Components
 * of the bars come with their feature, from its `screens.ts`.
 */
export interface Parts {
  /** The strings of the current company (`@/localisation/l`). */
  l: { setData(strings: any): void };
  /** The same with the built-in English under them. */
  screenTexts: Texts;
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
  prepareNpsForTest(): AppThunk<unknown>;
  /** Answers nothing when the request fails. */
  getOffers(): AppThunk<Promise<any[] | undefined>>;
  fetchChats(): AppThunk<Promise<unknown>>;
  /** Answers nothing when the request fails. */
  fetchNotifications(): AppThunk<Promise<any[] | undefined>>;
  markNotificationsAsRead(keys: string[]): AppThunk<Promise<unknown>>;
  /** Opens the chat with an employee, or the page on which it begins. */
  redirectToDialog(employee: { EmployeeName: string; EmployeeGuidKey: string }): AppThunk<Promise<unknown>>;
  searchEmpoyees(text: string, pageEnumeration: MssPageEnum | null): AppThunk<unknown>;
  /** Loads the counts and the open list of the day whose timesheets the manager is authorising. */
  reloadAuthorisedDay(): AppThunk<unknown>;
  /** Load a manager's page anew after its filters were applied. */
  getDashboardData(): AppThunk<unknown>;
  getApprovalsData(): AppThunk<unknown>;
  getEmployees(query: { pageType: MssPageEnum; searchKey: string }): AppThunk<unknown>;

  MessagesNavButtons: ComponentType;
  OnboardingQuitModals: ComponentType<OnboardingQuitModalsProps>;
}

let parts: Readonly<Partial<Parts>> = {};
const listeners = new Set<() => void>();

export const getParts = () => parts;

export function provide(more: Partial<Parts>): void {
  parts = { ...parts, ...more };
  listeners.forEach((listener) => listener());
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

/** For a component that draws a part, which may come later than the component. */
export const useParts = () => useSyncExternalStore(subscribe, getParts, getParts);
