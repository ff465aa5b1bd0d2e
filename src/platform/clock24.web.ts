import { browserStorage } from './browserStorage';
import type { Clock24 } from './clock24.types';

/** The first page shall not wait for this. */
const afterIdle = () =>
  new Promise<void>((resolve) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 300 });
    else setTimeout(resolve, 100);
  });

/**
 * The first use of `Intl` costs a start a tenth of its time, for an answer that only another language changes. So
 * it is kept; the app doesn't see it among what it stores.
 */
const kept = browserStorage('clock24.');

export const clock24: Clock24 = {
  is24Hour: async () => {
    const { language } = navigator;
    const known = kept.get(language);
    if (known !== null) {
      return known === 'true';
    }
    await afterIdle();
    const is24Hour = !new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions().hour12;
    kept.set(language, String(is24Hour));
    return is24Hour;
  },
};
