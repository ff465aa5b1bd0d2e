import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

import { GlobalAlert } from '@/components/GlobalAlert';
import { ThemeProvider } from '@/components/theme';
import { ToastHost } from '@/components/ToastHost';
import { AmplifyProvider } from '@/session/sso';

import { AppLayer } from './AppLayer';
import { InAppNotificationHost } from './push/InAppNotification';
import { AppStateWatcher } from './watcher/AppStateWatcher';

/** The root of everything on the screen; later children lie above earlier ones. */
export function AppRoot() {
  return (
    <AmplifyProvider>
      <ThemeProvider>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <GestureHandlerRootView style={styles.root}>
            <AppLayer />
            <InAppNotificationHost />
            <GlobalAlert />
            <ToastHost />
            <AppStateWatcher />
          </GestureHandlerRootView>
        </SafeAreaProvider>
      </ThemeProvider>
    </AmplifyProvider>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
