/*
 * Takes the system's first calendar; without an answer, 24 hours.
 */
import { getCalendars } from 'expo-localization';

import type { Clock24 } from './clock24.types';

export const clock24: Clock24 = {
  is24Hour: async () => getCalendars()[0]?.uses24hourClock ?? true,
};
