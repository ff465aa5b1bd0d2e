/*
 * Platform flags, read once when the module loads and not again.
 */
import { Platform } from 'react-native';

export const PlatformExt = {
  isIos: Platform.OS === 'ios',
  isAndroid: Platform.OS === 'android',
  isWeb: Platform.OS === 'web',
};
