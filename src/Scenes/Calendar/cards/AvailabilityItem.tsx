/*
 * Draws the content of an availability card: a header with the status, then a line with type and
 * times for each event of the chain. Dot and status come from the first event alone; the events
 * linked to it add only lines.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { CalendarEventType } from '@/core/codes';
import { c } from '@/core/constants';
import { StringExt } from '@/core/helpers/StringExt';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, Space, type ThemeColors } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { AgendaItemHeader } from './AgendaItemHeader';
import { TimeRangeText } from './TimeRangeText';

/** The event and those that hang from it, in their order. */
export function getChain(item: CalendarEvent): CalendarEvent[] {
  // Begins with the item itself, so there is at least one entry. The events are passed on as they
  // are, not copied, and the last is the one without a `linkedItem`; the links must not lead back
  // to an earlier event.
  const chain = [];
  for (let next: CalendarEvent | undefined = item; next; next = next.linkedItem) {
    chain.push(next);
  }
  return chain;
}

/**
 * Green and orange follow the theme, red is fixed. Whatever is neither available nor unavailable,
 * such as `preferred`, gets orange.
 */
function getDotColor(type: number, colors: ThemeColors): string {
  switch (type) {
    case CalendarEventType.available:
      return colors.GREEN;
    case CalendarEventType.unavailable:
      return Color.red;
    default:
      return colors.ORANGE;
  }
}

/** All that the employee has said about a day. */
export function AvailabilityItem({ item }: { item: CalendarEvent }) {
  const { colors } = useThemeColors();
  const { Calendar } = useScreenTexts();
  // Used for border and background alike, so the dot looks solid.
  const color = getDotColor(item.Type, colors);
  const types = c.CALENDAR_TYPES;
  return (
    <>
      <AgendaItemHeader
        dotColors={{ border: color, background: color }}
        text={StringExt.withDetail(Calendar.lbl_Availability, c.CALENDAR_STATUSES[item.Status])}
      />
      <View style={styles.lines}>
        {getChain(item).map(({ GuidKey, Type, DateTimeStart, DateTimeEnd }, index) => (
          <AvailabilityLine
            key={GuidKey || index}
            type={types[Type] ?? Calendar.lbl_Availability!}
            start={DateTimeStart}
            end={DateTimeEnd}
          />
        ))}
      </View>
    </>
  );
}

/**
 * The label is a template string so that the space after the colon is kept before the times.
 */
const AvailabilityLine = ({ type, start, end }: { type: string; start: string; end: string }) => (
  <View style={styles.line}>
    <Text variant="small">{`${type}: `}</Text>
    <TimeRangeText start={start} end={end} />
  </View>
);

const styles = StyleSheet.create({
  lines: { marginTop: Space.size0_25x },
  line: { flexDirection: 'row' },
});
