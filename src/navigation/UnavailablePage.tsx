import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

import type { ScreenProps } from './screenProps';

/** Stands in for a page that this version of the app doesn't have. */
export function UnavailablePage({ route }: ScreenProps) {
  return (
    <View style={styles.page} testID="unavailable-page">
      {route.navTitle ? (
        <Text variant="title" style={styles.centred} accessibilityRole="header">
          {route.navTitle}
        </Text>
      ) : null}
      <Text color={Color.darkGrey} style={styles.message}>
        This page isn’t available in this version of the app yet.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: Space.size4x },
  centred: { textAlign: 'center' },
  message: { marginTop: Space.size1x, textAlign: 'center' },
});
