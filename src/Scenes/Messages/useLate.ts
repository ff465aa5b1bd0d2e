import { useEffect, useState } from 'react';

import { setErrorSettings } from '@/core/alert';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch } from '@/core/hooks';

/**
 * A component while it is wanted, from when its code is here. `load` and `onFail` must not change; `onFail` has
 * to take the wish back, so that the next press tries again.
 */
export function useLate<C>(isWanted: boolean, load: () => Promise<C>, onFail: () => void): C | undefined {
  const dispatch = useAppDispatch();
  const [loaded, setLoaded] = useState<{ component: C }>();
  useEffect(() => {
    if (!isWanted || loaded) {
      return undefined;
    }
    let isOpen = true;
    load().then(
      (component) => isOpen && setLoaded({ component }),
      (error) => {
        CrashReporter.notify(error);
        if (isOpen) {
          dispatch(setErrorSettings());
          onFail();
        }
      },
    );
    return () => {
      isOpen = false;
    };
  }, [dispatch, isWanted, loaded, load, onFail]);
  return isWanted ? loaded?.component : undefined;
}
