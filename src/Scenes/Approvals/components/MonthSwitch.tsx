import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { now, parse, type Dayjs } from '@/core/dates';
import { Color, Space, TouchTarget } from '@/core/theme';

interface MonthSwitchProps {
  /** A day of the month that shows; today's month without a valid one. */
  currentDate: string;
  /** The month doesn't count now. */
  isDisabled?: boolean;
  onChange: (date: Dayjs) => void;
}

/** A month between the one before and the one after it. */
export function MonthSwitch({ currentDate, isDisabled = false, onChange }: MonthSwitchProps) {
  const parsed = parse(currentDate);
  const date = parsed.isValid() ? parsed : now();

  const arrow = (months: 1 | -1) => {
    const target = date.add(months, 'month');
    const side = months < 0 ? 'left' : 'right';
    return isDisabled ? (
      <View style={styles.arrow} />
    ) : (
      <Touchable
        testID={`month-arrow-${side}-button`}
        accessibilityLabel={target.format('MMMM YYYY')}
        onPress={() => onChange(target)}
        style={styles.arrow}
      >
        <Icon
          name={months < 0 ? Icon.ion.iosArrowBack : Icon.ion.iosArrowForward}
          size={22}
          color={Color.white}
        />
      </Touchable>
    );
  };

  return (
    <View style={styles.row}>
      {arrow(-1)}
      <Text testID="month-text" variant="title" color={Color.white} style={isDisabled && styles.disabled}>
        {date.format('MMM YYYY')}
      </Text>
      {arrow(1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Space.size1x,
  },
  arrow: { width: TouchTarget, height: TouchTarget, alignItems: 'center' },
  disabled: { opacity: 0.5 },
});
