import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

import type { Hashing } from './hashing.types';

/** The package has its own browser side, so this file serves all platforms. */
export const hashing: Hashing = {
  sha256: (text) => digestStringAsync(CryptoDigestAlgorithm.SHA256, text),
};
