import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable, useOnePress } from '@/components/Touchable';
import { Space } from '@/core/theme';

interface UnderlinedLinkButtonProps {
  label: string;
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
}

export function UnderlinedLinkButton({
  label,
  onPress,
  style,
  labelStyle,
  testID = 'root',
}: UnderlinedLinkButtonProps) {
  const press = useOnePress(onPress);
  return (
    <Touchable testID={testID} onPress={press} style={[styles.root, style]}>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  root: { alignItems: 'center' },
  label: { padding: Space.size1_25x, textDecorationLine: 'underline', textAlign: 'center' },
});
