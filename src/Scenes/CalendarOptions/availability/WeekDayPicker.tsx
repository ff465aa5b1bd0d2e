/*
 * Draws a row of round checkboxes, one for each day of the week, starting with the day that the
 * locale starts with. It keeps no selection of its own: the parent passes the selected days in,
 * gets the number of the pressed day back and decides whether that adds or removes it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { makeStyles } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { getDateLocale } from '@/core/dates';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface WeekDayPickerProps {
  /** 0 Sunday to 6 Saturday. */
  selectedDays?: readonly number[];
  isUnderlined?: boolean;
  onSelect: (day: number) => void;
}

/** The days of a week in the order of the person's language. */
const getWeekDays = () => {
  const { firstDayOfWeek, dayNames, dayNamesShort } = getDateLocale();
  return dayNames.map((_, position) => {
    // With a first day of 1, position 0 gives index 1, Monday, and position 6 gives 7 % 7 = 0,
    // Sunday. The index, not the position, is what gets reported, so the numbers mean the same day
    // in each locale.
    const index = (firstDayOfWeek + position) % dayNames.length;
    return { index, day: dayNamesShort[index], name: dayNames[index] };
  });
};

export function WeekDayPicker({ selectedDays = [], isUnderlined = false, onSelect }: WeekDayPickerProps) {
  const { AppCommon } = useScreenTexts();
  const styles = useStyles();
  // Passing the function itself makes React call it on the first render only; the order then stays
  // while the picker is mounted.
  const [weekDays] = useState(getWeekDays);
  return (
    <View testID="root" style={[styles.box, isUnderlined && styles.underlined]}>
      <Text variant="small" color={Color.darkGrey}>{`${AppCommon.ttl_Days}:`}</Text>
      <View style={styles.row}>
        {weekDays.map(({ index, day, name }) => {
          const isSelected = selectedDays.includes(index);
          return (
            <Touchable
              key={index}
              accessibilityRole="checkbox"
              accessibilityLabel={name}
              accessibilityState={{ checked: isSelected }}
              onPress={() => onSelect(index)}
              style={styles.touch}
            >
              <View style={[styles.day, isSelected && styles.selected]}>
                <Text variant="caption" isBold={isSelected}>
                  {day}
                </Text>
              </View>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

const SIZE = 33;
/** Between the circle and the end of what takes its touch. */
const MARGIN = 5;

/**
 * A touch area is 33 + 2 * 5 = 43 wide around a circle of 33. The negative margin of the row takes
 * back the outer 5 on both sides, so the first and last circles line up with the content above.
 */
const useStyles = makeStyles((colors) => ({
  box: { paddingVertical: Space.size1x },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginHorizontal: -MARGIN,
  },
  underlined: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: Color.lightGrey },
  // On the narrowest phones the seven come closer.
  touch: { flexShrink: 1, minWidth: SIZE, width: SIZE + 2 * MARGIN, alignItems: 'center' },
  day: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.lightestGrey,
  },
  selected: { backgroundColor: colors.ORANGE },
}));
