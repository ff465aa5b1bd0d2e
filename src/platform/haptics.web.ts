/*
 * Each kind of feedback does nothing in a browser, so callers need no platform check.
 */
import type { Haptics } from './haptics.types';

const silent = () => undefined;

export const haptics: Haptics = { tap: silent, success: silent, warning: silent, error: silent };
