import type { Locales } from './locales.types';

export const locales: Locales = {
  getLanguageTags: () => (navigator.languages.length > 0 ? [...navigator.languages] : ['en']),
  // A browser doesn't tell the region's.
  getCurrencies: () => [],
};
