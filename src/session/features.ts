import { initialFeatureFlags, type FeatureFlag, type FeatureFlags } from '@/core/state/user';

/** A feature that is listed sets the flag of its name, but for one that goes by another name. */
const nameOf = (flag: string): string =>
  flag === 'emptyStatesSupported' ? 'internetConnectionScreen' : flag.replace(/Supported$/, '');

/** Every flag, on or off, so that nothing of another company's list stays behind. */
export const toFeatureFlags = (features?: readonly string[] | null): FeatureFlags => {
  const flags = initialFeatureFlags();
  for (const flag of Object.keys(flags) as FeatureFlag[]) {
    flags[flag] = features?.includes(nameOf(flag)) ?? false;
  }
  // A company lists this one to turn the feedback off.
  flags.clockingShiftFeedbackSupported = !flags.clockingShiftFeedbackSupported;
  return flags;
};
