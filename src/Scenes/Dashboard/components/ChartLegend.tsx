/*
 * Lists counts as lines of a coloured dot, a bold number and a label, in the order given.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Space } from '@/core/theme';

interface ChartLegendProps {
  data: readonly { label: string; value?: number; color: string }[];
  style?: StyleProp<ViewStyle>;
}

/**
 * The label is also the key of its line, so two entries must not share one. A missing value is
 * written as 0, and a long label is cut to one line instead of wrapping.
 */
export const ChartLegend = ({ data, style }: ChartLegendProps) => (
  <View style={[styles.rows, style]}>
    {data.map(({ label, value, color }) => (
      <View key={label} style={styles.row}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Text variant="small" numberOfLines={1} style={styles.text}>
          <Text variant="small" isBold>
            {value || 0}
          </Text>
          {` ${label}`}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  rows: { gap: Space.size0_75x },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.size1x },
  dot: { width: 12, height: 12, borderRadius: 6 },
  text: { flexShrink: 1 },
});
