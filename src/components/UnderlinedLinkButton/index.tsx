/*
 * Draws an underlined label that acts as a button, or a spinner in its place while loading. The
 * label is also given as the accessibility label, so the button keeps its name when the text is
 * gone.
 */
import { ActivityIndicator, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable, useOnePress } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

interface UnderlinedLinkButtonProps {
  label: string;
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress: () => unknown;
  /** A spinner takes the label's place. */
  isLoading?: boolean;
  /**
   * Turns the label grey, even over a colour from labelStyle, and stops presses.
   */
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
}

export function UnderlinedLinkButton({
  label,
  onPress,
  isLoading = false,
  isDisabled = false,
  style,
  labelStyle,
  testID = 'root',
}: UnderlinedLinkButtonProps) {
  // The handler's promise holds off a second press; isLoading sets the spinner and the busy state.
  const press = useOnePress(onPress);
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={label}
      accessibilityState={{ busy: isLoading, disabled: isDisabled }}
      disabled={isDisabled}
      onPress={press}
      style={[styles.root, style]}
    >
      {isLoading ? (
        <ActivityIndicator color={Color.black} />
      ) : (
        <Text style={[styles.label, labelStyle, isDisabled && styles.disabled]}>{label}</Text>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  root: { alignItems: 'center' },
  label: { padding: Space.size1_25x, textDecorationLine: 'underline', textAlign: 'center' },
  disabled: { color: Color.grey },
});
