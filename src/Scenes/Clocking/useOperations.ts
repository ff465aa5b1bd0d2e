import { useCallback, useEffect, useRef, useState } from 'react';

import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import type { ScreenProps } from '@/navigation/screenProps';

import { getClockingStatus } from './status';

const isAppAway = ({ appSettingsReducer: { appState } }: RootState) =>
  ['background', 'inactive'].some((state) => state === appState);

/**
 * One operation of the clock page at a time. The status is asked for when the page opens and whenever the app
 * comes back, but never under a running operation: even the question for the phone's position takes the app
 * away for a moment.
 */
export function useOperations({ navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>) {
  const dispatch = useAppDispatch();
  const isAway = useAppSelector(isAppAway);
  const [isFetching, setFetching] = useState(true);
  const [isWaiting, setWaiting] = useState(false);
  const current = useRef({ isBusy: false, isRefreshDue: false }).current;
  const latest = useLatest();

  const refresh = useCallback(async () => {
    if (current.isBusy) {
      current.isRefreshDue = true;
      return;
    }
    const isLatest = latest.ask();
    setFetching(true);
    await dispatch(getClockingStatus()).catch(ErrorExt.log);
    if (isLatest()) {
      setFetching(false);
    }
  }, [current, dispatch, latest]);

  useEffect(() => {
    if (!isAway) {
      void refresh();
    }
  }, [isAway, refresh]);

  /** Ignores the press while an earlier one runs. */
  const run = async <T>(operation: () => Promise<T>): Promise<T | undefined> => {
    if (current.isBusy) {
      return undefined;
    }
    current.isBusy = true;
    setWaiting(true);
    try {
      return await operation();
    } finally {
      current.isBusy = false;
      setWaiting(false);
      if (current.isRefreshDue && navigator.isOpen(route)) {
        // The operation has just shown the status, so no loader takes its place.
        dispatch(getClockingStatus()).catch(ErrorExt.log);
      }
      current.isRefreshDue = false;
    }
  };

  return { isFetching, isWaiting, refresh, run };
}
