import { useSyncExternalStore } from 'react';

import { Device } from '@/core/device';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { StringExt } from '@/core/helpers/StringExt';
import { CustomStorage } from '@/core/storage';
import { setPageLanguage } from '@/platform/pageLanguage';

import { l, overEnglish } from './l';
import { isSupportedLanguage } from './languages';
import { packs, type TranslationPack } from './packs';
import en from './packs/en';
import { toScreenTexts } from './packs/screens';

type Sections = {
  readonly [S in keyof TranslationPack]: { readonly [K in keyof TranslationPack[S]]: string };
};

type Listener = () => void;

/** The texts shown before sign-in, in the language of the app: `t.Login.btn_Login`. */
export class TranslationStore {
  data: TranslationPack = en;
  subscribers = new Set<Listener>();
  private newestLoad = 0;

  constructor() {
    for (const name of Object.keys(en) as (keyof TranslationPack)[]) {
      Object.defineProperty(this, name, { enumerable: true, get: () => this.data[name] });
    }
    void this.setTranslation();
  }

  async getInitialLocale(): Promise<string> {
    return (await CustomStorage.getItem(CustomStorage.deviceLanguage)) || Device.language;
  }

  /** Puts the texts of `language` in force, by default those of the stored or else the phone's language. */
  async setTranslation(language?: string): Promise<void> {
    const load = ++this.newestLoad;
    const initial = await this.getInitialLocale();
    const isDebug = Boolean(await CustomStorage.getItem(CustomStorage.isTranslationDebugEnabled));
    const code = StringExt.normaliseLocale(language || initial);

    if (isSupportedLanguage(code)) {
      try {
        const { default: plain, screens } = await packs[code]();
        // A language picked meanwhile wins, however late this pack arrives.
        if (load === this.newestLoad) {
          const pack = isDebug ? this.addBlockCharsToStrings(plain) : { ...plain };
          this.data = pack;
          l.speak(screens && toScreenTexts(pack, screens));
          setPageLanguage(code);
        }
      } catch (error) {
        // In a browser the pack travels over the network; the texts in force stay.
        ErrorExt.log(error);
      }
    }
    this.notify();
  }

  /** Debug mode marks every text of this store, so that a text from elsewhere stands out. */
  async toggleDebugTranslationMode(): Promise<void> {
    if (await CustomStorage.getItem(CustomStorage.isTranslationDebugEnabled)) {
      await CustomStorage.removeItem(CustomStorage.isTranslationDebugEnabled);
    } else {
      await CustomStorage.setItem(CustomStorage.isTranslationDebugEnabled, 'true');
    }
    void this.setTranslation();
  }

  addBlockCharsToStrings<T>(value: T): T {
    if (ObjectExt.isObject(value)) {
      return Object.fromEntries(
        Object.entries(value).map(([key, item]) => [key, this.addBlockCharsToStrings(item)]),
      ) as T;
    }
    return (typeof value === 'string' ? `█${value}` : '') as T;
  }

  notify(): void {
    this.subscribers.forEach((listener) => listener());
  }

  subscribe(listener: Listener): () => boolean {
    this.subscribers.add(listener);
    return () => this.subscribers.delete(listener);
  }
}

export const t = new TranslationStore() as TranslationStore & Sections;

const subscribe = (listener: Listener) => {
  const remove = t.subscribe(listener);
  return () => void remove();
};

/** Some texts of the login page exist in English only. */
const withEnglish = (pack: TranslationPack): Sections =>
  Object.fromEntries(
    Object.entries(en).map(([name, english]) => [
      name,
      overEnglish(english, pack[name as keyof TranslationPack]),
    ]),
  ) as Sections;

let shown: { of: TranslationPack; texts: Sections } | undefined;

const getTexts = (): Sections => {
  if (shown?.of !== t.data) {
    shown = { of: t.data, texts: withEnglish(t.data) };
  }
  return shown.texts;
};

/** The texts for a component, which redraws at once when the language changes. */
export const useLoginTexts = (): Sections => useSyncExternalStore(subscribe, getTexts, getTexts);
