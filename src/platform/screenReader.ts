import { AccessibilityInfo } from 'react-native';

import type { ScreenReader } from './screenReader.types';

export const screenReader: ScreenReader = {
  read: (text) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true }),
  // Phones go on by themselves, with what stands in the same place.
  goOnIn: () => undefined,
};
