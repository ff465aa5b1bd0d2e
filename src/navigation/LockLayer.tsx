import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { LockedContext, TopLayer } from '@/components/DialogFrame';
import type { RootState } from '@/core/state';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { backButton } from '@/platform/backButton';

import { _navPages } from './pages';
import { InAppNotificationHost } from './push/InAppNotification';

/** The lock always is the current page while it is in the stack. */
export const isLocked = ({ routerReducer }: RootState): boolean =>
  routerReducer.route?.title === _navPages.LockScreen.title;

/** Puts the lock over open dialogs and the camera too; they keep what was typed in them. */
export function LockLayer({ children }: { children: ReactNode }) {
  const { LockScreen } = useScreenTexts();
  return (
    <View style={styles.page}>
      <TopLayer
        isVisible
        label={LockScreen.lbl_EnterPin}
        isAnimated={false}
        onRequestClose={backButton.leave}
      >
        <LockedContext value={false}>
          <SafeAreaProvider style={styles.page}>
            {children}
            <InAppNotificationHost />
          </SafeAreaProvider>
        </LockedContext>
      </TopLayer>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
