import './dateLocales.english';

/** In a browser the languages but English come when one is chosen. */
export const loadDateLocales = (language: string): Promise<unknown> | undefined =>
  language === 'en' ? undefined : import('./dateLocales.others');
