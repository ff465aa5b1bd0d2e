import type { ActionSheetIOS } from 'react-native';

// Only to name the iOS module here would bring in every component of the browser's React Native.
export const systemSheet: typeof ActionSheetIOS | null = null;
