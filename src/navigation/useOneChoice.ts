import { useCallback, useRef } from 'react';

import type { ScreenProps } from './screenProps';

/**
 * Hands the first choice to the opener and closes the page, after the work that `choose` may answer; a second tap
 * meanwhile finds it closed.
 */
export function useOneChoice({ navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>) {
  const isChosen = useRef(false);
  return useCallback(
    (choose: () => unknown, isNextFrame = false) => {
      if (isChosen.current) return;
      isChosen.current = true;
      const close = () => navigator.popPage(route);
      const finish = () => {
        const work = choose();
        if (work instanceof Promise) void work.then(close, close);
        else close();
      };
      if (isNextFrame) {
        requestAnimationFrame(finish);
      } else {
        finish();
      }
    },
    [navigator, route],
  );
}
