import { createHash, randomBytes, randomInt } from 'node:crypto';

/** The same key for the same words at every start. */
export const guid = (...words: (string | number)[]): string => {
  const hex = createHash('sha256').update(words.join('/')).digest('hex');
  return [
    hex.slice(0, 8),
    hex.slice(8, 12),
    `4${hex.slice(13, 16)}`,
    `a${hex.slice(17, 20)}`,
    hex.slice(20, 32),
  ].join('-');
};

/** The key in the link by which an employee is asked to confirm the hours of the last pay period. */
export const confirmationKeyOf = (employeeKey: string): string => guid('annual-wage', employeeKey);

/** A fresh key for a record that somebody makes. */
export const newGuid = (): string => guid(randomBytes(16).toString('hex'));

export const newToken = (): string => randomBytes(24).toString('base64url');

export const newCode = (digits = 6): string => String(randomInt(10 ** digits)).padStart(digits, '0');
