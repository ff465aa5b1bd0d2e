/*
 * Draws a spinner in the middle of the room its parent gives, announced to screen readers as a
 * progress bar named "Loading".
 */
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Color } from '@/core/theme';

interface LoaderProps {
  color?: string;
  size?: 'small' | 'large';
  style?: StyleProp<ViewStyle>;
}

/**
 * `||` also replaces an empty string, so `color=""` gives dark grey as well.
 */
export function Loader({ color, size, style }: LoaderProps) {
  return (
    <View testID="root" style={[styles.root, style]}>
      <ActivityIndicator
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel="Loading"
        color={color || Color.darkGrey}
        size={size || 'large'}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1, padding: 8, alignItems: 'center', justifyContent: 'center' },
});
