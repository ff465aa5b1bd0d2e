/*
 * Draws a month as rows of seven days that can be pressed. A month number becomes the first days
 * of its weeks, each row counts on from its own, and every cell gets its date, marks and spoken
 * label as plain props. A press goes back up as a day number; nothing here keeps state, so a
 * selection shows only once the parent passes it down. The components are memoized, which saves
 * work only while the parent hands over the same `markedDates` and `onDayPress`.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { makeStyles } from '@/components/theme';
import { CalendarEventType } from '@/core/codes';
import { c } from '@/core/constants';
import { fromDayNumber, getDateLocale } from '@/core/dates';
import { Color, FontFamily, FontSize, TouchTarget } from '@/core/theme';

import type { DayMark, MarkedDates } from '../markedDates';
import { firstDayOf, firstDayOfWeek, toWeekday, weeksOf } from './days';

/**
 * Fixed, so the height of a month follows from its number of weeks alone: four to six.
 */
export const WEEK_HEIGHT = TouchTarget;

interface GridProps {
  /** Days of other months step back. */
  month: number;
  /**
   * Null where there is none to show; a week that doesn't hold the selected day gets null too.
   */
  selectedDay: number | null;
  today: number;
  /**
   * Looked up by the text that `fromDayNumber` gives; a day without marks has no entry.
   */
  markedDates: MarkedDates;
  onDayPress: (day: number) => void;
}

type WeekProps = GridProps & { first: number };

/**
 * With weeks from Monday, March 2024 gives five rows, from 26 February to 25 March: 1 April is a
 * Monday, but lies past the month's end. `weekStartDay` is taken out of the props here, as a week
 * needs only its `first`.
 */
export const Month = memo(function Month({
  weekStartDay,
  selectedDay,
  ...grid
}: GridProps & { weekStartDay: number }) {
  return weeksOf(grid.month, weekStartDay).map((first) => (
    <Week
      key={first}
      first={first}
      // Only the week that has it is drawn anew when it changes.
      selectedDay={
        selectedDay !== null && firstDayOfWeek(selectedDay, weekStartDay) === first ? selectedDay : null
      }
      {...grid}
    />
  ));
});

export const Week = memo(function Week({
  first,
  month,
  selectedDay,
  today,
  markedDates,
  onDayPress,
}: WeekProps) {
  const { dayNames, monthNames } = getDateLocale();
  const types = c.CALENDAR_TYPES;
  // `end` is the first day that no longer belongs to the month. Adding 1 also works in December,
  // as months count on: 24299 is December 2024 and 24300 January 2025.
  const [start, end] = [firstDayOf(month), firstDayOf(month + 1)];
  return (
    <View style={styles.week}>
      {Array.from({ length: 7 }, (_, at) => {
        const day = first + at;
        const text = fromDayNumber(day);
        // From "2024-03-05" this takes "05", and `Number` drops the zero: 5.
        const date = Number(text.slice(8));
        const mark = markedDates[text];
        // Parts that don't apply are false or undefined here and are filtered out before joining,
        // so no stray commas are read out. The type is compared with undefined, so that a 0 would
        // count as well.
        const label = [
          `${dayNames[toWeekday(day)]} ${date} ${monthNames[Number(text.slice(5, 7)) - 1]}`,
          mark?.isHoliday && types[CalendarEventType.publicHoliday],
          mark?.type !== undefined && types[mark.type],
        ];
        // The mark is spread into single props, so an equal mark in a new object doesn't draw the
        // day again. The label comes after it and can't be replaced by it.
        return (
          <Day
            key={day}
            day={day}
            date={date}
            isSelected={day === selectedDay}
            isToday={day === today}
            isOutside={day < start || day >= end}
            onPress={onDayPress}
            {...mark}
            label={label.filter(Boolean).join(', ')}
          />
        );
      })}
    </View>
  );
});

interface DayProps extends Partial<DayMark> {
  day: number;
  /** The number that is written. */
  date: number;
  isSelected: boolean;
  isToday: boolean;
  isOutside: boolean;
  /** In words, with what its marks stand for. */
  label: string;
  onPress: (day: number) => void;
}

/**
 * `mark` gathers whatever the named props leave, and is empty for an unmarked day. In the style
 * lists below the later entry wins: a selected holiday gets the white disc, and today keeps its
 * border when selected but takes the selected colour for its number.
 */
const Day = memo(function Day({
  day,
  date,
  isSelected,
  isToday,
  isOutside,
  label,
  onPress,
  ...mark
}: DayProps) {
  const themed = useStyles();
  // The selected disc is white, so the dot has a second pair of colours for it. Without a dot
  // colour no dot is drawn, whatever its border.
  const dotColor = isSelected ? mark.dotColorSelected : mark.dotColor;
  const dotBorder = isSelected ? mark.dotBorderColorSelected : mark.dotBorderColor;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ selected: isSelected }}
      // Browsers take only this one of a button.
      {...{ 'aria-pressed': isSelected }}
      aria-current={isToday ? 'date' : undefined}
      onPress={() => onPress(day)}
      style={styles.cell}
    >
      <View
        style={[
          styles.disc,
          (isToday || mark.isHoliday) && styles.marked,
          isToday && themed.today,
          isSelected && styles.selected,
          isOutside && !isSelected && styles.outside,
        ]}
      >
        <Text
          style={[
            styles.number,
            mark.isHoliday && [styles.bold, { color: mark.dateColor }],
            isToday && themed.todayNumber,
            isSelected && themed.selectedNumber,
          ]}
        >
          {date}
        </Text>
        {dotColor !== undefined && (
          <View
            style={[
              styles.dot,
              { backgroundColor: dotColor },
              dotBorder !== undefined && { borderWidth: 1, borderColor: dotBorder },
            ]}
          />
        )}
      </View>
    </Pressable>
  );
});

const DISC = 40;

const styles = StyleSheet.create({
  week: { flexDirection: 'row', height: WEEK_HEIGHT },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, alignItems: 'center', paddingTop: 5 },
  // Not every theme's green and yellow can be read on its band.
  marked: { backgroundColor: Color.semiTransparentBlack },
  selected: { backgroundColor: Color.white },
  outside: { opacity: 0.45 },
  number: { color: Color.white, fontSize: FontSize.title, lineHeight: 22 },
  bold: { fontFamily: FontFamily.bold },
  dot: { width: 6, height: 6, borderRadius: 3, marginTop: 1 },
});

/**
 * The border takes 2 points inside the disc, so the padding falls from 5 to 3 and today's number
 * stays level with the others.
 */
const useStyles = makeStyles((colors) => ({
  today: { borderWidth: 2, borderColor: colors.GREEN, paddingTop: 3 },
  todayNumber: { color: colors.GREEN, fontFamily: FontFamily.bold },
  selectedNumber: { color: colors.DARK_ACCENT },
}));
