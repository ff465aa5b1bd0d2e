/*
 * Covers its parent with a dark, half-clear layer and a loader. It has no switch of its own: the
 * owner mounts it for as long as the wait lasts.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Loader } from '@/components/Loader';
import { Color } from '@/core/theme';

interface WaitingOverlayProps {
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Lies over its parent and takes every touch while an operation runs. */
export function WaitingOverlay({ style, testID = 'root' }: WaitingOverlayProps) {
  return (
    <View testID={testID} accessibilityViewIsModal style={[styles.overlay, style]}>
      <Loader />
    </View>
  );
}

/**
 * The caller's style comes after this one and can override it.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: Color.highTransparentBlack },
});
