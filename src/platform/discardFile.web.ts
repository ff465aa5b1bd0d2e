/*
 * Frees the picture held in memory behind an object address.
 */
import type { DiscardFile } from './discardFile.types';

export const discardFile: DiscardFile = (uri) => URL.revokeObjectURL(uri);
