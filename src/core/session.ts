import { config } from '@/core/config';
import type { RootState } from '@/core/state';

/** What core reads of the session; the selectors of `@/session` hand it on. */

export const isLoggedIn = (state: RootState): boolean => Boolean(state.userReducer.centralApiSessionToken);

const NO_INSTANCE = {};

/** The instance that the person works in, or an empty record. */
export const getCurrentInstance = ({
  userReducer: { instances },
}: RootState): Partial<RootState['userReducer']['instances'][number]> =>
  instances?.find(({ isDefault }) => isDefault) ?? NO_INSTANCE;

export const getFullName = ({ userReducer: { firstName, lastName } }: RootState): string =>
  `${firstName} ${lastName}`;

/** Every company of the person runs in the cloud. */
export const isCloudOnly = (state: RootState): boolean =>
  state.userReducer.instances.every(({ instanceType }) => instanceType === 'KW Cloud');

export const isTestRegionEnabled = (state: RootState): boolean =>
  state?.appSettingsReducer?.regionId === config.regions[0]?.id;
