import { Linking, Platform } from 'react-native';

import type { BrowserSession } from './browserSession.types';

const load = () => import('expo-web-browser');

/** From iOS 17.4 on the session itself watches for the return to a web address; before, the system opens the app. */
const watchesWebAddresses = Platform.OS !== 'ios' || parseFloat(Platform.Version) >= 17.4;

/** Comes when the system opens the app with the return address. */
function waitForLink(address: string) {
  let stop = () => {};
  const link = new Promise<{ type: 'success'; url: string }>((resolve) => {
    const subscription = Linking.addEventListener('url', ({ url }) => {
      if (url.startsWith(address)) resolve({ type: 'success', url });
    });
    stop = () => subscription.remove();
  });
  return { link, stop };
}

export const browserSession: BrowserSession = {
  async openAuth(url, redirectUrl) {
    const { openAuthSessionAsync } = await load();
    const { link, stop } = waitForLink(redirectUrl);
    const session = openAuthSessionAsync(url, watchesWebAddresses ? redirectUrl : null, {
      preferUniversalLinks: true,
      preferEphemeralSession: true,
      enableBarCollapsing: true,
      showTitle: false,
      enableDefaultShareMenuItem: false,
    });
    const result = await Promise.race([link, session]).finally(stop);
    return result.type === 'success' ? { type: 'success', url: result.url } : { type: 'cancel' };
  },
  open: async (url) => {
    await (await load()).openBrowserAsync(url);
  },
  close: () => {
    load()
      .then(({ dismissBrowser, dismissAuthSession }) => {
        dismissAuthSession();
        return dismissBrowser();
      })
      // Nothing was open.
      .catch(() => undefined);
  },
};
