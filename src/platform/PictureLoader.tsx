import { Image } from 'react-native';

import type { PictureLoaderProps } from './PictureLoader.types';

/** Loads a picture, with the headers of its source, and shows nothing of it. */
export function PictureLoader({ source, onLoad, onError }: PictureLoaderProps) {
  return (
    <Image
      source={source}
      onLoad={({ nativeEvent }) => {
        const { width, height } = nativeEvent.source;
        onLoad({ source, width, height });
      }}
      onError={onError}
      style={{ position: 'absolute', width: 1, height: 1, opacity: 0 }}
    />
  );
}
