/*
 * Draws the picture of an empty state at a height that follows the space available, using an
 * animated value.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type ImageSourcePropType } from 'react-native';

import { imageHeight, imageStyle } from './imageSize';

interface EmptyStateImageProps {
  source: ImageSourcePropType;
  availableSpace: number;
}

/** Takes its size at once when it appears, and glides to each later one. */
export function EmptyStateImage({ source, availableSpace }: EmptyStateImageProps) {
  const target = imageHeight(availableSpace);
  // Made once, with the first target; later targets reach it only through the effect.
  const [height] = useState(() => new Animated.Value(target));

  useEffect(() => {
    // The native driver can't animate a height, so this runs in JavaScript.
    const animation = Animated.timing(height, {
      toValue: target,
      duration: 150,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    animation.start();
    // A new target stops the running glide, and the next one starts from the height reached.
    return () => animation.stop();
  }, [height, target]);

  return (
    <Animated.Image
      testID="image"
      aria-hidden
      source={source}
      resizeMode="contain"
      style={[imageStyle, { height }]}
    />
  );
}
