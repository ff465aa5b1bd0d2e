import { useEffect, useRef, useState } from 'react';

import { InteractionExt } from '@/core/helpers/InteractionExt';
import { useAppDispatch } from '@/core/hooks';
import { selectDay } from '@/navigation/featureActions';

/** A pause in scrolling that makes the day at the top the selected one for the rest of the app. */
const PAUSE = 300;

/** Keeps the agenda's day for the rest of the app. */
export function useSelectedDay(selectedDay: string) {
  const dispatch = useAppDispatch();
  const day = useRef(selectedDay);
  const [keepers] = useState(() => {
    const later = InteractionExt.debounce(() => dispatch(selectDay(day.current)), PAUSE);
    return {
      /** At once; without a day the one that the agenda has at its top. */
      keepDay(next = day.current) {
        later.cancel();
        day.current = next;
        dispatch(selectDay(next));
      },
      keepDayLater(next: string) {
        day.current = next;
        later();
      },
      cancel: later.cancel,
    };
  });
  useEffect(() => {
    day.current = selectedDay;
  }, [selectedDay]);
  useEffect(() => keepers.cancel, [keepers]);
  return keepers;
}
