import type { Biometrics } from './biometrics.types';

/** A page gets no fingerprint to check: a question of the browser stands where a phone shows its sensor. */
export const biometrics: Biometrics = {
  getSupportedType: async () => 'TouchID',
  async authenticate({ title, reason, sensorDescription }) {
    if (window.confirm([title, reason || sensorDescription].filter(Boolean).join('\n'))) return true;
    throw Object.assign(new Error('Canceled'), { code: 'USER_CANCELED' });
  },
};
