import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import { Color } from '@/core/theme';

/** Whether the lock will be asked for when the app comes back. */
const isCovered = ({
  userReducer,
  appSettingsReducer,
  appAuthenticationReducer,
  routerReducer,
}: RootState): boolean =>
  appSettingsReducer.appState === 'background' &&
  userReducer.lockScreenSupported &&
  !appSettingsReducer.isActivityBlocked &&
  Boolean(routerReducer.route?.isProtected) &&
  (appAuthenticationReducer.isPincodeEnabled || appAuthenticationReducer.isBiometricsEnabled);

/** Hides the page of an app that was left, so that it doesn't show for a moment before the lock lies over it. */
export function LockCover() {
  return useAppSelector(isCovered) ? <View testID="lock-cover" style={styles.cover} /> : null;
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: 20, backgroundColor: Color.white },
});
