/*
 * Deletes the file at an address; a missing one is no error.
 */
import { File } from 'expo-file-system';

import type { DiscardFile } from './discardFile.types';

export const discardFile: DiscardFile = (uri) => {
  const file = new File(uri);
  if (file.exists) file.delete();
};
