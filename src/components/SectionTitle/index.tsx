/*
 * Renders a heading and, for a required part, a red asterisk nested in the same text, so that both
 * wrap and centre together. The caller's `style` comes last and so wins over the default padding
 * and margins.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Color } from '@/core/theme';

interface SectionTitleProps {
  text: string;
  isRequired?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The centred title of a part of a form. */
export function SectionTitle({ text, isRequired = false, style }: SectionTitleProps) {
  return (
    <View testID="root" style={[styles.root, style]}>
      <Text accessibilityRole="header" style={styles.text}>
        {text}
        {isRequired && <Text color={Color.red}>*</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { alignItems: 'stretch', justifyContent: 'center', padding: 10, marginTop: 10, marginBottom: 20 },
  text: { textAlign: 'center' },
});
