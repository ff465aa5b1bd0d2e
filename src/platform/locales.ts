import { getLocales } from 'expo-localization';

import type { Locales } from './locales.types';

/** The package has its own browser side, so this file serves all platforms. */
export const locales: Locales = {
  getLanguageTags: () => {
    const tags = getLocales()
      .map(({ languageTag }) => languageTag)
      .filter(Boolean);
    return tags.length > 0 ? tags : ['en'];
  },
  getCurrencies: () => [
    ...new Set(getLocales().flatMap(({ currencyCode }) => (currencyCode ? [currencyCode] : []))),
  ],
};
