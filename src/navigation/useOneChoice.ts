import { useCallback, useRef } from 'react';

import type { ScreenProps } from './screenProps';

/** Hands the first choice to the opener and closes the page; a second tap meanwhile finds it closed. */
export function useOneChoice({ navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>) {
  const isChosen = useRef(false);
  return useCallback(
    (choose: () => void, isNextFrame = false) => {
      if (isChosen.current) return;
      isChosen.current = true;
      const finish = () => {
        choose();
        navigator.popPage(route);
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
