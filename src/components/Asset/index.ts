import type { ImageSourcePropType } from 'react-native';

/** The app's pictures, drawn by `scripts/draw-images.ts`. */
export const Asset = {
  checkedMobile: require('@/images/checked-mobile.png'),
  kestrowaneIcon: require('@/images/kestrowane-icon.png'),
  kestrowaneLogo: require('@/images/kestrowane-logo.png'),
  faceRecognitionFront: require('@/images/face-recognition-front.png'),
  faceRecognitionLeft: require('@/images/face-recognition-left.png'),
  faceRecognitionRight: require('@/images/face-recognition-right.png'),
  rocket: require('@/images/rocket/rocket.png'),
  appStore: require('@/images/app-store/app-store.png'),
  playStore: require('@/images/play-store/play-store.png'),
} satisfies Record<string, ImageSourcePropType>;
