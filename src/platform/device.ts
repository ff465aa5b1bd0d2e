import * as Application from 'expo-application';
import * as Crypto from 'expo-crypto';
import * as ExpoDevice from 'expo-device';
import * as SecureStore from 'expo-secure-store';
import { PixelRatio, Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import type { DeviceFacts } from './device.types';

const ID_KEY = 'deviceId';

let iosId: string | undefined;

const makeId = () => Crypto.randomUUID().toUpperCase();

/** iOS gives its own id only asynchronously, so the app makes one and keeps it in the keychain. */
function getIosId(): string {
  if (!iosId) {
    const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };
    try {
      iosId = SecureStore.getItem(ID_KEY, options) ?? undefined;
      if (!iosId) {
        iosId = makeId();
        SecureStore.setItem(ID_KEY, iosId, options);
      }
    } catch {
      // The keychain stays closed until a phone that was switched on is unlocked. This is asked for before anything
      // is drawn, and must not end the app.
      iosId ??= makeId();
    }
  }
  return iosId;
}

export const device: DeviceFacts = {
  get uniqueId() {
    return Platform.OS === 'android' ? Application.getAndroidId() : getIosId();
  },
  get hasNotch() {
    // Without a notch the status bar is 20 high on a phone and 24 on a tablet.
    return (initialWindowMetrics?.insets.top ?? 0) > 24;
  },
  get modelId() {
    return ExpoDevice.modelId ?? '';
  },
  get systemVersion() {
    return ExpoDevice.osVersion ?? '';
  },
  getFontScale: async () => PixelRatio.getFontScale(),
};
