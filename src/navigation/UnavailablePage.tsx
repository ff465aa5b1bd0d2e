import { StyleSheet, View } from 'react-native';

import { LogoHeader } from '@/components/LogoHeader';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

import type { ScreenProps } from './screenProps';

/** Stands in for a page that this version of the app doesn't have. */
export function UnavailablePage({ route, navigator }: ScreenProps) {
  return (
    <View style={styles.page} testID="unavailable-page">
      {/* Pages before the sign-in have no bar to leave them by. */}
      {route.navBarLockMode && <LogoHeader navigatorStepBack={() => navigator.popPage(route)} />}
      <View style={styles.content}>
        {route.navTitle ? (
          <Text variant="title" style={styles.centred} accessibilityRole="header">
            {route.navTitle}
          </Text>
        ) : null}
        <Text color={Color.darkGrey} style={styles.message}>
          This page isn’t available in this version of the app yet.
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: Space.size4x },
  centred: { textAlign: 'center' },
  message: { marginTop: Space.size1x, textAlign: 'center' },
});
