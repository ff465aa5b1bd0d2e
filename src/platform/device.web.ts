/*
 * Gives the app's device facts as far as a browser knows them, with a random id kept in its
 * storage.
 */
import { browserStorage } from './browserStorage';
import type { DeviceFacts } from './device.types';

const storage = browserStorage('kestrowane-device.');

/**
 * Sixteen bytes become 32 digits; the padding keeps 7 as "07".
 */
const randomId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join(
    '',
  );

const DEFAULT_FONT_SIZE = 16;

export const device: DeviceFacts = {
  get uniqueId() {
    const id = storage.get('id') ?? randomId();
    storage.set('id', id);
    return id;
  },
  hasNotch: false,
  modelId: '',
  get systemVersion() {
    return navigator.userAgent;
  },
  // A root font of 20px gives 1.25; an unreadable size gives 1.
  getFontScale: async () =>
    parseFloat(getComputedStyle(document.documentElement).fontSize) / DEFAULT_FONT_SIZE || 1,
};
