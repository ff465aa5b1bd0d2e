import { Dimensions } from 'react-native';

/** The app's window in points, as it is at the moment of reading. */
export const DimensionsExt = {
  get width(): number {
    return Dimensions.get('window').width;
  },
  get height(): number {
    return Dimensions.get('window').height;
  },
  get isSmallWidth(): boolean {
    return this.width < 360;
  },
};
