import { useSyncExternalStore } from 'react';

import { dictionaries } from './defaults';
import type { CompanyKeys } from './defaults/companyKeys';

type SectionName = keyof typeof dictionaries;
type KeysOf<S extends SectionName> =
  keyof (typeof dictionaries)[S] | (S extends keyof CompanyKeys ? CompanyKeys[S] : never);

/** Any text can be missing: a company's strings replace the built-in ones as a whole. */
type Sections = {
  readonly [S in SectionName]: { readonly [K in KeysOf<S> & string]?: string };
};

export type LocalisationStrings = Record<string, Record<string, string> | null | undefined>;

type Listener = () => void;

/** The texts of the screens after sign-in: `l.Clocking.lbl_StartWork`. */
export class LocalisationStore {
  data: LocalisationStrings = dictionaries;
  subscribers: Listener[] = [];

  constructor() {
    for (const name of Object.keys(dictionaries)) {
      Object.defineProperty(this, name, { enumerable: true, get: () => this.data[name] ?? {} });
    }
  }

  setData(strings: LocalisationStrings): void {
    this.data = strings;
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

/** `l` for a component that must redraw at once when the strings change. */
export function useScreenTexts(): typeof l {
  useSyncExternalStore(
    subscribe,
    () => l.data,
    () => l.data,
  );
  return l;
}
