import { useEffect, useRef, useState } from 'react';
import { Animated, type ViewStyle } from 'react-native';

import type { Glide, Range } from './glide.types';

export const GlidingView = Animated.View;

/** `at` gives a value on its way through its range. */
export function useGlide({ isOn, duration, enters, onStill }: Glide) {
  const [progress] = useState(() => new Animated.Value(isOn && !enters ? 1 : 0));
  const drawn = useRef(isOn && !enters);

  useEffect(() => {
    if (drawn.current === isOn) return;
    drawn.current = isOn;
    // From where it is now: a quick change of mind must not make it jump.
    Animated.timing(progress, { toValue: isOn ? 1 : 0, duration, useNativeDriver: true }).start(
      ({ finished }) => finished && onStill.current?.(isOn),
    );
  }, [isOn, duration, progress, onStill]);

  const at = ([off, on]: Range) => progress.interpolate({ inputRange: [0, 1], outputRange: [off, on] });
  return { at, glide: undefined as ViewStyle | undefined };
}
