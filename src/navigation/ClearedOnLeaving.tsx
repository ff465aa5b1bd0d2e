import { useState, type ReactNode } from 'react';
import { Provider, useStore } from 'react-redux';

import { useVisit } from '@/core/hooks';
import type { RootState } from '@/core/state';

import { onStackChange } from './navigator';
import type { ScreenProps } from './screenProps';

interface ClearedOnLeavingProps extends Pick<ScreenProps, 'navigator' | 'route'> {
  /** The action that empties what the page holds in the store. */
  clear: () => { type: string };
  children: ReactNode;
}

/**
 * Empties the state of a page the moment it is left. When it has slid out of sight would be too late: by then the
 * next page may have filled in its own. What the page shows on its way out stays as it was.
 */
export function ClearedOnLeaving({ navigator, route, clear, children }: ClearedOnLeavingProps) {
  const store = useStore<RootState>();
  const [view] = useState(() => {
    let last: RootState | undefined;
    return {
      store: { ...store, getState: () => last ?? store.getState() },
      leave() {
        if (!last) {
          last = store.getState();
          store.dispatch(clear());
        }
      },
    };
  });

  useVisit(() => {
    const stop = onStackChange(() => {
      if (!navigator.isOpen(route)) {
        view.leave();
      }
    });
    return () => {
      stop();
      view.leave();
    };
  });

  return <Provider store={view.store}>{children}</Provider>;
}
