/*
 * Draws a short text in a rounded, coloured capsule. Colours come from the props first and from
 * the theme or fixed defaults after that, and the caller's `style` is applied last, so it can
 * override them.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Color, Space } from '@/core/theme';

interface StatusPillProps {
  text?: string;
  backgroundColor?: string;
  textColor?: string;
  /** The ground's colour when left out. */
  borderColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

export function StatusPill({
  text = '',
  backgroundColor,
  textColor = Color.white,
  borderColor,
  style,
  testID = 'root',
  accessibilityLabel,
}: StatusPillProps) {
  const { colors } = useThemeColors();
  // The border falls back to this too: given only red, both are red; given nothing, both are the
  // theme's green. The border is thus drawn at its full width even when it can't be seen, and
  // pills with and without a visible one are equally large.
  const ground = backgroundColor ?? colors.GREEN;
  return (
    <View
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      style={[styles.pill, { backgroundColor: ground, borderColor: borderColor ?? ground }, style]}
    >
      <Text variant="caption" isBold color={textColor}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    paddingVertical: 3,
    paddingHorizontal: Space.size1_5x,
    borderRadius: 15,
    borderWidth: 1,
  },
});
