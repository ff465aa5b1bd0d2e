import { browserStorage } from './browserStorage';
import type { SecureStore } from './secureStore.types';

// A browser has no store that its own pages can't read: here "secure" only means apart from the other keys.
const storage = browserStorage('kestrowane-secure.');

export const secureStore: SecureStore = {
  getItem: async (key) => storage.get(key),
  setItem: async (key, value) => storage.set(key, value),
  removeItem: async (key) => storage.remove(key),
};
