/*
 * Gathers the two choice pages under their component names.
 */
import { Select } from './Select';
import { SelectPreloaded } from './SelectPreloaded';

export const screens = { Select, SelectPreloaded };
