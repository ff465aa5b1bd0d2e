/*
 * Hashes through Web Crypto, which browsers offer only to pages in a secure context.
 */
import type { Hashing } from './hashing.types';

export const hashing: Hashing = {
  async sha256(text) {
    const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
    // Without the padding a byte of 10 would give "a" for "0a", and the digest would lose a digit.
    return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('');
  },
};
