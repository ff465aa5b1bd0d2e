/*
 * Centres one date as a small caption, with more space above than below, so that it belongs
 * visibly to what follows.
 */
import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { DateTimeHelper } from '@/core/dates';
import { Color, Space } from '@/core/theme';

export const DaySeparator = ({ date }: { date: string }) => (
  <Text variant="caption" color={Color.darkGrey} style={styles.day}>
    {DateTimeHelper.formatDay(date, 'D MMMM')}
  </Text>
);

const styles = StyleSheet.create({
  day: { textAlign: 'center', marginTop: Space.size2x, marginBottom: Space.size0_5x },
});
