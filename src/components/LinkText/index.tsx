import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Color } from '@/core/theme';

interface LinkTextProps {
  text: string;
  onPress?: () => void;
  style?: StyleProp<TextStyle>;
}

/** A link that can stand within a sentence. */
export function LinkText({ text, onPress, style }: LinkTextProps) {
  return (
    <Text accessibilityRole="link" onPress={onPress} style={[styles.link, style]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  link: { color: Color.blue, textDecorationLine: 'underline' },
});
