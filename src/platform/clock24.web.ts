import type { Clock24 } from './clock24.types';

/** The first use of `Intl` takes the browser a while; the first page shall not wait for it. */
const afterIdle = () =>
  new Promise<void>((resolve) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 300 });
    else setTimeout(resolve, 100);
  });

export const clock24: Clock24 = {
  is24Hour: async () => {
    await afterIdle();
    return !new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions().hour12;
  },
};
