/*
 * Draws the picture of an empty state in the browser, where a CSS transition glides between
 * heights and no animated value is needed.
 */
import { Image, StyleSheet, type ImageSourcePropType, type ImageStyle } from 'react-native';

import { imageHeight, imageStyle } from './imageSize';

interface EmptyStateImageProps {
  source: ImageSourcePropType;
  availableSpace: number;
}

export function EmptyStateImage({ source, availableSpace }: EmptyStateImageProps) {
  return (
    <Image
      testID="image"
      aria-hidden
      source={source}
      resizeMode="contain"
      style={[imageStyle, styles.gliding, { height: imageHeight(availableSpace) }]}
    />
  );
}

/**
 * The cast lets the CSS transition pass as an image style.
 */
const styles = StyleSheet.create({
  gliding: { transitionProperty: 'height', transitionDuration: '150ms' } as unknown as ImageStyle,
});
