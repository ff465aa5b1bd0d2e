import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppSelector } from '@/core/hooks';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

/** Calls back each time the page shows again, with the title of the page that lay over it. The lock is no such page. */
export function useReturn(
  { navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>,
  onReturn: (from: string) => void,
): void {
  const shown = useAppSelector((state) => state.routerReducer.route);
  const above = useRef('');
  const tell = useEffectEvent(onReturn);
  useEffect(() => {
    if (navigator.isPresented(route)) {
      const from = above.current;
      above.current = '';
      if (from) tell(from);
    } else if (shown && shown.title !== _navPages.LockScreen.title) {
      above.current = shown.title;
    }
  }, [shown, navigator, route]);
}
