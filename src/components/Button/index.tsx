/*
 * Draws the app's filled or outlined button and puts a guard between the touch and its handler. A
 * press passes through useOnePress, is recorded as a breadcrumb and then reaches onPress, whose
 * answer goes back to the guard. The colours are settled in layers: the look from the props or the
 * theme, then the disabled colours over it, then the size.
 */
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  View,
  type DimensionValue,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable, useOnePress } from '@/components/Touchable';
import { CrashReporter } from '@/core/crashReporter';
import { Color, FontSize, Radius, Space, TouchTarget } from '@/core/theme';

/**
 * Also taken off the padding and least height of an outlined button's body: 8 of padding and 2 of
 * border make the 10 of a filled one.
 */
const BORDER = 2;

export interface ButtonProps {
  text?: string;
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress?: () => unknown;
  onPressIn?: () => void;
  /**
   * Takes the touch away and greys the button. isLoading takes the touch away as well but leaves
   * the box its colours and puts a spinner in place of icons and text.
   */
  isDisabled?: boolean;
  isLoading?: boolean;
  /** The outlined look of a secondary action. */
  isBordered?: boolean;
  /**
   * Counts for a filled button, as borderColor does for an outlined one; null or nothing gives the
   * theme's orange.
   */
  backgroundColor?: string | null;
  borderColor?: string | null;
  fontColor?: string;
  fontSize?: number;
  /**
   * Height and width size the coloured box and not the touchable around it; the box still stops at
   * its maximum width of 340.
   */
  height?: DimensionValue;
  width?: DimensionValue;
  withoutBorderRadius?: boolean;
  /**
   * Called as a plain function, and not at all while loading, so it must not use hooks: their
   * order would change between renders.
   */
  leftIcon?: (() => ReactNode) | null;
  rightIcon?: (() => ReactNode) | null;
  /**
   * Goes to the outer touchable, so it suits margins and flex; the box inside doesn't get it.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

export function Button({
  text = '',
  onPress,
  onPressIn,
  isDisabled = false,
  isLoading = false,
  isBordered = false,
  backgroundColor,
  borderColor,
  fontColor = Color.black,
  fontSize = FontSize.body,
  height = 'auto',
  width = '100%',
  withoutBorderRadius = false,
  leftIcon,
  rightIcon,
  style,
  testID = 'root',
  accessibilityLabel,
}: ButtonProps) {
  const { colors } = useThemeColors();
  // The breadcrumb comes first so that it exists even if the handler throws. The handler's answer
  // must be returned, or the guard would have no promise to wait for.
  const press = useOnePress(() => {
    CrashReporter.trace(`Pressed "${text}"`);
    return onPress?.();
  });
  // Stands before the disabled styles in the list below, because later styles win: a disabled
  // button turns grey even with a colour of its own.
  const look: ViewStyle = isBordered
    ? { borderWidth: BORDER, borderColor: borderColor ?? colors.ORANGE }
    : { backgroundColor: backgroundColor ?? colors.ORANGE };

  // The label falls back to the text, so a loading button keeps its name although the text isn't
  // drawn. An empty text gives undefined and not an empty label.
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={accessibilityLabel ?? (text || undefined)}
      accessibilityState={{ disabled: isDisabled || isLoading, busy: isLoading }}
      disabled={isDisabled || isLoading}
      onPress={press}
      onPressIn={onPressIn}
      style={style}
    >
      <View style={styles.row}>
        <View
          style={[
            styles.box,
            withoutBorderRadius && styles.square,
            look,
            isDisabled && (isBordered ? styles.disabledBordered : styles.disabled),
            { height, width },
          ]}
        >
          <View style={[styles.body, isBordered && styles.borderedBody]}>
            {isLoading ? (
              <ActivityIndicator color={Color.black} />
            ) : (
              <>
                {leftIcon?.()}
                <Text
                  isBold
                  color={isDisabled ? Color.darkGrey : fontColor}
                  style={[styles.label, { fontSize }]}
                >
                  {text}
                </Text>
                {rightIcon?.()}
              </>
            )}
          </View>
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  box: {
    maxWidth: 340,
    borderRadius: Radius.small,
    alignItems: 'center',
    justifyContent: 'center',
  },
  square: { borderRadius: 0 },
  disabled: { backgroundColor: Color.lightGrey },
  disabledBordered: { borderColor: Color.lightGrey, backgroundColor: Color.white },
  // The least height holds the spinner too, so that nothing moves when loading starts.
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.size1x,
    padding: 10,
    minHeight: TouchTarget,
  },
  // With its border it is as high as a filled button beside it.
  borderedBody: { padding: 10 - BORDER, minHeight: TouchTarget - 2 * BORDER },
  label: { flexShrink: 1, textAlign: 'center' },
});
