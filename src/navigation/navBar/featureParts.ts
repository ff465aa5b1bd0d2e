import { useSyncExternalStore, type ComponentType } from 'react';

import type { MssPageEnum } from '@/core/codes';
import type { AppThunk } from '@/core/store';

export type LeaveDialog = 'modalCloseWithoutChanges' | 'modalCloseWithoutConfirmation';

export type OnboardingQuitModalsProps = Record<LeaveDialog, boolean> & {
  title: string;
  /** Turns the flag of that name over. */
  toggleModal: (name: LeaveDialog) => void;
};

/**
 * What the bars and the side menu take from features. A feature hands its parts in from its `screens.ts`,
 * which is loaded no later than its first page: `provideFeatureParts({ MessagesNavButtons })`.
 */
export interface FeatureParts {
  MessagesNavButtons: ComponentType;
  OnboardingQuitModals: ComponentType<OnboardingQuitModalsProps>;
  searchEmpoyees(text: string, pageEnumeration: MssPageEnum | null): AppThunk<unknown>;
  getEmployees(query: { pageType: MssPageEnum; searchKey: string }): AppThunk<unknown>;
  prepareNpsForTest(): AppThunk<unknown>;
}

let parts: Partial<FeatureParts> = {};
const listeners = new Set<() => void>();

export function provideFeatureParts(more: Partial<FeatureParts>): void {
  parts = { ...parts, ...more };
  listeners.forEach((listener) => listener());
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};
const getParts = () => parts;

/** The parts of the features loaded so far. */
export const useFeatureParts = () => useSyncExternalStore(subscribe, getParts, getParts);
