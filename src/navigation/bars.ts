import { useEffect, useState } from 'react';

import { CrashReporter } from '@/core/crashReporter';

type Bars = typeof import('./allBars');

let loaded: Bars | undefined;

/** The bars and the menu belong to a session; the way to the login page does without their code. */
export async function loadBars(): Promise<Bars> {
  loaded = await import('./allBars');
  return loaded;
}

/** The bars, from when a page first needs them. */
export function useBars(isNeeded: boolean): Bars | undefined {
  const [, redraw] = useState(loaded);
  useEffect(() => {
    if (isNeeded && !loaded) {
      loadBars().then(redraw, CrashReporter.notify);
    }
  }, [isNeeded]);
  return loaded;
}
