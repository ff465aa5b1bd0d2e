/*
 * Draws the agenda's top band: a title with two turning buttons above a row of seven short day
 * names. It holds no state; turns are passed to the caller, which moves by a week or a month.
 */
import { StyleSheet, View } from 'react-native';

import { PeriodSwitch } from '@/components/PeriodSwitch';
import { Text } from '@/components/Text';
import { DateTimeHelper, fromDayNumber, getDateLocale } from '@/core/dates';
import { Color, TouchTarget } from '@/core/theme';

import { firstDayOf } from './days';

const NAMES_HEIGHT = 20;
/**
 * The agenda places its week row and day list by this height, so it must match what is drawn here.
 */
export const HEADER_HEIGHT = TouchTarget + NAMES_HEIGHT;

interface CalendarHeaderProps {
  month: number;
  weekStartDay: number;
  /** One page back or on. */
  onTurn: (by: 1 | -1) => void;
  isFolded: boolean;
}

/** The month by its name, and the names of the week days. */
export function CalendarHeader({ month, weekStartDay, onTurn, isFolded }: CalendarHeaderProps) {
  // The list has to begin with Sunday: a `weekStartDay` of 1 puts index 1, Monday, first, and 7
  // wraps round to index 0.
  const { dayNamesShort } = getDateLocale();
  const unit = isFolded ? 'week' : 'month';
  return (
    <View style={styles.header}>
      <PeriodSwitch
        titleID="calendar-month"
        title={DateTimeHelper.formatDay(fromDayNumber(firstDayOf(month)), 'MMMM YYYY')}
        labels={[`Previous ${unit}`, `Next ${unit}`]}
        onTurn={onTurn}
      />
      <View style={styles.names} aria-hidden importantForAccessibility="no-hide-descendants">
        {dayNamesShort.map((_, at) => (
          <Text key={at} variant="caption" color={Color.white} numberOfLines={1} style={styles.name}>
            {dayNamesShort[(at + weekStartDay) % 7]}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: HEADER_HEIGHT },
  names: { flexDirection: 'row' },
  name: { flex: 1, height: NAMES_HEIGHT, textAlign: 'center' },
});
