/*
 * Draws the days of a pay period as bars in a row that scrolls sideways, with an icon fixed in the
 * corner. Heights are relative to the longest day passed in, so equal minutes can look different
 * in two periods. Today's bar stands out by its colour.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';
import { OverflowScrollView } from '@/components/OverflowScrollView';
import { useThemeColors } from '@/components/theme';
import { now, toDay } from '@/core/dates';
import type { PayPeriodDay } from '@/core/state/timesheets';
import { Color, Space } from '@/core/theme';

export const BARS_HEIGHT = 50;
/** Of a day without hours. */
const STUB_HEIGHT = 2;

interface PayPeriodBarsProps {
  items: readonly PayPeriodDay[];
  style?: StyleProp<ViewStyle>;
}

/** A bar a day, in proportion to the busiest one. */
export function PayPeriodBars({ items, style }: PayPeriodBarsProps) {
  const { colors } = useThemeColors();
  // The extra 0 gives an empty list a maximum of 0 instead of -Infinity.
  const most = Math.max(...items.map(({ NetMins }) => NetMins), 0);
  const today = toDay(now());

  // With 120 minutes as the most, 30 give 30 * 50 / 120 = 12.5. Days without minutes take the
  // stub, so nothing is ever divided by 0.
  const getBarHeight = ({ NetMins }: PayPeriodDay) =>
    NetMins > 0 ? (NetMins * BARS_HEIGHT) / most : STUB_HEIGHT;
  // Both sides are reduced to days, so the time within `Date` doesn't matter.
  const getBarColor = ({ Date }: PayPeriodDay) => (toDay(Date) === today ? colors.ACCENT : Color.white);

  return (
    <View style={[styles.area, style]}>
      <OverflowScrollView
        horizontal
        indicatorStyle="white"
        style={styles.scroll}
        contentContainerStyle={styles.bars}
      >
        {items.map((item) => (
          <View
            key={item.Date}
            testID="bar"
            style={[styles.bar, { height: getBarHeight(item), backgroundColor: getBarColor(item) }]}
          />
        ))}
      </OverflowScrollView>
      <Icon name={Icon.kw.coinsStack} size={22} color={Color.white} style={styles.icon} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: BARS_HEIGHT },
  scroll: { marginRight: Space.size4_5x },
  bars: { height: BARS_HEIGHT, alignItems: 'flex-end' },
  bar: { width: Space.size1x, borderTopLeftRadius: 2, borderTopRightRadius: 2, marginRight: Space.size1_25x },
  icon: { position: 'absolute', right: 0, bottom: 0 },
});
