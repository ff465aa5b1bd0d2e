import { useState } from 'react';
import {
  Platform,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { testProps } from '@/core/sharedFunctions';
import { Color, FontFamily, FontSize, Radius, Space } from '@/core/theme';

interface CommentInputProps {
  label?: string;
  value?: string;
  returnKeyType?: TextInputProps['returnKeyType'];
  maxLength?: number;
  onChange?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  isLabelBold?: boolean;
  style?: StyleProp<ViewStyle>;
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
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View {...testProps('root')} style={style}>
      <Text isBold={isLabelBold}>{label}</Text>
      <TextInput
        accessibilityLabel={label}
        allowFontScaling={false}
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

const styles = StyleSheet.create({
  input: {
    height: 100,
    marginTop: Space.size1x,
    padding: Space.size1x,
    borderWidth: 1,
    borderColor: Color.lightGrey,
    borderRadius: Radius.small,
    color: Color.black,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.body,
    textAlignVertical: 'top',
    // The border shows the focus, as the line of the other fields does.
    ...Platform.select({ web: { outlineStyle: 'none' } as object }),
  },
  // The text stays where it is while the border grows.
  focused: { borderWidth: 2, padding: Space.size1x - 1 },
});
