import { useCallback, useEffect, useRef, useState } from 'react';

import { ClockingStatus } from '@/core/codes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import { setClockOutTab } from '@/navigation/actions';

import { getClockingStatus } from './actions';

/** What runs: a question for the status, a change, or the end of the shift. */
type Activity = 'fetching' | 'waiting' | 'finishing' | null;

const isAppAway = ({ appSettingsReducer: { appState } }: RootState) =>
  ['background', 'inactive'].some((state) => state === appState);

/**
 * One operation of the clock page at a time. The status is asked for when the page opens and whenever the app
 * comes back, but never under a running operation: even the question for the phone's position takes the app
 * away for a moment.
 */
export function useOperations() {
  const dispatch = useAppDispatch();
  const isAway = useAppSelector(isAppAway);
  const status = useAppSelector((state) => state.clockingReducer.Status);
  const [activity, setActivity] = useState<Activity>('fetching');
  const page = useRef({ isOpen: false, isBusy: false, isRefreshDue: false }).current;

  const run = useCallback(
    async <T>(kind: Activity, work: () => Promise<T>): Promise<T | undefined> => {
      if (page.isBusy) {
        return undefined;
      }
      page.isBusy = true;
      setActivity(kind);
      try {
        return await work();
      } finally {
        while (page.isRefreshDue && page.isOpen) {
          page.isRefreshDue = false;
          await dispatch(getClockingStatus()).catch(ErrorExt.log);
        }
        page.isBusy = false;
        setActivity(null);
      }
    },
    [dispatch, page],
  );

  const refresh = useCallback(() => {
    page.isRefreshDue = page.isBusy;
    return run('fetching', () => dispatch(getClockingStatus()).catch(ErrorExt.log));
  }, [dispatch, page, run]);

  useEffect(() => {
    page.isOpen = true;
    return () => {
      page.isOpen = false;
      dispatch(setClockOutTab(false));
    };
  }, [dispatch, page]);

  useEffect(() => {
    if (!isAway) {
      void refresh();
    }
  }, [isAway, refresh]);

  useEffect(() => {
    // The shift may have ended on another device: then there is nothing left to review.
    if (status === ClockingStatus.notWorking) {
      dispatch(setClockOutTab(false));
    }
  }, [status, dispatch]);

  return { activity, run, refresh, page };
}
