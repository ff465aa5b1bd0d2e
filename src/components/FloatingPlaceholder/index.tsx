import { Platform, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Moving } from '@/components/Moving';
import { Text } from '@/components/Text';
import { Color, FontSize, Radius, Space } from '@/core/theme';

/** Size of the raised label against the resting one. */
const RAISED_SCALE = 13 / FontSize.body;

/** Height of the line for the raised label; the value stands below it. */
export const LABEL_HEIGHT = 18;

/** A field's value, with the label's line above it and a glyph behind it. The whole of it takes the touch. */
export const fieldRow = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 10,
  minHeight: 48,
  paddingTop: LABEL_HEIGHT,
  paddingBottom: 5,
} satisfies ViewStyle;

/** Behind the value of a field that is switched off, so that it isn't taken for an empty one. */
export const disabledGround = {
  marginHorizontal: -Space.size0_75x,
  paddingHorizontal: Space.size0_75x,
  borderRadius: Radius.small,
  backgroundColor: Color.lightestGrey,
} satisfies ViewStyle;

interface FloatingPlaceholderProps {
  placeholder?: string;
  required?: boolean;
  /** Raised above the value; resting, it stands where the value will. */
  isStartAnimate: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The label of a form field. It lies over the top of the field and lets touches through. */
export function FloatingPlaceholder({
  placeholder = '',
  required = false,
  isStartAnimate,
  style,
}: FloatingPlaceholderProps) {
  return (
    <Moving
      pointerEvents="none"
      isOn={isStartAnimate}
      translateY={[LABEL_HEIGHT + 1, 0]}
      scale={[1, RAISED_SCALE]}
      duration={250}
      style={[styles.box, style]}
    >
      {/* The control itself carries this text for screen readers. */}
      <Text
        accessible={false}
        importantForAccessibility="no"
        aria-hidden={Platform.OS === 'web' || undefined}
        numberOfLines={1}
        color={Color.darkGrey}
        style={styles.text}
      >
        {placeholder}
      </Text>
      {required && (
        <Text accessible={false} importantForAccessibility="no" color={Color.red}>
          *
        </Text>
      )}
    </Moving>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    transformOrigin: 'left top',
  },
  text: { flexShrink: 1 },
});
