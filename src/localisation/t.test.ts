/*
 * Tests the packs and TranslationStore with real storage keys and a fake phone language. Most
 * cases make a fresh store through `open`, then change the language or debug mode and read the
 * texts back.
 */
import { CustomStorage } from '@/core/storage';

import { getLanguages } from './languages';
import { packs } from './packs';
import en from './packs/en';
import { TranslationStore } from './t';

/**
 * Jest lifts jest.mock above the other code and lets its factory use outer variables only if their
 * names begin with `mock`. The getter reads the language at each access, so tests can change it.
 */
const mockDevice = { language: 'en' };
jest.mock('@/core/device', () => ({
  Device: {
    get language() {
      return mockDevice.language;
    },
  },
}));

/**
 * The constructor starts a load without waiting. Subscribing straight afterwards is in time,
 * because that load awaits storage before it notifies.
 */
const open = async () => {
  const store = new TranslationStore() as TranslationStore & typeof en;
  await new Promise<void>((resolve) => store.subscribe(resolve));
  return store;
};

beforeEach(async () => {
  mockDevice.language = 'en';
  await CustomStorage.removeItem('deviceLanguage');
  await CustomStorage.removeItem('isTranslationDebugEnabled');
});

test('every language of the table has all texts, with their placeholders', async () => {
  const untranslated = ['str_SsoSeparator', 'btn_SignInWithSso', 'lbl_CurrentRegion', 'ttl_SelectRegion'];
  for (const { value } of getLanguages()) {
    const { default: pack, screens } = await packs[value as keyof typeof packs]();
    expect(Object.values(screens ?? {}).flatMap((texts) => Object.values(texts))).not.toContain('');
    for (const [section, texts] of Object.entries(en)) {
      const translated = pack[section as keyof typeof en] as Record<string, string>;
      expect(Object.keys(translated)).toEqual(Object.keys(texts));
      for (const [key, text] of Object.entries(texts)) {
        // Texts without a placeholder give null on both sides. The `^$` part makes a blank
        // translation match, so it differs from null and fails.
        if (value !== 'en' && untranslated.includes(key)) expect(translated[key]).toBe('');
        else expect(translated[key]?.match(/\{0\}|^$/g)).toEqual(text.match(/\{0\}/g));
      }
    }
  }
});

test("the stored language wins over the phone's; one without a pack leaves the texts", async () => {
  mockDevice.language = 'pt';
  expect((await open()).Login.btn_Login).toBe('Log in');
  await CustomStorage.setItem('deviceLanguage', 'de');
  expect((await open()).Login.btn_Login).toBe('Anmelden');
});

test('the language picked last stays, however slowly an earlier one loads', async () => {
  const store = await open();
  let arrive = () => {};
  const slow = jest.spyOn(packs, 'fr').mockImplementation(async () => {
    await new Promise<void>((resolve) => (arrive = resolve));
    return import('./packs/fr');
  });
  // The constructor took load number 1, so French gets 2 and Vietnamese 3. When French arrives at
  // last, 2 is no longer the newest and its pack is dropped.
  const first = store.setTranslation('fr');
  await store.setTranslation('vi');
  arrive();
  await first;
  expect(store.Login.btn_Login).toBe('Đăng nhập');
  slow.mockRestore();
});

test('a pack that cannot be fetched leaves the texts and still redraws', async () => {
  const store = await open();
  const lost = jest.spyOn(packs, 'ko').mockRejectedValue(new Error('offline'));
  const redraw = jest.fn();
  store.subscribe(redraw);
  await store.setTranslation('ko');
  expect(redraw).toHaveBeenCalledTimes(1);
  expect(store.Login.btn_Login).toBe('Log in');
  lost.mockRestore();
});

test('debug mode marks every text until it is switched off', async () => {
  const store = await open();
  const toggle = async () => {
    // Subscribes before toggling, since the toggle starts the reload without awaiting it.
    const reloaded = new Promise<void>((resolve) => store.subscribe(resolve));
    await store.toggleDebugTranslationMode();
    await reloaded;
  };
  await toggle();
  expect(store.Login.str_AboutVersion).toBe('█App Version {0}');
  await toggle();
  expect(store.data).toEqual(en);
});
