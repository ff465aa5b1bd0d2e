import { Image } from 'react-native';

import type { ImageResize } from './imageResize.types';

/** The packages have their own browser side, so this file serves all platforms. */
export const imageResize: ImageResize = {
  getSize: (uri) =>
    new Promise((resolve, reject) => {
      Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
    }),
  async resize(uri, size) {
    const { manipulateAsync, SaveFormat } = await import('expo-image-manipulator');
    const result = await manipulateAsync(uri, [{ resize: size }], { base64: true, format: SaveFormat.JPEG });
    // The browser puts the data's type in front.
    const base64 = (result.base64 ?? '').replace(/^data:[^,]*,/, '');
    return { uri: result.uri, width: result.width, height: result.height, base64 };
  },
};
