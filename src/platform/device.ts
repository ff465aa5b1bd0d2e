import * as Application from 'expo-application';
import * as Crypto from 'expo-crypto';
import * as ExpoDevice from 'expo-device';
import * as SecureStore from 'expo-secure-store';
import { PixelRatio, Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import type { DeviceFacts } from './device.types';

const ID_KEY = 'deviceId';

let iosId: string | undefined;

/** iOS gives its own id only asynchronously, so the app makes one and keeps it in the keychain. */
function getIosId(): string {
  if (!iosId) {
    const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };
    iosId = SecureStore.getItem(ID_KEY, options) ?? undefined;
    if (!iosId) {
      iosId = Crypto.randomUUID().toUpperCase();
      SecureStore.setItem(ID_KEY, iosId, options);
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
