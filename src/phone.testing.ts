import { createHash, randomUUID } from 'node:crypto';
import http from 'node:http';

import type { AppStateStatus } from 'react-native';

import readConfig from '../app.config';

/**
 * A phone for tests: what the app's packages ask of its native side, by the names of the native modules. The
 * packages themselves are the real ones. A module that isn't here is missing, as it would be in a build that
 * doesn't hold it.
 */

/** What the phone keeps when the app is closed. */
export const keychain = new Map<string, string>();

/** Natively registered listeners, and what the phone tells them. */
const listeners = new Set<(state: AppStateStatus) => void>();
let state: AppStateStatus = 'active';

export const appState = {
  get currentState() {
    return state;
  },
  addEventListener(_type: string, listener: (state: AppStateStatus) => void) {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
  change(next: AppStateStatus) {
    state = next;
    [...listeners].forEach((listener) => listener(next));
  },
};

interface NativeRequest {
  method: string;
  headers: Record<string, string>;
  body: string | null;
}

/** The network is the test's own, so nothing is pinned. */
const request = (url: string, { method, headers, body }: NativeRequest) =>
  new Promise((resolve) => {
    const call = http.request(url, { method, headers, agent: false }, (response) => {
      const chunks: Buffer[] = [];
      response.on('data', (chunk: Buffer) => chunks.push(chunk));
      response.on('end', () =>
        resolve({ status: response.statusCode, body: Buffer.concat(chunks).toString(), error: null }),
      );
    });
    call.on('error', ({ message }) => resolve({ status: 0, body: '', error: message }));
    call.end(body ?? undefined);
  });

const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' });

const modules = (origin: string): Record<string, object> => ({
  ExponentConstants: { manifest: { ...readConfig({ STAND_IN_URL: origin }) } },
  ExpoApplication: { androidId: '9f2c4e1a' },
  ExpoCrypto: {
    randomUUID,
    digestStringAsync: async (_algorithm: string, text: string) =>
      createHash('sha256').update(text).digest('hex'),
  },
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
    getValueWithKeyAsync: async (key: string) => keychain.get(key) ?? null,
    getValueWithKeySync: (key: string) => keychain.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void keychain.set(key, value),
    setValueWithKeySync: (value: string, key: string) => void keychain.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void keychain.delete(key),
  },
  ExpoSplashScreen: { preventAutoHideAsync: async () => true, hide: jest.fn() },
  PinnedHttp: { request },
});

export function mockNativeSide(origin: () => string) {
  const { EventEmitter, NativeModule, SharedObject } = (globalThis as any).expo;
  const find = (name: string) => {
    const module = modules(origin())[name];
    return module ? Object.assign(new NativeModule(), module) : null;
  };
  return {
    ...jest.requireActual('expo-modules-core'),
    EventEmitter,
    NativeModule,
    SharedObject,
    requireOptionalNativeModule: find,
    requireNativeModule(name: string) {
      const module = find(name);
      if (!module) throw new Error(`Cannot find native module '${name}'`);
      return module;
    },
  };
}
