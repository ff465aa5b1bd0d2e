/*
 * Puts a label over a text box of several lines and marks the box while it has the focus. The text
 * belongs to the owner: it comes in as value and each edit goes out through onChange. The focus is
 * the one thing kept here, and its events are passed on after it is noted.
 */
import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { TextInput, type TextInputProps } from '@/components/TextInput';
import { useThemeColors } from '@/components/theme';
import { Color, Radius, Space } from '@/core/theme';

interface CommentInputProps {
  /**
   * Names the input for screen readers as well as standing above it.
   */
  label?: string;
  value?: string;
  returnKeyType?: TextInputProps['returnKeyType'];
  maxLength?: number;
  onChange?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  isLabelBold?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied before the focus style, so a border width, border colour or padding given here gives
   * way while the box has the focus.
   */
  inputStyle?: TextInputProps['style'];
}

// The browser keeps the return key from breaking the line only when somebody listens to it.
const endEditing = () => {};

/** A free comment of several lines; the return key ends it. */
export function CommentInput({
  label = '',
  value = '',
  returnKeyType,
  maxLength,
  onChange,
  onFocus,
  onBlur,
  isLabelBold = false,
  style,
  inputStyle,
}: CommentInputProps) {
  const { colors } = useThemeColors();
  // Serves the look alone; it follows the input's events and can't move the focus.
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View testID="root" style={style}>
      <Text isBold={isLabelBold}>{label}</Text>
      <TextInput
        accessibilityLabel={label}
        multiline
        blurOnSubmit
        value={value}
        returnKeyType={returnKeyType}
        maxLength={maxLength}
        onChangeText={onChange}
        onSubmitEditing={endEditing}
        onFocus={() => {
          setIsFocused(true);
          onFocus?.();
        }}
        onBlur={() => {
          setIsFocused(false);
          onBlur?.();
        }}
        style={[styles.input, inputStyle, isFocused && [styles.focused, { borderColor: colors.ACCENT }]]}
      />
    </View>
  );
}

/**
 * Border and padding add up to the same in both states: 1 and the full padding at rest, 2 and one
 * less with the focus.
 */
const styles = StyleSheet.create({
  input: {
    height: 100,
    marginTop: Space.size1x,
    padding: Space.size1x,
    borderWidth: 1,
    borderColor: Color.lightGrey,
    borderRadius: Radius.small,
  },
  // The text stays where it is while the border grows.
  focused: { borderWidth: 2, padding: Space.size1x - 1 },
});
