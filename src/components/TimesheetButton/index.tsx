/*
 * Draws a one-line button whose colours follow from its type and the current theme. The type picks
 * a look, a text colour with an optional box, and the box is laid over the caller's style. The
 * press passes through a guard that holds off repeats while the handler's promise is pending.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable, useOnePress } from '@/components/Touchable';
import { Color, Radius, Space, type ThemeColors } from '@/core/theme';

/**
 * One name for a value and a type: the type is the union of the keys, so each key and its value
 * must stay the same word.
 */
export const TimesheetButtonStyle = {
  primary: 'primary',
  secondary: 'secondary',
  tertiary: 'tertiary',
  withdraw: 'withdraw',
} as const;
export type TimesheetButtonStyle = keyof typeof TimesheetButtonStyle;

interface TimesheetButtonProps {
  type?: TimesheetButtonStyle;
  label: string;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

interface Look {
  color: string;
  box?: ViewStyle;
}

/**
 * Without a type there is no box, so the label stands in the accent colour on whatever ground the
 * caller's style gives.
 */
const getLook = (colors: ThemeColors, type?: TimesheetButtonStyle): Look => {
  switch (type) {
    case 'primary':
      return { color: Color.white, box: { backgroundColor: colors.DARK_ACCENT } };
    case 'secondary':
      return { color: colors.DARK_ACCENT, box: { backgroundColor: Color.semanticLightBlue } };
    case 'tertiary':
      return {
        color: Color.white,
        box: { backgroundColor: colors.DARK_ACCENT, borderWidth: 1, borderColor: Color.white },
      };
    case 'withdraw':
      return { color: Color.black, box: { backgroundColor: colors.LIGHT_ACCENT } };
    default:
      return { color: colors.DARK_ACCENT };
  }
};

/** A small button for what goes along with the hours, such as the pay. */
export function TimesheetButton({ type, label, onPress, style, testID }: TimesheetButtonProps) {
  const { colors } = useThemeColors();
  const { color, box } = getLook(colors, type);
  // A handler that returns no promise can be pressed again at once.
  const press = useOnePress(onPress);
  return (
    <Touchable testID={testID} onPress={press}>
      <View style={[styles.box, style, box]}>
        <Text isBold numberOfLines={1} color={color} style={styles.label}>
          {label}
        </Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingVertical: Space.size1_25x,
    paddingHorizontal: Space.size3x,
    borderRadius: Radius.small,
  },
  label: { textAlign: 'center' },
});
