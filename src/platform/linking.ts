import { requireOptionalNativeModule } from 'expo';
import { Linking as System, Platform } from 'react-native';

import type { Linking } from './linking.types';

/** Addresses come from messages, notices and settings of a company: only these ever leave the app. */
const OPENABLE = /^(https?|mailto|tel|sms|app|kestrowane):/i;

/** The toolkit has its own browser side, so this file serves all platforms. */
export const linking: Linking = {
  async open(url) {
    const address = url.trim();
    if (!OPENABLE.test(address)) throw new Error('The app does not open this kind of address');
    await System.openURL(address);
  },
  async getInitialUrl() {
    // An app that Android has stopped begins again with its first link. This module alone hears of the tapped one.
    const newest = Platform.OS === 'android' && requireOptionalNativeModule('ExpoLinking')?.getLinkingURL();
    return newest || System.getInitialURL();
  },
  forgetInitialUrl() {
    if (Platform.OS === 'web') window.history.replaceState(window.history.state, '', '/');
  },
  subscribe(listener) {
    const subscription = System.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
};
