/*
 * Works out how high a day of the agenda is and draws it at that height. The sum and the styles
 * share the spaces in `cardSpace`, so a change to a margin has to reach both. A day comes in three
 * states: not loaded, which shows a grey block; loaded but empty, which shows a line; and with
 * events, which shows a card for each.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { makeStyles } from '@/components/theme';
import { DateTimeHelper, parse } from '@/core/dates';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, FontSize, LineHeight, Radius, Space } from '@/core/theme';

import { cardSpace } from './AgendaItem';
import { EventCard } from './EventCard';

/** Beside the cards, for the date. */
export const DATE_WIDTH = 60;
/**
 * Also the least height of a day with cards.
 */
const EMPTY_HEIGHT = 64;
/** That of a day with one shift: most days have one. */
const UNKNOWN_HEIGHT = 102;

/**
 * Undefined means not loaded, an empty array means loaded with nothing on it; the two differ in
 * height and look.
 */
type Events = readonly CalendarEvent[] | undefined;

/** Without events the day isn't loaded yet. */
export const getDayHeight = (events: Events, getCardHeight: (event: CalendarEvent) => number): number => {
  if (!events) return UNKNOWN_HEIGHT;
  const cards = events.reduce((sum, event) => sum + getCardHeight(event) + cardSpace.below, 0);
  // The room above the first card is added only if there are cards. Cards of 40 and 50 give 90,
  // twice `below` and once `first`; no cards give 0, which is raised to 64.
  return Math.max(cards && cards + cardSpace.first, EMPTY_HEIGHT);
};

interface AgendaDayProps {
  day: string;
  isToday: boolean;
  /**
   * Has to be what `getDayHeight` gives for the same events, as the row takes it without measuring
   * its cards.
   */
  height: number;
  events: Events;
  /** Of a card. */
  width: number;
  onPress: (event: CalendarEvent) => void;
}

/** A day of the agenda: its date, and its events beside it. */
export const AgendaDay = memo(function AgendaDay({
  day,
  isToday,
  height,
  events,
  width,
  onPress,
}: AgendaDayProps) {
  const themed = useStyles();
  const date = parse(day);
  // The date is one element for a screen reader, with weekday and month in full instead of the
  // short forms on screen. Cards without a key go by their place in the day.
  return (
    <View testID={`agenda-day-${day}`} style={[styles.day, { height }]}>
      <View accessible accessibilityLabel={DateTimeHelper.formatDay(day, 'dddd D MMMM')} style={styles.date}>
        <Text variant="caption" color={Color.darkGrey} numberOfLines={1}>
          {date.format('MMM, ddd')}
        </Text>
        <View style={[styles.disc, isToday && themed.today]}>
          <Text isBold={isToday} color={isToday ? Color.black : Color.darkGrey} style={styles.number}>
            {date.date()}
          </Text>
        </View>
      </View>
      <View style={styles.events}>
        {!events && <View style={styles.unknown} />}
        {events?.length === 0 && <View style={styles.line} />}
        {events?.map((event, at) => (
          <EventCard
            key={event.GuidKey || at}
            event={event}
            isFirst={at === 0}
            width={width}
            onPress={onPress}
          />
        ))}
      </View>
    </View>
  );
});

const DISC = 32;

/**
 * The grey block and its margins fill the 102 points of an unknown day. The line is positioned
 * absolutely, so it takes no room.
 */
const styles = StyleSheet.create({
  day: { flexDirection: 'row' },
  date: { width: DATE_WIDTH, paddingTop: cardSpace.first, alignItems: 'center' },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, justifyContent: 'center' },
  number: { fontSize: FontSize.heading, lineHeight: LineHeight.heading, textAlign: 'center' },
  events: { flex: 1 },
  unknown: {
    height: UNKNOWN_HEIGHT - cardSpace.first - cardSpace.below,
    marginTop: cardSpace.first,
    marginRight: cardSpace.right,
    borderRadius: Radius.small,
    backgroundColor: Color.border,
    opacity: 0.5,
  },
  line: {
    position: 'absolute',
    top: '70%',
    left: 0,
    right: Space.size2_5x,
    height: 1,
    backgroundColor: Color.lightGrey,
  },
});

const useStyles = makeStyles((colors) => ({ today: { backgroundColor: colors.GREEN } }));
