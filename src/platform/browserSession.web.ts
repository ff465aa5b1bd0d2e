/*
 * Shows pages in a popup window and, for a sign-in, looks at its address every 100 ms until it has
 * come back or was closed. The window opened last is shared, so that `close` can reach it.
 */
import type { BrowserSession } from './browserSession.types';

let popup: Window | null = null;

/**
 * The fixed name makes a second call reuse a window that is still open.
 */
const openPopup = (url: string): Window | null =>
  window.open(url, 'kestrowane-session', 'width=480,height=720');

export const browserSession: BrowserSession = {
  openAuth(url, redirectUrl) {
    popup = openPopup(url);
    // The timer keeps to its own window, even when `open` replaces the shared one.
    const opened = popup;
    if (!opened) return Promise.resolve({ type: 'cancel' });
    return new Promise((resolve) => {
      const timer = setInterval(() => {
        let address = '';
        try {
          address = opened.location.href;
        } catch {
          // Still on the sign-in service's own pages, which this page may not read.
        }
        const isBack = address.startsWith(redirectUrl);
        if (!isBack && !opened.closed) return;
        clearInterval(timer);
        opened.close();
        resolve(isBack ? { type: 'success', url: address } : { type: 'cancel' });
      }, 100);
    });
  },
  open: async (url) => {
    popup = openPopup(url);
  },
  close: () => popup?.close(),
};
