import { ActionSheetIOS, Platform } from 'react-native';

/** The action sheet of iOS; null elsewhere. */
export const systemSheet = Platform.OS === 'ios' ? ActionSheetIOS : null;
