import { StyleSheet, View } from 'react-native';

import { useThemeColors } from '@/components/theme';

/** Marks the field that takes the typing, along the lower edge of its row. */
export function FocusLine() {
  const { colors } = useThemeColors();
  return <View pointerEvents="none" style={[styles.line, { backgroundColor: colors.ACCENT }]} />;
}

const styles = StyleSheet.create({
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
});
