import { StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { fromDayNumber, getDateLocale, parse } from '@/core/dates';
import { Color, TouchTarget } from '@/core/theme';

import { firstDayOf } from './days';

const NAMES_HEIGHT = 20;
export const HEADER_HEIGHT = TouchTarget + NAMES_HEIGHT;

/** How a month and its year are written, where it differs from "MMMM YYYY". */
const titleFormats: Record<string, string> = {
  es: 'MMMM [de] YYYY',
  vi: 'MMMM [năm] YYYY',
  'zh-cn': 'YYYY年 MMM',
  ja: 'YYYY年 MMM',
  ko: 'YYYY년 MMM',
};

interface CalendarHeaderProps {
  month: number;
  weekStartDay: number;
  /** One page back or on. */
  onTurn: (by: 1 | -1) => void;
  isFolded: boolean;
}

/** The month by its name, and the names of the week days. */
export function CalendarHeader({ month, weekStartDay, onTurn, isFolded }: CalendarHeaderProps) {
  const { name, dayNamesShort } = getDateLocale();
  const unit = isFolded ? 'week' : 'month';
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Arrow label={`Previous ${unit}`} icon={Icon.ion.iosArrowBack} onPress={() => onTurn(-1)} />
        <Text testID="calendar-month" accessibilityRole="header" color={Color.white} style={styles.title}>
          {parse(fromDayNumber(firstDayOf(month))).format(titleFormats[name] ?? 'MMMM YYYY')}
        </Text>
        <Arrow label={`Next ${unit}`} icon={Icon.ion.iosArrowForward} onPress={() => onTurn(1)} />
      </View>
      <View style={styles.row} aria-hidden importantForAccessibility="no-hide-descendants">
        {dayNamesShort.map((_, at) => (
          <Text key={at} variant="caption" color={Color.white} numberOfLines={1} style={styles.name}>
            {dayNamesShort[(at + weekStartDay) % 7]}
          </Text>
        ))}
      </View>
    </View>
  );
}

const Arrow = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.arrow}>
    <Icon name={icon} size={18} color={Color.white} />
  </Touchable>
);

const styles = StyleSheet.create({
  header: { height: HEADER_HEIGHT },
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, textAlign: 'center' },
  arrow: { alignItems: 'center' },
  name: { flex: 1, height: NAMES_HEIGHT, textAlign: 'center' },
});
