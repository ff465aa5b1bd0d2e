import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import type { ScreenProps } from '@/navigation/screenProps';

/** A page's place in the stack, which its lists and hooks need too. */
export type Place = Pick<ScreenProps, 'navigator' | 'route'>;

/** Reads the store as `useAppSelector` does, but what lies under another page stays as it was drawn last. */
export const useShownSelector = <T>({ navigator, route }: Place, select: (state: RootState) => T): T =>
  useAppSelector(select, (before, after) => before === after || !navigator.isPresented(route));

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
