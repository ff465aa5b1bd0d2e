/*
 * Gathers the two selection pages into one record for lookup.
 */
import { SelectEntryPoint } from './SelectEntryPoint';
import { SelectInstancePage } from './SelectInstancePage';

export const screens = { SelectEntryPoint, SelectInstancePage };
