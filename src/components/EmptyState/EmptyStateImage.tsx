import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, type ImageSourcePropType } from 'react-native';

const IMAGE_SCALE = 0.3;
const IMAGE_MAX_HEIGHT = 150;
const IMAGE_MIN_HEIGHT = 80;

interface EmptyStateImageProps {
  source: ImageSourcePropType;
  availableSpace: number;
}

/** Takes its size at once when it appears, and glides to each later one. */
export function EmptyStateImage({ source, availableSpace }: EmptyStateImageProps) {
  const target = Math.round(availableSpace * IMAGE_SCALE);
  const [height] = useState(() => new Animated.Value(target));

  useEffect(() => {
    const animation = Animated.timing(height, {
      toValue: target,
      duration: 150,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    animation.start();
    return () => animation.stop();
  }, [height, target]);

  return (
    <Animated.Image
      testID="image"
      aria-hidden
      source={source}
      resizeMode="contain"
      style={[styles.image, { height }]}
    />
  );
}

const styles = StyleSheet.create({
  image: { width: '100%', minHeight: IMAGE_MIN_HEIGHT, maxHeight: IMAGE_MAX_HEIGHT },
});
