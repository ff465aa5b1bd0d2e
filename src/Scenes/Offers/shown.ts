import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import type { ScreenProps } from '@/navigation/screenProps';

import { findShift } from './selectors';

/** A page's place in the stack, which its lists and hooks need too. */
export type Place = Pick<ScreenProps, 'navigator' | 'route'>;

/** Reads the store as `useAppSelector` does, but what lies under another page stays as it was drawn last. */
export const useShownSelector = <T>({ navigator, route }: Place, select: (state: RootState) => T): T =>
  useAppSelector(select, (before, after) => before === after || !navigator.isPresented(route));

/** The shift that a page was opened with, as the service has it by now; undefined once it can't be had any more. */
export function useShift<T extends { GuidKey: string }>(
  opened: T,
  shiftsByDate: Record<string, T[]>,
  isLoaded: boolean,
): T | undefined {
  const [shift, setShift] = useState<T | undefined>(opened);
  const newest = isLoaded ? findShift(shiftsByDate, opened.GuidKey) : shift;
  if (newest !== shift) setShift(newest);
  return newest;
}

/**
 * Calls back when something has just succeeded, if this page is the one in sight. What succeeds on a page above
 * is shown there, and never again here.
 */
export function useSuccess(
  { navigator, route }: Place,
  hasSucceeded: (state: RootState) => boolean,
  onSuccess: () => void,
): void {
  const isUp = useAppSelector(hasSucceeded);
  const wasUp = useRef(isUp);
  const take = useEffectEvent(() => {
    if (navigator.isPresented(route)) {
      onSuccess();
    }
  });
  useEffect(() => {
    const hasRisen = isUp && !wasUp.current;
    wasUp.current = isUp;
    if (hasRisen) {
      take();
    }
  }, [isUp]);
}
