/*
 * Answers the same calls from the browser's storage, which works synchronously: `async` turns a
 * throw into a rejection.
 */
import { browserStorage } from './browserStorage';
import type { KeyValue } from './keyValue.types';

const storage = browserStorage('kestrowane.');

export const keyValue: KeyValue = {
  getItem: async (key) => storage.get(key),
  setItem: async (key, value) => storage.set(key, value),
  removeItem: async (key) => storage.remove(key),
  getAllKeys: async () => storage.keys(),
  multiGet: async (keys) => keys.map((key) => [key, storage.get(key)]),
  // One pair after the other: if a write throws, the earlier pairs stay written.
  multiSet: async (pairs) => pairs.forEach(([key, value]) => storage.set(key, value)),
  multiRemove: async (keys) => keys.forEach((key) => storage.remove(key)),
};
