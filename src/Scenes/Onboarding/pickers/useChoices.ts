import { useEffect, useState } from 'react';

import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import type { ScreenProps } from '@/navigation/screenProps';

/** What a page to choose on offers, loaded once a visit; without it the page closes. */
export function useChoices<T>(
  load: () => AppThunk<Promise<T>>,
  { navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>,
): T | undefined {
  const dispatch = useAppDispatch();
  const [choices, setChoices] = useState<T>();
  useEffect(() => {
    let isOpen = true;
    dispatch(load()).then(
      (loaded) => {
        if (isOpen) setChoices(loaded);
      },
      () => {
        // The request has said what went wrong.
        if (isOpen) navigator.popPage(route);
      },
    );
    return () => {
      isOpen = false;
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return choices;
}
