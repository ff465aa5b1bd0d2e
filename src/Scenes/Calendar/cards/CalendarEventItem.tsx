/*
 * Draws the inside of an agenda card from plain values: a hatch behind everything if the event was
 * not attended, a row of times, a header with the dot, type and status, and the details. It takes
 * no event and knows no access rights, so the caller has to hide what may not be seen before it
 * passes `end` and `details`. All-day events lose the times and the status, but keep the header
 * and the details.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { CalendarEventStatus, CalendarEventType } from '@/core/codes';
import { c } from '@/core/constants';
import { Color, type ThemeColors } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { isAllDayEvent } from '../events';
import { AgendaItemHeader, type DotColors } from './AgendaItemHeader';
import { NonAttendedHatch } from './NonAttendedHatch';
import { TimeRangeText } from './TimeRangeText';

interface CalendarEventItemProps {
  type: number;
  status: number;
  start: string;
  end: string;
  /** Location, department and role, as far as they may be seen. */
  details?: string;
  /**
   * Has to be the count that getCardHeight reckons with, or the text no longer fits the height
   * reserved for the card.
   */
  detailLines?: number;
  isNonAttended?: boolean;
  isCancellationRequested?: boolean;
}

const solid = (color: string): DotColors => ({ border: color, background: color });
const hollow = (color: string): DotColors => ({ border: color, background: Color.white });

/**
 * Non-attendance goes before the type: such a roster gets a hollow dot in the accent colour, while
 * an attended one reaches the default and gets a solid one.
 */
function getDotColors(type: number, isNonAttended: boolean, colors: ThemeColors): DotColors {
  if (isNonAttended) {
    return hollow(colors.DARK_ACCENT);
  }
  switch (type) {
    case CalendarEventType.leave:
      return solid(Color.red);
    case CalendarEventType.publicHoliday:
      return solid(colors.ORANGE);
    case CalendarEventType.grayOut:
      return hollow(Color.grey);
    case CalendarEventType.blackOut:
      return hollow(Color.black);
    default:
      return solid(colors.DARK_ACCENT);
  }
}

/** Whatever is no availability. */
export function CalendarEventItem(props: CalendarEventItemProps) {
  const { type, status, start, end, details = '', detailLines = 1 } = props;
  const { isNonAttended = false, isCancellationRequested = false } = props;
  const { colors } = useThemeColors();
  const { Calendar } = useScreenTexts();

  const getStatusText = () => {
    // The flag counts for approved leave alone; with another status or type the text comes from
    // the table of statuses.
    const isBeingCancelled =
      type === CalendarEventType.leave && status === CalendarEventStatus.approved && isCancellationRequested;
    const text = isBeingCancelled ? Calendar.str_CancellationRequested : c.CALENDAR_STATUSES[status];
    // A status without a text gives an empty string, so that the header shows no empty brackets.
    return isAllDayEvent(type) || !text ? '' : `(${text})`;
  };

  return (
    <>
      {isNonAttended && <NonAttendedHatch />}
      {!isAllDayEvent(type) && (
        <View style={styles.times}>
          <TimeRangeText variant="caption" start={start} end={end} color={Color.darkGrey} />
          {isNonAttended && (
            <Text variant="caption" isBold color={Color.darkOrange}>
              {Calendar.str_NonAttended}
            </Text>
          )}
        </View>
      )}
      <AgendaItemHeader
        dotColors={getDotColors(type, isNonAttended, colors)}
        text={`${c.CALENDAR_TYPES[type] ?? ''} ${getStatusText()}`}
      />
      {details !== '' && (
        <Text variant="small" numberOfLines={detailLines}>
          {details}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({ times: { flexDirection: 'row', justifyContent: 'space-between' } });
