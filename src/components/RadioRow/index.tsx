/*
 * Makes a whole row pressable as a radio button, with its label on the left and the mark on the
 * right. It holds no choice itself: `isChecked` comes from the owner, who changes it in answer to
 * `onPress`.
 */
import { StyleSheet } from 'react-native';

import { RadioIndicator } from '@/components/RadioIndicator';
import { Text } from '@/components/Text';
import { Touchable, useOnePress } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

interface RadioRowProps {
  label: string;
  isChecked: boolean;
  /**
   * When false, the row fades and takes no press, but a checked mark stays visible.
   */
  isEnabled?: boolean;
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress: () => unknown;
  testID?: string;
  /**
   * Read out in place of `label`, for when the drawn text isn't enough alone.
   */
  accessibilityLabel?: string;
}

/** One of several choices, over the whole width of a page. */
export function RadioRow({
  label,
  isChecked,
  isEnabled = true,
  onPress,
  testID,
  accessibilityLabel,
}: RadioRowProps) {
  // Presses go through this wrapper, not straight to `onPress`, which is what holds back repeated
  // ones.
  const press = useOnePress(onPress);
  return (
    <Touchable
      testID={testID}
      accessibilityRole="radio"
      accessibilityLabel={accessibilityLabel ?? label}
      accessibilityState={{ checked: isChecked, disabled: !isEnabled }}
      disabled={!isEnabled}
      onPress={press}
      style={[styles.row, !isEnabled && styles.disabled]}
    >
      <Text testID="label" style={styles.label}>
        {label}
      </Text>
      <RadioIndicator isChecked={isChecked} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Space.size7_5x,
    paddingVertical: Space.size1_5x,
    paddingHorizontal: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  disabled: { opacity: 0.3 },
  label: { flex: 1, marginRight: Space.size2x },
});
