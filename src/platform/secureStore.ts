import * as Store from 'expo-secure-store';

import type { SecureStore } from './secureStore.types';

// Readable for a push that arrives on a locked phone, and never restored on another one.
const options: Store.SecureStoreOptions = {
  keychainAccessible: Store.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};

export const secureStore: SecureStore = {
  getItem: (key) => Store.getItemAsync(key, options),
  setItem: (key, value) => Store.setItemAsync(key, value, options),
  removeItem: (key) => Store.deleteItemAsync(key, options),
};
