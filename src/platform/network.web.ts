/*
 * Goes by the browser's own flag, where true means only that there is some network, not that a
 * server can be reached.
 */
import type { Network } from './network.types';

export const network: Network = {
  getState: async () => ({ isConnected: navigator.onLine }),
  subscribe: (listener) => {
    // Adding and removing need this same function, or the listeners would stay.
    const report = () => listener({ isConnected: navigator.onLine });
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};
