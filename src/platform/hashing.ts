/*
 * Leaves SHA-256 to `expo-crypto`, whose digest comes as hexadecimal unless told otherwise.
 */
import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

import type { Hashing } from './hashing.types';

export const hashing: Hashing = {
  sha256: (text) => digestStringAsync(CryptoDigestAlgorithm.SHA256, text),
};
