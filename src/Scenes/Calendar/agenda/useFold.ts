import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, Platform } from 'react-native';

const DURATION = 260;
/** Points that a finger moves before it counts as a pull, and points a millisecond that count as a flick. */
const SLACK = 8;
const FLICK = 0.3;

export function glide(value: Animated.Value, toValue: number, onEnd?: () => void): void {
  Animated.timing(value, { toValue, duration: DURATION, useNativeDriver: Platform.OS !== 'web' }).start(
    ({ finished }) => finished && onEnd?.(),
  );
}

interface Fold {
  isOpen: boolean;
  /** Points between folded and open. */
  distance: number;
  /** Before it moves. */
  onStart: () => void;
  onToggle: (isOpen: boolean) => void;
}

/**
 * Opens and folds the month. `open` runs from 0 to 1 while it moves, by itself or under a finger that pulls it.
 */
export function useFold({ isOpen, ...rest }: Fold) {
  const [open] = useState(() => new Animated.Value(isOpen ? 1 : 0));
  /** Nothing of the month shows but one week. */
  const [isFolded, setFolded] = useState(!isOpen);
  const target = useRef(isOpen);

  const move = (to: boolean) => {
    target.current = to;
    if (to) setFolded(false);
    glide(open, to ? 1 : 0, () => setFolded(!to));
  };

  const latest = useRef({ isOpen, move, ...rest });
  useEffect(() => {
    latest.current = { isOpen, move, ...rest };
  });

  useEffect(() => {
    if (isOpen !== target.current) {
      latest.current.onStart();
      latest.current.move(isOpen);
    }
  }, [isOpen]);

  const [pull] = useState(() => {
    let from = 0;
    const end = (dy: number, speed: number) => {
      const { isOpen: wasOpen, onToggle: toggle, distance: whole, move: settle } = latest.current;
      const isFlick = Math.abs(speed) > FLICK;
      const to = isFlick ? speed > 0 : from + dy / whole > 0.5;
      settle(to);
      if (to !== wasOpen) toggle(to);
    };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) =>
        Math.abs(dy) > SLACK && Math.abs(dy) > 1.5 * Math.abs(dx),
      onPanResponderGrant: () => {
        from = target.current ? 1 : 0;
        latest.current.onStart();
        // Caught on its way, it goes on from there.
        open.stopAnimation((value) => {
          from = value;
        });
        setFolded(false);
      },
      onPanResponderMove: (_event, { dy }) =>
        open.setValue(Math.min(Math.max(from + dy / latest.current.distance, 0), 1)),
      onPanResponderRelease: (_event, { dy, vy }) => end(dy, vy),
      onPanResponderTerminate: (_event, { dy }) => end(dy, 0),
    });
  });

  return { open, isFolded, pull: pull.panHandlers };
}
