/*
 * Draws a text input between a magnifier and a clear button, with a border that darkens on focus.
 * The text belongs to the caller, who passes `value` and takes changes through the usual input
 * props; only the focus is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { TextInput, type TextInputProps } from '@/components/TextInput';
import { Touchable } from '@/components/Touchable';
import { testProps } from '@/core/sharedFunctions';
import { Color, Radius, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface SearchInputProps extends TextInputProps {
  /**
   * Must empty the caller's `value`: the clear button only calls this, and it disappears once the
   * value is empty.
   */
  onClear: () => void;
  clearTestID?: string;
}

/** The search field that stands in place of a title. */
export function SearchInput({ onClear, clearTestID = 'clear-button', ...input }: SearchInputProps) {
  const { Common } = useScreenTexts();
  const [hasFocus, setFocus] = useState(false);
  // Props before the spread are defaults that a caller can override, such as `accessibilityLabel`;
  // the handlers and `style` after it always apply.
  return (
    <View style={[styles.row, hasFocus && styles.focused]}>
      <View style={styles.glyph}>
        <Icon name={Icon.ion.iosSearch} size={20} color={Color.grey} />
      </View>
      <TextInput
        autoCorrect={false}
        returnKeyType="search"
        placeholderTextColor={Color.grey}
        accessibilityLabel={input.placeholder}
        {...input}
        onFocus={(event) => {
          // Set here and then passed on: `EmployeeSearchField` starts its regular check from its
          // own `onFocus`, which would otherwise be lost.
          setFocus(true);
          input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocus(false);
          input.onBlur?.(event);
        }}
        style={styles.input}
      />
      {input.value ? (
        <Touchable
          {...testProps(clearTestID)}
          accessibilityLabel={Common.btn_Clear}
          onPress={onClear}
          style={styles.clear}
        >
          <Icon name={Icon.ion.mdCloseCircle} size={20} color={Color.grey} />
        </Touchable>
      ) : null}
    </View>
  );
}

/**
 * `minWidth: 0` lets the input shrink in a narrow row, so that the clear button keeps its place.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: TouchTarget,
    borderWidth: 1,
    borderColor: Color.lightGrey,
    borderRadius: Radius.small,
    backgroundColor: Color.white,
  },
  focused: { borderColor: Color.black },
  glyph: { width: 36, alignItems: 'center' },
  input: { flex: 1, minWidth: 0, height: '100%', padding: 0 },
  clear: { alignItems: 'center' },
});
