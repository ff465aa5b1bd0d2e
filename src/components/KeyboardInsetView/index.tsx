import { Platform, StyleSheet, View, type ViewProps } from 'react-native';

import { useKeyboard } from '@/components/useKeyboard';

/** Keeps its content above the keyboard on iOS; on Android the shell does it for all pages. */
export function KeyboardInsetView({ style, ...rest }: ViewProps) {
  const { indent } = useKeyboard();
  return <View {...rest} style={[styles.root, style, Platform.OS === 'ios' && { paddingBottom: indent }]} />;
}

const styles = StyleSheet.create({ root: { flex: 1 } });
