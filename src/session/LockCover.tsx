import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import { Color } from '@/core/theme';

import { isLockNeeded } from './selectors';

const isCovered = (state: RootState): boolean =>
  state.appSettingsReducer.appState === 'background' && isLockNeeded(state);

/** Hides the page of an app that was left, so that it doesn't show for a moment before the lock lies over it. */
export function LockCover() {
  return useAppSelector(isCovered) ? <View testID="lock-cover" style={styles.cover} /> : null;
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: 20, backgroundColor: Color.white },
});
