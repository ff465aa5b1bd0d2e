import type { RootState } from '@/core/state';

/** Nobody sees the app. */
export const isAppAway = ({ appSettingsReducer: { appState } }: RootState): boolean =>
  appState === 'background' || appState === 'inactive';
