/*
 * Keeps the texts in AsyncStorage, passing each call straight on.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import type { KeyValue } from './keyValue.types';

export const keyValue: KeyValue = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  // The lists are copied on the way in and out: the caller gets arrays of its own, and its
  // read-only ones stay untouched.
  getAllKeys: async () => [...(await AsyncStorage.getAllKeys())],
  multiGet: async (keys) => [...(await AsyncStorage.multiGet([...keys]))] as [string, string | null][],
  multiSet: (pairs) => AsyncStorage.multiSet(pairs.map(([key, value]) => [key, value])),
  multiRemove: (keys) => AsyncStorage.multiRemove([...keys]),
};
