/*
 * Shows a count in a small red badge, and shows nothing when there is nothing to count.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Color } from '@/core/theme';

interface CountBadgeProps {
  /** Numeric text counts like the number. Nothing shows for 0. */
  value?: number | string | null;
  style?: StyleProp<ViewStyle>;
}

export function CountBadge({ value, style }: CountBadgeProps) {
  // Missing values become 0, and text that is no number becomes NaN; the check below hides both.
  const count = Number(value ?? 0);
  if (!count) return null;
  // 99 is still written out, while 100 turns into 99+ and gets a width of 20 in place of 14.
  const isMany = count >= 100;
  return (
    <View style={[styles.badge, isMany && styles.wide, style]}>
      <Text isBold color={Color.white} style={styles.text}>
        {isMany ? '99+' : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    width: 14,
    height: 14,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.red,
  },
  wide: { width: 20 },
  text: { fontSize: 8, lineHeight: 10 },
});
