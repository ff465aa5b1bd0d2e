/*
 * Draws a count in a red ring with a fixed caption under it; the number is written in full, so 150
 * stays 150.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Color, FontSize } from '@/core/theme';

interface UnprocessedCountCircleProps {
  value: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * The caller's style comes last and wins over the circle's own.
 */
export const UnprocessedCountCircle = ({ value, style }: UnprocessedCountCircleProps) => (
  <View style={[styles.circle, style]}>
    <Text isBold color={Color.red} style={styles.value}>
      {value}
    </Text>
    <Text color={Color.red} style={styles.label}>
      Unprocessed
    </Text>
  </View>
);

/**
 * The corner radius is half of the side, so both sides and the radius have to change together.
 */
const styles = StyleSheet.create({
  circle: {
    width: 100,
    height: 100,
    borderRadius: 50,
    borderWidth: 2,
    borderColor: Color.red,
    alignItems: 'center',
    justifyContent: 'center',
  },
  value: { fontSize: 30 },
  label: { fontSize: FontSize.caption },
});
