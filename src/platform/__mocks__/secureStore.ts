import type { SecureStore } from '../secureStore.types';

const held = new Map<string, string>();

/** For tests: keeps what it is given as long as the test file runs. */
export const secureStore: SecureStore = {
  getItem: async (key) => held.get(key) ?? null,
  setItem: async (key, value) => void held.set(key, value),
  removeItem: async (key) => void held.delete(key),
};
