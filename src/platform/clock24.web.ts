import type { Clock24 } from './clock24.types';

export const clock24: Clock24 = {
  is24Hour: async () => !new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions().hour12,
};
