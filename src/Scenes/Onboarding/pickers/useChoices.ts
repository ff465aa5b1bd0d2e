import { useState } from 'react';

import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch, useVisit } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import type { ScreenProps } from '@/navigation/screenProps';

/** What a page to choose on offers, loaded once a visit; without it the page closes. */
export function useChoices<T>(
  load: () => AppThunk<Promise<T>>,
  { navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>,
): T | undefined {
  const dispatch = useAppDispatch();
  const [choices, setChoices] = useState<T>();
  useVisit(() => {
    dispatch(load()).then(setChoices, (error) => {
      CrashReporter.notifyDefect(error);
      navigator.popPage(route);
    });
  });
  return choices;
}
