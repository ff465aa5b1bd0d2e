import { setPhoneLocale } from '@/core/dates';
import { Device } from '@/core/device';

import { isSupportedLanguage } from './languages';

/** Dates in the phone's regional variant from the first moment; English for a language the app lacks. */
export function dateLocaleSetup(): void {
  const { locale, language } = Device;
  if (isSupportedLanguage(language)) {
    setPhoneLocale(locale, locale, language, 'en');
  } else {
    setPhoneLocale(locale, 'en');
  }
}

// The entry imports this module first, so that nothing prints a date before.
dateLocaleSetup();
