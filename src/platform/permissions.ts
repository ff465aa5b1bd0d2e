import type { LocationPermissionResponse } from 'expo-location';
import { Linking, PermissionsAndroid, Platform } from 'react-native';

import type { Permissions, PermissionKind, PermissionStatus } from './permissions.types';

interface Answer {
  granted: boolean;
  canAskAgain: boolean;
}

/**
 * Android doesn't tell whether it would ask again. The packages go by its last answer, also when the settings have
 * changed since; a question that it doesn't show is answered at once.
 */
const toStatus = ({ granted, canAskAgain }: Answer): PermissionStatus =>
  granted ? 'granted' : canAskAgain || Platform.OS === 'android' ? 'denied' : 'blocked';

const toPlaceStatus = (answer: LocationPermissionResponse): PermissionStatus => {
  const { accuracy } = answer.android ?? answer.ios ?? {};
  return answer.granted && (accuracy === 'coarse' || accuracy === 'reduced') ? 'limited' : toStatus(answer);
};

/** From Android 10 on an app needs no permission to put its own files among the downloads. */
const LAST_ANDROID_WITH_STORAGE_PERMISSION = 28;
const needsNoStoragePermission = () =>
  Platform.OS !== 'android' || Number(Platform.Version) > LAST_ANDROID_WITH_STORAGE_PERMISSION;

const { WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS;

const checks: Record<PermissionKind, () => Promise<PermissionStatus>> = {
  camera: async () => toStatus(await (await import('expo-camera')).Camera.getCameraPermissionsAsync()),
  location: async () => toPlaceStatus(await (await import('expo-location')).getForegroundPermissionsAsync()),
  storage: async () =>
    needsNoStoragePermission() || (await PermissionsAndroid.check(WRITE_EXTERNAL_STORAGE))
      ? 'granted'
      : 'denied',
};

const requests: Record<PermissionKind, () => Promise<PermissionStatus>> = {
  camera: async () => toStatus(await (await import('expo-camera')).Camera.requestCameraPermissionsAsync()),
  location: async () =>
    toPlaceStatus(await (await import('expo-location')).requestForegroundPermissionsAsync()),
  storage: async () => {
    if (needsNoStoragePermission()) return 'granted';
    const answer = await PermissionsAndroid.request(WRITE_EXTERNAL_STORAGE);
    return answer === 'never_ask_again' ? 'blocked' : answer;
  },
};

export const permissions: Permissions = {
  check: (kind) => checks[kind](),
  request: (kind) => requests[kind](),
  openSettings: () => Linking.openSettings(),
};
