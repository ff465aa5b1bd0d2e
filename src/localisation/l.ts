import { useSyncExternalStore } from 'react';

import { dictionaries } from './defaults';
import { companyTexts } from './defaults/companyTexts';

type SectionName = keyof typeof dictionaries;
type KeysOf<S extends SectionName> = (
  | keyof (typeof dictionaries)[S]
  | (S extends keyof typeof companyTexts ? keyof (typeof companyTexts)[S] : never)
) &
  string;

/** Any text can be missing: a company's strings replace the built-in ones as a whole. */
type Sections = {
  readonly [S in SectionName]: { readonly [K in KeysOf<S>]?: string };
};

export type LocalisationStrings = Record<string, Record<string, string> | null | undefined>;

type Listener = () => void;

const nothing: LocalisationStrings = {};

/** The company's strings alone. Only rules that ask whether the company has a text read them; all else reads `screenTexts`. */
export class LocalisationStore {
  data: LocalisationStrings = dictionaries;
  /** Until somebody enters a company, and again once they have left it, nobody has brought any strings. */
  isOfCompany = false;
  /** What screens say meanwhile in the chosen language. None in English. */
  spoken = nothing;
  subscribers: Listener[] = [];

  constructor() {
    for (const name of Object.keys(dictionaries)) {
      Object.defineProperty(this, name, { enumerable: true, get: () => this.data[name] ?? {} });
    }
  }

  setData(strings: LocalisationStrings): void {
    this.isOfCompany = true;
    this.replace(strings);
  }

  reset(): void {
    this.isOfCompany = false;
    this.replace(dictionaries);
  }

  speak(strings = nothing): void {
    this.spoken = strings;
    this.notify();
  }

  private replace(strings: LocalisationStrings): void {
    this.data = strings;
    this.notify();
  }

  private notify(): void {
    [...this.subscribers].forEach((listener) => listener());
  }

  subscribe(listener: Listener): number {
    return this.subscribers.push(listener);
  }

  unsubscribe(listener: Listener): void {
    const index = this.subscribers.indexOf(listener);
    if (index >= 0) {
      this.subscribers.splice(index, 1);
    }
  }
}

export const l = new LocalisationStore() as LocalisationStore & Sections;

export { dictionaries };

function subscribe(listener: Listener): () => void {
  l.subscribe(listener);
  return () => l.unsubscribe(listener);
}

/**
 * What screens show: the company's strings, or before there is a company the texts of the chosen language, with the
 * built-in English under them.
 */
export type ScreenTexts = {
  readonly [S in SectionName]: { readonly [K in KeysOf<S>]: string };
};

/** `texts` with the English of those that are missing or empty. */
export const overEnglish = <T extends object>(english: T, texts: object | null | undefined): T => ({
  ...english,
  ...Object.fromEntries(Object.entries(texts ?? {}).filter(([, text]) => text)),
});

const sections = Object.keys(dictionaries) as SectionName[];

const withEnglish = (strings: LocalisationStrings): ScreenTexts =>
  Object.fromEntries(
    sections.map((name) => {
      const english: Record<string, string> = {
        ...(companyTexts as Partial<Record<SectionName, object>>)[name],
        ...dictionaries[name],
      };
      return [name, overEnglish(english, strings[name])];
    }),
  ) as unknown as ScreenTexts;

let merged: { of: LocalisationStrings; texts: ScreenTexts } | undefined;

const getTexts = (): ScreenTexts => {
  const strings = l.isOfCompany ? l.data : l.spoken;
  if (merged?.of !== strings) {
    merged = { of: strings, texts: withEnglish(strings) };
  }
  return merged.texts;
};

/** The screen texts for code outside of components, looked up at the moment of use: `screenTexts.Clocking.lbl_StartWork`. */
export const screenTexts = {} as ScreenTexts;
for (const name of sections) {
  Object.defineProperty(screenTexts, name, { enumerable: true, get: () => getTexts()[name] });
}

/** The screen texts for a component, which redraws at once when they change. */
export const useScreenTexts = (): ScreenTexts => useSyncExternalStore(subscribe, getTexts, getTexts);
