import type { BrowserSession } from './browserSession.types';

const load = () => import('expo-web-browser');

export const browserSession: BrowserSession = {
  async openAuth(url, redirectUrl) {
    const { openAuthSessionAsync } = await load();
    const result = await openAuthSessionAsync(url, redirectUrl, {
      preferEphemeralSession: true,
      enableBarCollapsing: true,
      showTitle: false,
      enableDefaultShareMenuItem: false,
    });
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
