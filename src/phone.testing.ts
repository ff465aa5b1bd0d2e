/*
 * Gives the app's packages a make-believe phone to run on under Node. A package asks for a native
 * module by name, `findModulesHere` looks it up in the table of `toModules`, and what it gets
 * answers with fixed values, except for requests, hashes and random ids, which are real. The
 * keychain, the app state and its watchers live at module level, so all modules made here share
 * them. Tests move the app to the front or the back through `appState.change`.
 */
import { createHash, randomUUID } from 'node:crypto';
import http from 'node:http';

import type { AppStateStatus } from 'react-native';

import { readSettings } from '../app.config';

/**
 * A phone for tests: the native modules that the app's packages ask for, by their names. The packages themselves
 * are the real ones. What isn't here is missing, as in a build that lacks it.
 */

const watchers = new Set<(state: AppStateStatus) => void>();
/**
 * Starts in front, so code that reads `currentState` before any change sees 'active'.
 */
let state: AppStateStatus = 'active';

/** Whether the app is in front; takes the place of the toolkit's `AppState`. */
export const appState = {
  get currentState() {
    return state;
  },
  // The type is ignored: a watcher of any event is called on state changes. The set holds a
  // function once, however often it is added.
  addEventListener(_type: string, watcher: (state: AppStateStatus) => void) {
    watchers.add(watcher);
    return { remove: () => watchers.delete(watcher) };
  },
  change(next: AppStateStatus) {
    // Set before the watchers run, so one that reads `currentState` while it is called sees the
    // new state.
    state = next;
    // Goes through a copy, so watchers may come and go during the round without changing who is
    // called in it.
    [...watchers].forEach((watcher) => watcher(next));
  },
};

interface NativeRequest {
  method: string;
  headers: Record<string, string>;
  body: string | null;
}

const request = (url: string, { method, headers, body }: NativeRequest) =>
  new Promise((resolve) => {
    // With `agent: false` each request gets a connection of its own instead of one from the shared
    // pool.
    const call = http.request(url, { method, headers, agent: false }, (response) => {
      const chunks: Buffer[] = [];
      // Kept as bytes until the end: a character of several bytes may be split between two chunks,
      // and decoding each alone would garble it.
      response.on('data', (chunk: Buffer) => chunks.push(chunk));
      response.on('end', () =>
        resolve({ status: response.statusCode, body: Buffer.concat(chunks).toString(), error: null }),
      );
    });
    // A failed connection resolves too, with status 0 and the message in `error`. Callers have to
    // look at the result, as nothing is thrown.
    call.on('error', ({ message }) => resolve({ status: 0, body: '', error: message }));
    call.end(body ?? undefined);
  });

/** The observers' way out. */
export const send = async (url: string, options: NativeRequest) => {
  const { status, body } = (await request(url, options)) as { status: number; body: string };
  // Stricter than the `ok` of `fetch`: a 204 counts as not ok here.
  return { status, ok: status === 200, text: async () => body };
};

/** An empty place of the disk. */
class Folder {
  exists = false;
  constructor(readonly uri: string) {}
  validatePath() {}
  create() {}
  write() {}
  delete() {}
  /**
   * Agrees with `exists`: whatever was created or written before, the place stays empty.
   */
  list() {
    return [];
  }
}

/**
 * Outside `toModules`, because that table is built again at every lookup; entries kept inside it
 * would be lost between two lookups.
 */
const keychain = new Map<string, string>();
const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' });

/** Somebody who doesn't want to be seen. */
const refused = async () => ({ status: 'denied', granted: false, canAskAgain: false, expires: 'never' });

/**
 * Accepts listeners and never calls them.
 */
const events = { addListener: () => ({ remove: () => undefined }), removeListeners: () => undefined };

export const toModules = (origin: string): Record<string, object> => ({
  ExponentConstants: {
    manifest: { version: '10.5.6', extra: { settings: readSettings({ STAND_IN_URL: origin }) } },
  },
  ExpoApplication: { androidId: '9f2c4e1a' },
  ExpoAsset: {},
  ExpoCamera: { getCameraPermissionsAsync: refused, requestCameraPermissionsAsync: refused },
  ExpoCrypto: {
    randomUUID,
    // Gives SHA-256 in hex whatever algorithm is asked for.
    digestStringAsync: async (_algorithm: string, text: string) =>
      createHash('sha256').update(text).digest('hex'),
  },
  ExpoCryptoAES: { EncryptionKey: class {}, SealedData: class {} },
  ExpoDevice: { modelId: 'Phone1,1', osVersion: '18.0' },
  ExpoLocalAuthentication: { hasHardwareAsync: async () => false },
  ExpoLocalization: {
    getLocales: () => [{ languageTag: 'en-AU', languageCode: 'en', regionCode: 'AU', currencyCode: 'AUD' }],
    getCalendars: () => [{ uses24hourClock: true }],
  },
  ExpoLocation: {
    getForegroundPermissionsAsync: granted,
    getCurrentPositionAsync: async () => ({ coords: { latitude: -33.87, longitude: 151.21, accuracy: 9 } }),
  },
  ExpoSecureStore: {
    // A missing key gives null, while a stored empty string comes back as it is, since `??`
    // replaces only null and undefined.
    getValueWithKeyAsync: async (key: string) => keychain.get(key) ?? null,
    getValueWithKeySync: (key: string) => keychain.get(key) ?? null,
    // The value comes before the key here, the other way round than in `Map.set`.
    setValueWithKeyAsync: async (value: string, key: string) => void keychain.set(key, value),
    setValueWithKeySync: (value: string, key: string) => void keychain.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void keychain.delete(key),
  },
  FileSystem: {
    cacheDirectory: 'file:///cache/',
    documentDirectory: 'file:///documents/',
    bundleDirectory: 'file:///bundle/',
    FileSystemFile: Folder,
    FileSystemDirectory: Folder,
  },
  ExpoSplashScreen: { preventAutoHideAsync: async () => true, hide: () => undefined },
  ExpoBackgroundNotificationTasksModule: {},
  ExpoBadgeModule: { setBadgeCountAsync: async () => true },
  ExpoNotificationCategoriesModule: {},
  ExpoNotificationChannelGroupManager: {},
  ExpoNotificationChannelManager: { setNotificationChannelAsync: async () => null },
  ExpoNotificationPermissionsModule: { requestPermissionsAsync: granted },
  ExpoNotificationPresenter: {},
  ExpoNotificationScheduler: {},
  ExpoNotificationsEmitter: { ...events, getLastNotificationResponse: () => null },
  ExpoNotificationsHandlerModule: events,
  ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'phone-token' },
  ExpoTopicSubscriptionModule: {},
  NotificationsServerRegistrationModule: { getRegistrationInfoAsync: async () => null },
  PhoneFiles: { saveToDownloads: async (_path: string, name: string) => `content://downloads/${name}` },
  PinnedHttp: { request },
});

/** Stands in for the package that finds native modules. */
export function findModulesHere(origin: () => string) {
  const { EventEmitter, NativeModule, SharedObject, modules } = (globalThis as any).expo;
  // Calls `origin` at each lookup and not when the table is set up, so the address may become
  // known later. The modules of this file win over those of the preset with the same name.
  const requireOptionalNativeModule = (name: string) => {
    // The preset brings the native side of `fetch`.
    const module = toModules(origin())[name] ?? modules[name];
    // Copying onto a `NativeModule` adds what that class offers, and the module's own members,
    // such as `addListener`, take precedence. Each lookup makes a new object. An unknown name
    // gives null, which the caller must expect.
    return module ? Object.assign(new NativeModule(), module) : null;
  };
  return {
    ...jest.requireActual('expo-modules-core'),
    EventEmitter,
    NativeModule,
    SharedObject,
    requireOptionalNativeModule,
    requireNativeModule(name: string) {
      const module = requireOptionalNativeModule(name);
      // The required variant throws where the optional one returns null, so a package that can't
      // do without the module fails with its name.
      if (!module) throw new Error(`Cannot find native module '${name}'`);
      return module;
    },
  };
}
