/*
 * Wraps the comment field of the survey and adds a Done button while the field has the focus. The
 * text belongs to the owner; only the focus is kept here, and it is also reported upwards, because
 * RatingView moves its content by it.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { CommentInput } from '@/components/CommentInput';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { layout } from '../layout';

interface NpsCommentBoxProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  /**
   * Comes with onBlur as a pair: the owner shifts its layout on the first and undoes that on the
   * second.
   */
  onFocus: () => void;
  onBlur: () => void;
}

/** A comment with a way to put the keyboard away, for phones whose keyboard has none. */
export function NpsCommentBox({ label, value, onChange, onFocus, onBlur }: NpsCommentBoxProps) {
  const { colors } = useThemeColors();
  const { AppCommon } = useScreenTexts();
  // Follows the events of the input and isn't set by the Done button. That one only dismisses the
  // keyboard; the input then loses its focus, and its onBlur hides the button.
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View>
      <CommentInput
        label={label}
        isLabelBold
        value={value}
        returnKeyType="done"
        onChange={onChange}
        onFocus={() => {
          // Both are needed: the state shows the button here, the callback moves the page around
          // it.
          setIsFocused(true);
          onFocus();
        }}
        onBlur={() => {
          setIsFocused(false);
          onBlur();
        }}
        inputStyle={[styles.input, { borderColor: colors.DARK_ACCENT }]}
      />
      {isFocused && (
        <Touchable
          testID="comment-done-button"
          onPress={() => Keyboard.dismiss()}
          pressedOpacity={1}
          pressedColor={Color.lightestGrey}
          style={[styles.done, { borderColor: colors.DARK_ACCENT }]}
        >
          <Text isBold color={colors.DARK_ACCENT}>
            {AppCommon.btn_Done}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

/**
 * The input has a fixed height, so a long comment doesn't stretch the box. The Done button is
 * positioned absolutely and therefore doesn't shift the input when it comes and goes.
 */
const styles = StyleSheet.create({
  input: { height: layout.commentHeight, borderRadius: Radius.medium },
  // A tab in the lower right corner of the box, inside of its border.
  done: {
    position: 'absolute',
    right: 2,
    bottom: 2,
    paddingHorizontal: Space.size2x,
    borderTopWidth: 1,
    borderLeftWidth: 1,
    borderTopLeftRadius: Radius.medium,
    borderBottomRightRadius: Radius.medium,
    backgroundColor: Color.white,
  },
});
