/*
 * Provides the round touch area and an optional coloured disc, and centres whatever content the
 * caller puts inside. Starting work and the ring of a running shift both use it, so they have the
 * same size and place.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Touchable } from '@/components/Touchable';
import { Radius } from '@/core/theme';

import { ClockerDimensions } from './ClockerDimensions';

interface RoundActionButtonProps {
  testID: string;
  label: string;
  isDisabled?: boolean;
  /** Of the disc; none shows only the content. */
  color?: string;
  onPress: () => void;
  children?: ReactNode;
}

/** The big round button in the middle of the page. */
export function RoundActionButton({
  testID,
  label,
  isDisabled = false,
  color,
  onPress,
  children,
}: RoundActionButtonProps) {
  // Line breaks in the label are there for the eye; a screen reader gets spaces instead. `onPress`
  // is wrapped so that the callback receives no touch event.
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={label.replace(/\n/g, ' ')}
      accessibilityState={{ disabled: isDisabled }}
      disabled={isDisabled}
      onPress={() => onPress()}
      pressedOpacity={0.7}
      style={styles.button}
    >
      <View style={[styles.disc, { backgroundColor: color }]}>{children}</View>
    </Touchable>
  );
}

/**
 * Worked out once when the module loads. A window of 400 by 800 gives 320, the smaller of 0.8 ×
 * 400 and 800 − 400; a height of 500 would leave 100 and is raised to 180.
 */
const size = ClockerDimensions.clockerSize;

const styles = StyleSheet.create({
  button: { width: size, height: size, alignSelf: 'center', borderRadius: Radius.round },
  disc: {
    width: size,
    height: size,
    borderRadius: Radius.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
