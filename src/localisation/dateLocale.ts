import { getClientFormats } from '@/core/constants';
import { setDateLocale } from '@/core/dates';
import { Device } from '@/core/device';

import { isSupportedLanguage } from './languages';

/** Dates in the phone's regional variant from the first moment; English for a language the app lacks. */
export function dateLocaleSetup(): void {
  const { locale, language } = Device;
  if (isSupportedLanguage(language)) {
    const found = setDateLocale(locale, language, 'en');
    if (found.startsWith(language)) {
      // The language that start-up sets next knows no region, and would write Australian dates as American ones.
      getClientFormats();
    }
  } else {
    setDateLocale('en');
  }
}

// The entry imports this module first, so that nothing reads a date pattern before.
dateLocaleSetup();
