import { keyValue } from '@/platform/keyValue';
import { secureStore } from '@/platform/secureStore';

const SECURE_KEYS: readonly string[] = ['pincode', 'centralApiSessionToken'];

const isSecure = (key: string): boolean => SECURE_KEYS.includes(key);

/**
 * The app's only persistent store: texts under text keys. No operation rejects: a failure gives the empty
 * result and goes to `logError`. Credentials live in the system's secure store, under the same operations.
 */
export class CustomStorage {
  static readonly centralApiSessionToken = 'centralApiSessionToken';
  /** Where the stored session was opened; no other region knows it. */
  static readonly sessionRegionId = 'sessionRegion';
  static readonly isManagerRole = 'isManagerRole';
  static readonly userEmail = 'userEmail';
  static readonly accessLevelPermissions = 'accessLevelPermissions';
  static readonly regionId = 'region';
  static readonly isPincodeEnabled = 'isPincodeEnabled';
  static readonly isBiometricsEnabled = 'isBiometricsEnabled';
  static readonly isTwoFactorEnabled = 'isTwoFactorEnabled';
  static readonly pincode = 'pincode';
  static readonly wrongPincodes = 'wrongPincodes';
  static readonly deviceLanguage = 'deviceLanguage';
  static readonly isTranslationDebugEnabled = 'isTranslationDebugEnabled';
  static readonly theme = 'theme';
  static readonly sessionsCount = 'sessionsCount';
  static readonly startDayTimestamp = 'startDayTimestamp';
  static readonly npsReceivedTimestamp = 'npsReceivedTimestamp';
  static readonly newVersionTimestamp = 'newVersionTimestamp';
  static readonly successfulClockInsCount = 'successfulClockInsCount';
  static readonly loginType = 'loginType';

  static getItem(key: string): Promise<string | null> {
    return attempt(() => (isSecure(key) ? getSecureItem(key) : keyValue.getItem(key)), null);
  }

  static setItem(key: string, value: string): Promise<void> {
    return attempt(async () => {
      assertText(key, value);
      await write(key, value);
    }, undefined);
  }

  static removeItem(key: string): Promise<void> {
    return attempt(() => remove(key), undefined);
  }

  /**
   * The tabs of a browser share the store: another one may have kept somebody else's session since this tab's
   * began. What is stored then belongs to that person.
   */
  static async holdsOtherSession(token: string | null | undefined): Promise<boolean> {
    const stored = await CustomStorage.getItem(CustomStorage.centralApiSessionToken);
    return Boolean(token && stored && token !== stored);
  }

  static getAllKeys(): Promise<string[]> {
    return attempt(async () => {
      const keys = new Set(await keyValue.getAllKeys());
      // The secure store cannot list its keys.
      for (const key of SECURE_KEYS) {
        if ((await secureStore.getItem(key)) !== null) {
          keys.add(key);
        }
      }
      return [...keys];
    }, []);
  }

  static multiGet(keys: readonly string[]): Promise<Record<string, string | null>> {
    return attempt(async () => {
      const values: Record<string, string | null> = Object.fromEntries(
        await keyValue.multiGet(keys.filter((key) => !isSecure(key))),
      );
      for (const key of keys.filter(isSecure)) {
        values[key] = await getSecureItem(key);
      }
      return values;
    }, {});
  }

  static async multiSet(pairs: readonly (readonly [string, string])[]): Promise<void> {
    const valid = pairs.filter(([key, value]) => {
      try {
        assertText(key, value);
        return true;
      } catch (error) {
        CustomStorage.logError(error);
        return false;
      }
    });
    const plain = valid.filter(([key]) => !isSecure(key));
    const secure = valid.filter(([key]) => isSecure(key));
    await attempt(async () => {
      if (plain.length > 0) {
        await keyValue.multiSet(plain);
      }
    }, undefined);
    for (const [key, value] of secure) {
      await attempt(() => write(key, value), undefined);
    }
  }

  static async multiRemove(keys: readonly string[]): Promise<void> {
    // The plain store too is asked for the secure keys: an earlier version of the app kept them there.
    await attempt(() => keyValue.multiRemove(keys), undefined);
    for (const key of keys.filter(isSecure)) {
      await attempt(() => secureStore.removeItem(key), undefined);
    }
  }

  static async clear(): Promise<void> {
    await CustomStorage.multiRemove(await CustomStorage.getAllKeys());
    if (__DEV__ && process.env.NODE_ENV !== 'test') {
      console.info('Storage was cleared');
    }
  }

  /**
   * An iPhone keeps the secure store when the app is deleted. Without this, whoever installs it again would be in
   * the last person's session, with no lock: that one's switch went with the plain store.
   */
  static forgetDeletedApp(): Promise<void> {
    return attempt(async () => {
      // Not `getItem`: a store that can't be read is not an empty one.
      if ((await keyValue.getItem(CustomStorage.startDayTimestamp)) === null) {
        await Promise.all(SECURE_KEYS.map((key) => secureStore.removeItem(key)));
      }
    }, undefined);
  }

  /** Where every failure of the store ends. */
  static logError(_error: unknown): void {}
}

async function attempt<T>(operation: () => Promise<T>, empty: T): Promise<T> {
  try {
    return await operation();
  } catch (error) {
    CustomStorage.logError(error);
    return empty;
  }
}

function assertText(key: string, value: unknown): void {
  if (typeof value !== 'string') {
    throw new Error(`Unable to store '${key}' of type '${typeof value}'. Value must be of type 'string'.`);
  }
}

async function write(key: string, value: string): Promise<void> {
  if (!isSecure(key)) {
    return keyValue.setItem(key, value);
  }
  await secureStore.setItem(key, value);
  await keyValue.removeItem(key);
}

async function remove(key: string): Promise<void> {
  if (isSecure(key)) {
    await secureStore.removeItem(key);
  }
  await keyValue.removeItem(key);
}

/** Earlier versions of the app kept credentials in the plain store: the first reading moves them. */
async function getSecureItem(key: string): Promise<string | null> {
  const value = await secureStore.getItem(key);
  if (value !== null) {
    return value;
  }
  const earlier = await keyValue.getItem(key);
  if (earlier !== null) {
    await attempt(() => write(key, earlier), undefined);
  }
  return earlier;
}
