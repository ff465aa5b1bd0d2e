import { useEffect, useRef } from 'react';
import type { ViewProps } from 'react-native';

import { GlidingView, useGlide } from './glide';
import type { Range } from './glide.types';

interface MovingProps extends ViewProps {
  isOn: boolean;
  opacity?: Range;
  translateX?: Range;
  translateY?: Range;
  scale?: Range;
  /** Milliseconds. */
  duration: number;
  /** Comes in when it is first drawn, where it would otherwise stand at once. */
  enters?: boolean;
  /** The movement has come to its end. */
  onStill?: (isOn: boolean) => void;
}

/** A view that glides between two states. */
export function Moving({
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
}: MovingProps) {
  const latest = useRef(onStill);
  useEffect(() => {
    latest.current = onStill;
  });
  const { at, glide } = useGlide({ isOn, duration, enters, onStill: latest });
  return (
    <GlidingView
      {...rest}
      style={[
        style,
        glide,
        opacity && { opacity: at(opacity) },
        (translateX || translateY || scale) && {
          transform: [
            ...(translateX ? [{ translateX: at(translateX) }] : []),
            ...(translateY ? [{ translateY: at(translateY) }] : []),
            ...(scale ? [{ scale: at(scale) }] : []),
          ],
        },
      ]}
    />
  );
}
