import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '@/components/Text';
import { useOnePress } from '@/components/Touchable';
import { Color } from '@/core/theme';

interface LinkTextProps {
  text: string;
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress?: () => unknown;
  style?: StyleProp<TextStyle>;
}

/** A link that can stand within a sentence. */
export function LinkText({ text, onPress, style }: LinkTextProps) {
  const press = useOnePress(onPress);
  return (
    <Text accessibilityRole="link" onPress={onPress && press} style={[styles.link, style]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  link: { color: Color.blue, textDecorationLine: 'underline' },
});
