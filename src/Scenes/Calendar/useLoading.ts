/*
 * Loads calendar days and offers a retry if the wanted day isn't in the store afterwards. The
 * store decides that, not the result of the request.
 */
import { useCallback, useState } from 'react';

import { parse } from '@/core/dates';
import { useAppDispatch } from '@/core/hooks';
import { useLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';

import { getCalendarByDateRange } from './actions';
import { getItems } from './selectors';

/**
 * A loaded day without events counts, because its key is there.
 */
const isLoaded =
  (day: string): AppThunk<boolean> =>
  (_dispatch, getState) =>
    day in getItems(getState());

/** Loads the months around a day; `retry` is there while the newest ones are missing. */
export function useLoading() {
  const dispatch = useAppDispatch();
  const latest = useLatest();
  const [missingDay, setMissingDay] = useState<string>();

  const loadItems = useCallback(
    async (day: string) => {
      const isLatest = latest.ask();
      setMissingDay(undefined);
      await dispatch(getCalendarByDateRange({ timestamp: parse(day).valueOf() }));
      // An older request that ends late says nothing about the newest day. The thunk reads the
      // store as it is now, not as it was at the last render.
      if (isLatest() && !dispatch(isLoaded(day))) {
        setMissingDay(day);
      }
    },
    [dispatch, latest],
  );
  return { loadItems, retry: missingDay === undefined ? undefined : () => loadItems(missingDay) };
}
