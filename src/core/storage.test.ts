/*
 * Checks `CustomStorage` against a mocked secure store and the plain `keyValue` store. The tests
 * write through the class and then look into the two stores directly where it matters which one
 * holds a value. Since no operation rejects, failures are seen only through `logError`, whose
 * calls are collected in `errors`.
 */
import { keyValue } from '@/platform/keyValue';
import { secureStore } from '@/platform/secureStore';

import { CustomStorage } from './storage';

// The phone's secure store; the plain one is the package's own stand-in.
jest.mock('@/platform/secureStore');

let errors: unknown[];

beforeEach(async () => {
  await CustomStorage.clear();
  errors = [];
  jest.spyOn(CustomStorage, 'logError').mockImplementation((error) => void errors.push(error));
});

// Without this the rejecting `keyValue` mocks would outlive their test, and the next `clear` would
// find no keys and remove nothing.
afterEach(() => jest.restoreAllMocks());

test('one set of operations serves the plain and the secure store', async () => {
  await CustomStorage.multiSet([
    ['theme', 'gelato'],
    ['pincode', '1234'],
  ]);
  await CustomStorage.setItem(CustomStorage.regionId, 'eu-west-1');
  expect(await CustomStorage.multiGet(['theme', 'pincode', 'userEmail'])).toEqual({
    theme: 'gelato',
    pincode: '1234',
    userEmail: null,
  });
  expect((await CustomStorage.getAllKeys()).sort()).toEqual(['pincode', 'region', 'theme']);
  expect(await keyValue.getAllKeys()).not.toContain('pincode');

  await CustomStorage.multiRemove(await CustomStorage.getAllKeys());
  expect(await CustomStorage.getAllKeys()).toEqual([]);
});

test('a value that is not a text is refused and the old one stays', async () => {
  await CustomStorage.setItem('theme', 'gelato');
  await CustomStorage.setItem('theme', 5 as any);
  await CustomStorage.multiSet([
    ['theme', true as any],
    ['userEmail', 'anna@example.com'],
  ]);
  expect(await CustomStorage.multiGet(['theme', 'userEmail'])).toEqual({
    theme: 'gelato',
    userEmail: 'anna@example.com',
  });
  // One error comes from `setItem` and one from `multiSet`, which drops the bad pair only:
  // 'userEmail' from the same call is stored.
  expect(errors.map((error) => (error as Error).message)).toEqual([
    "Unable to store 'theme' of type 'number'. Value must be of type 'string'.",
    "Unable to store 'theme' of type 'boolean'. Value must be of type 'string'.",
  ]);
});

test('a PIN that an earlier version kept in the plain store moves to the secure one', async () => {
  // Written past `CustomStorage`, which would have put it in the secure store at once.
  await keyValue.setItem('pincode', '4321');
  expect(await CustomStorage.getItem('pincode')).toBe('4321');
  expect([await keyValue.getItem('pincode'), await secureStore.getItem('pincode')]).toEqual([null, '4321']);
});

test('a broken store gives empty results', async () => {
  const broken = new Error('disk');
  for (const operation of ['getItem', 'setItem', 'getAllKeys', 'multiGet', 'multiRemove'] as const) {
    jest.spyOn(keyValue, operation).mockRejectedValue(broken);
  }
  expect(await CustomStorage.getItem('theme')).toBeNull();
  expect(await CustomStorage.getAllKeys()).toEqual([]);
  expect(await CustomStorage.multiGet(['theme'])).toEqual({});
  await CustomStorage.setItem('theme', 'gelato');
  await CustomStorage.multiRemove(['theme']);
  // One error for each of the five calls above; 'theme' is a plain key, so `multiRemove` makes no
  // second attempt in the secure store.
  expect(errors).toEqual([broken, broken, broken, broken, broken]);
});

test('a session that a deleted app left in the keychain is forgotten, a living one is not', async () => {
  const token = CustomStorage.centralApiSessionToken;
  await CustomStorage.setItem(CustomStorage.startDayTimestamp, '1');
  await CustomStorage.setItem(token, 'central');
  await CustomStorage.forgetDeletedApp();
  expect(await CustomStorage.getItem(token)).toBe('central');

  await keyValue.removeItem(CustomStorage.startDayTimestamp);
  // Only the next read fails, and `forgetDeletedApp` uses it up. The start day is already gone, so
  // this shows that a failed read isn't taken for a missing one.
  jest.spyOn(keyValue, 'getItem').mockRejectedValueOnce(new Error('The phone is locked'));
  await CustomStorage.forgetDeletedApp();
  expect(await CustomStorage.getItem(token)).toBe('central');

  // Now the read succeeds and gives null, so the secure keys are removed.
  await CustomStorage.forgetDeletedApp();
  expect(await CustomStorage.getItem(token)).toBeNull();
});
