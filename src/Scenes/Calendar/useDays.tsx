/*
 * Gives the agenda two functions, one that draws a day and one that tells its height. The drawn
 * day gets its height from the second, so the space reserved for it and the space it takes come
 * from one reckoning.
 */
import { useCallback } from 'react';

import { now, toDay } from '@/core/dates';
import { useAppSelector, usePageWidth } from '@/core/hooks';
import type { CalendarEvent } from '@/core/state/calendar';

import { AgendaDay, DATE_WIDTH, getDayHeight } from './cards/AgendaDay';
import { cardSpace } from './cards/AgendaItem';
import { getCardHeight } from './cards/details';
import { getPermissions, type ItemsByDay } from './selectors';

/** How the agenda draws a day, and how high; they change only when all days have to be drawn anew. */
export function useDays(onPress: (event: CalendarEvent) => void) {
  // What is left for a card beside the date column; getDetailLines decides by it whether the
  // details need a second line.
  const width = usePageWidth() - DATE_WIDTH - cardSpace.right;
  const permissions = useAppSelector(getPermissions);
  const getHeight = useCallback(
    (events: ItemsByDay[string] | undefined) =>
      getDayHeight(events, (event) => getCardHeight(event, permissions, width)),
    [permissions, width],
  );
  // A string compares by value, so renderDay stays the same function until a render on another
  // date.
  const today = toDay(now());
  const renderDay = useCallback(
    (day: string, events: ItemsByDay[string] | undefined) => (
      <AgendaDay
        day={day}
        isToday={day === today}
        height={getHeight(events)}
        events={events}
        width={width}
        onPress={onPress}
      />
    ),
    [today, getHeight, width, onPress],
  );
  return { renderDay, getHeight };
}
