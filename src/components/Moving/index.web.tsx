/*
 * Turns a change of `isOn` into a CSS transition. The new state reaches `isThere` one animation
 * frame later, the styles take their values by it, and a timer as long as the transition then
 * calls `onStill`.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { MovingComponent } from './types';

/** The browser moves it by itself, so the first page needs no animation in script. */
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
  // Without `enters` it starts in its final state, so neither effect below has anything to do at
  // first.
  const [isThere, setThere] = useState(isOn && !enters);
  // Kept in a ref so that a new callback on a later render doesn't restart the timer.
  const latest = useRef(onStill);
  useEffect(() => {
    latest.current = onStill;
  });

  useEffect(() => {
    if (isOn === isThere) return undefined;
    // What has just come into the page moves only after it has been drawn once.
    const frame = requestAnimationFrame(() => setThere(isOn));
    // If `isOn` turns back before the frame comes, the move is dropped.
    return () => cancelAnimationFrame(frame);
  }, [isOn, isThere]);

  // Remembers the last state handled, so the first drawing isn't reported as a movement.
  const wasThere = useRef(isThere);
  useEffect(() => {
    if (wasThere.current === isThere) return undefined;
    wasThere.current = isThere;
    const timer = setTimeout(() => latest.current?.(isThere), duration);
    // A turn midway clears the timer, so the broken-off movement isn't reported.
    return () => clearTimeout(timer);
  }, [isThere, duration]);

  // Picks from a `Range`: with `opacity` [0, 1], off gives 0 and on gives 1.
  const at = isThere ? 1 : 0;
  return (
    <View
      {...rest}
      style={[
        style,
        styles.moving,
        { transitionDuration: `${duration}ms` } as ViewStyle,
        opacity && { opacity: opacity[at] },
        (translateX || translateY || scale) && {
          transform: [
            ...(translateX ? [{ translateX: translateX[at] }] : []),
            ...(translateY ? [{ translateY: translateY[at] }] : []),
            ...(scale ? [{ scale: scale[at] }] : []),
          ],
        },
      ]}
    />
  );
};

const styles = StyleSheet.create({
  moving: { transitionProperty: 'opacity, transform', transitionTimingFunction: 'ease-out' } as ViewStyle,
});
