/*
 * Joins one event to its card in the agenda. It reads the rights and the clickability from the
 * store, works out from them what the person may see, and hands that to one of two bodies, chosen
 * by the event's type. The frame, the press and the grey ground of all-day events are the same
 * code for both.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { useAppSelector } from '@/core/hooks';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color } from '@/core/theme';

import { isAllDayEvent, isAvailability } from '../events';
import { getPermissions, isItemClickable } from '../selectors';
import { AgendaItem } from './AgendaItem';
import { AvailabilityItem } from './AvailabilityItem';
import { CalendarEventItem } from './CalendarEventItem';
import { cardPadding, getDetailLines, getDetails, getEnd } from './details';

interface EventCardProps {
  event: CalendarEvent;
  isFirst: boolean;
  width: number;
  onPress: (event: CalendarEvent) => void;
}

/**
 * Thanks to memo a card is skipped while its props are the same objects, which needs a stable
 * `onPress` and events that keep their identity in the store.
 */
export const EventCard = memo(function EventCard({ event, isFirst, width, onPress }: EventCardProps) {
  const permissions = useAppSelector(getPermissions);
  const isClickable = useAppSelector((state) => isItemClickable(state, event));
  const details = getDetails(event, permissions);
  return (
    <AgendaItem
      isFirst={isFirst}
      isClickable={isClickable}
      onPress={() => onPress(event)}
      style={[styles.card, isAllDayEvent(event.Type) && styles.allDay]}
    >
      {isAvailability(event.Type) ? (
        <AvailabilityItem item={event} />
      ) : (
        <CalendarEventItem
          type={event.Type}
          status={event.Status}
          start={event.DateTimeStart}
          end={getEnd(event, permissions)}
          details={details}
          detailLines={getDetailLines(details, width)}
          isNonAttended={event.Roster?.IsNonAttended}
          isCancellationRequested={event.IsCancellationRequested}
        />
      )}
    </AgendaItem>
  );
});

/**
 * The padding is shared with getCardHeight and getDetailLines; another value set here alone would
 * make their results wrong.
 */
const styles = StyleSheet.create({
  card: cardPadding,
  allDay: { backgroundColor: Color.lightGrey },
});
