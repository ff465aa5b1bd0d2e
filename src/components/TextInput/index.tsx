import {
  Platform,
  StyleSheet,
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
} from 'react-native';
import type { Ref } from 'react';

import { Color, FontFamily, FontSize } from '@/core/theme';

export interface TextInputProps extends NativeTextInputProps {
  ref?: Ref<NativeTextInput>;
}

/** Typing in the app's font, without a frame: the control around it shows the focus. With several lines it grows. */
export const TextInput = ({ style, ...rest }: TextInputProps) => (
  <NativeTextInput
    allowFontScaling={false}
    underlineColorAndroid="transparent"
    {...rest}
    style={[styles.input, rest.multiline && styles.multiline, style]}
  />
);

const styles = StyleSheet.create({
  input: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.body,
    color: Color.black,
    ...Platform.select({ web: { outlineStyle: 'none' } as object }),
  },
  multiline: {
    textAlignVertical: 'top',
    // Phones let it grow by themselves.
    ...Platform.select({ web: { fieldSizing: 'content' } as object }),
  },
});
