import { useEffect, useRef, useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import type { Glide, Range } from './glide.types';

export const GlidingView = View;

/** The browser moves the view by itself, so the first page needs no animation in script. */
export function useGlide({ isOn, duration, enters, onStill }: Glide) {
  const [isThere, setThere] = useState(isOn && !enters);

  useEffect(() => {
    if (isOn === isThere) return undefined;
    // What has just come into the page moves only after it has been drawn once.
    const frame = requestAnimationFrame(() => setThere(isOn));
    return () => cancelAnimationFrame(frame);
  }, [isOn, isThere]);

  const wasThere = useRef(isThere);
  useEffect(() => {
    if (wasThere.current === isThere) return undefined;
    wasThere.current = isThere;
    const timer = setTimeout(() => onStill.current?.(isThere), duration);
    return () => clearTimeout(timer);
  }, [isThere, duration, onStill]);

  const glide = {
    transitionProperty: 'opacity, transform',
    transitionTimingFunction: 'ease-out',
    transitionDuration: `${duration}ms`,
  } as ViewStyle;
  return { at: ([off, on]: Range) => (isThere ? on : off), glide };
}
