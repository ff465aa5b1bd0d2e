import { dictionaries } from '../src/localisation/defaults';
import { companyTexts } from '../src/localisation/defaults/companyTexts';
import type { Company } from './data/companies';
import { germanTexts } from './data/texts';

type Strings = Record<string, Record<string, string>>;

const merge = (...layers: Strings[]): Strings => {
  const merged: Strings = {};
  for (const layer of layers) {
    for (const [section, texts] of Object.entries(layer)) merged[section] = { ...merged[section], ...texts };
  }
  return merged;
};

/** Wording that only this company uses. */
const ownWording: Record<string, Strings> = {
  harbour: { Clocking: { lbl_HomeTime: "It's time to set sail for home" } },
};

/** A company without strings of its own shows the app's, which are English. */
export const languagesOf = ({ features }: Company): string[] =>
  features.includes('useKWDictionaries') ? ['en', 'de'] : ['en'];

/** All screen texts as a company sends them: the app shows these in place of its own. */
export const localisedStrings = (companyId: string, language: string): Strings =>
  merge(dictionaries, companyTexts, ownWording[companyId] ?? {}, language === 'de' ? germanTexts : {});
