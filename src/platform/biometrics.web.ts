import type { Biometrics } from './biometrics.types';

const refuse = async (): Promise<never> => {
  throw Object.assign(new Error('A browser has no biometric sensor for the app'), { code: 'NOT_AVAILABLE' });
};

/** A page gets no face or finger to check; the PIN alone locks the app there. */
export const biometrics: Biometrics = { getSupportedType: refuse, authenticate: refuse };
