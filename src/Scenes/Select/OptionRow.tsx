/*
 * Draws one choice of a radio list as a pressable line, with its label and a radio mark. It keeps
 * no state: a press only calls onPress, and the mark moves when the parent passes a new isChecked.
 */
import { Pressable, StyleSheet } from 'react-native';

import { RadioIndicator } from '@/components/RadioIndicator';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

interface OptionRowProps {
  label: string;
  isChecked: boolean;
  /**
   * Left out, it counts as true. A false stops presses, fades the row and is told to screen
   * readers.
   */
  isEnabled?: boolean;
  onPress: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

export function OptionRow({
  label,
  isChecked,
  isEnabled = true,
  onPress,
  testID,
  accessibilityLabel,
}: OptionRowProps) {
  return (
    <Pressable
      testID={testID}
      accessibilityRole="radio"
      accessibilityLabel={accessibilityLabel ?? label}
      accessibilityState={{ checked: isChecked, disabled: !isEnabled }}
      disabled={!isEnabled}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, !isEnabled && styles.disabled]}
    >
      <Text style={styles.label}>{label}</Text>
      <RadioIndicator isChecked={isChecked} />
    </Pressable>
  );
}

/**
 * The label takes the width that is left, which keeps the mark at the far edge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    padding: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  pressed: { backgroundColor: Color.backgroundSelected },
  disabled: { opacity: 0.3 },
  label: { flex: 1, marginRight: Space.size2x },
});
