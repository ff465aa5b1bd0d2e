/*
 * Draws a radio mark as a ring with a dot in it, both in the theme's green when checked.
 * Unchecked, the ring is grey and the dot is transparent.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useThemeColors } from '@/components/theme';
import { Color } from '@/core/theme';

interface RadioIndicatorProps {
  isChecked?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Only the mark: the row around it takes the press and has the role "radio". */
export function RadioIndicator({ isChecked = false, style }: RadioIndicatorProps) {
  const { colors } = useThemeColors();
  return (
    <View testID="root" style={[styles.box, style]}>
      <View style={[StyleSheet.absoluteFill, styles.ring, isChecked && { borderColor: colors.GREEN }]} />
      <View style={[styles.dot, { backgroundColor: colors.GREEN, opacity: isChecked ? 1 : 0 }]} />
    </View>
  );
}

/**
 * The radii are half the sizes, which makes circles: 11 for the 22 box, 6 for the 12 dot. The ring
 * lies over the box without taking room, so the dot stays centred.
 */
const styles = StyleSheet.create({
  box: { width: 22, height: 22, alignItems: 'center', justifyContent: 'center' },
  ring: {
    borderRadius: 11,
    borderWidth: 1,
    borderColor: Color.grey,
  },
  dot: { width: 12, height: 12, borderRadius: 6 },
});
