import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import type { MovingComponent, Range } from './types';

export const Moving: MovingComponent = function Moving(props) {
  const {
    isOn,
    opacity,
    translateX,
    translateY,
    scale,
    duration,
    enters = false,
    onStill,
    style,
    ...rest
  } = props;
  const [progress] = useState(() => new Animated.Value(isOn && !enters ? 1 : 0));
  const drawn = useRef(isOn && !enters);
  const latest = useRef(onStill);
  useEffect(() => {
    latest.current = onStill;
  });

  useEffect(() => {
    if (drawn.current === isOn) return;
    drawn.current = isOn;
    // From where it is now: a quick change of mind must not make it jump.
    Animated.timing(progress, { toValue: isOn ? 1 : 0, duration, useNativeDriver: true }).start(
      ({ finished }) => finished && latest.current?.(isOn),
    );
  }, [isOn, duration, progress]);

  const between = ([off, on]: Range) => progress.interpolate({ inputRange: [0, 1], outputRange: [off, on] });
  return (
    <Animated.View
      {...rest}
      style={[
        style,
        opacity && { opacity: between(opacity) },
        (translateX || translateY || scale) && {
          transform: [
            ...(translateX ? [{ translateX: between(translateX) }] : []),
            ...(translateY ? [{ translateY: between(translateY) }] : []),
            ...(scale ? [{ scale: between(scale) }] : []),
          ],
        },
      ]}
    />
  );
};
