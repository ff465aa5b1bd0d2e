/*
 * Nests the providers that the whole app draws in, and lays the hosts for notices, alerts and
 * toasts over the navigator. The lock state is read once here and handed down by context;
 * LockLayer sets that context back to false for what it draws itself.
 */
import { Dimensions, StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

import { LockedContext } from '@/components/DialogFrame';
import { GlobalAlert } from '@/components/GlobalAlert';
import { ThemeProvider } from '@/components/theme';
import { ToastHost } from '@/components/ToastHost';
import { useAppSelector } from '@/core/hooks';
import { GestureRoot } from '@/platform/gestures';
import { AmplifyProvider } from '@/session/sso';

import { AppLayer } from './AppLayer';
import { isLocked as getIsLocked } from './LockLayer';
import { InAppNotificationHost } from './push/InAppNotification';
import { AppStateWatcher } from './watcher/AppStateWatcher';

/** A browser measures only what has been drawn, and would draw nothing before. */
const firstMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** The root of everything on the screen; later children lie above earlier ones. */
export function AppRoot() {
  // While the lock page is current, LockLayer mounts a notification host of its own, so this one
  // gives way and there are not two at once. It is mounted anew when the lock goes.
  const isLocked = useAppSelector(getIsLocked);
  return (
    <AmplifyProvider>
      <ThemeProvider>
        <SafeAreaProvider initialMetrics={firstMetrics}>
          <GestureRoot style={styles.root}>
            <LockedContext value={isLocked}>
              <AppLayer />
              {isLocked ? null : <InAppNotificationHost />}
              <GlobalAlert />
              <ToastHost />
              <AppStateWatcher />
            </LockedContext>
          </GestureRoot>
        </SafeAreaProvider>
      </ThemeProvider>
    </AmplifyProvider>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
