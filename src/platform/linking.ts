import { requireOptionalNativeModule } from 'expo';
import { Linking as System } from 'react-native';

import type { Linking } from './linking.types';

/** Addresses come from messages, notices and settings of a company: only these ever leave the app. */
const OPENABLE = /^(https?|mailto|tel|sms|app|kestrowane):/i;

/** The native side of `expo-linking` keeps the newest link, also while the app's code begins anew. Browsers have none. */
const phone = requireOptionalNativeModule<{ getLinkingURL(): string | null; clearInitialURL(): void }>(
  'ExpoLinking',
);

/** The toolkit has its own browser side, so this file serves all platforms. */
export const linking: Linking = {
  async open(url) {
    const address = url.trim();
    if (!OPENABLE.test(address)) throw new Error('The app does not open this kind of address');
    await System.openURL(address);
  },
  getInitialUrl: async () => (phone ? phone.getLinkingURL() : System.getInitialURL()),
  forgetInitialUrl() {
    if (phone) phone.clearInitialURL();
    else window.history.replaceState(window.history.state, '', '/');
  },
  subscribe(listener) {
    const subscription = System.addEventListener('url', ({ url }) => {
      phone?.clearInitialURL();
      listener(url);
    });
    return () => subscription.remove();
  },
};
