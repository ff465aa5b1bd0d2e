import type { TimeZone } from './timeZone.types';

/** Browsers follow by themselves. */
export const timeZone: TimeZone = { hasChanged: () => false, restart: async () => undefined };
