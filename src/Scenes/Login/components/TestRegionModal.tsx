/*
 * Covers the app with a request to restart once the test region has been switched on or off. It
 * compares the present setting with the one found at mounting, and offers no way to close.
 */
import { useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { isTestRegionEnabled } from '@/session/selectors';

/** Analytics and error reporting are set up for one environment at start-up, so a change needs a new start. */
export function TestRegionModal() {
  const isTestRegion = useAppSelector(isTestRegionEnabled);
  // The initial value is kept for the life of the component, and later changes of the store don't
  // touch it.
  const [atFirst] = useState(isTestRegion);
  const [hasChanged, setHasChanged] = useState(false);
  // Once set, the flag stays, so switching back doesn't take the request away. Setting state
  // during render makes React draw again at once, and the test of hasChanged keeps that from going
  // round for ever.
  if (!hasChanged && isTestRegion !== atFirst) {
    setHasChanged(true);
  }

  return (
    <Modal visible={hasChanged} animationType="slide">
      <View style={styles.page}>
        <Text variant="title" style={styles.text}>
          Please restart the app to apply changes
        </Text>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: Space.size3x, backgroundColor: Color.white },
  text: { textAlign: 'center' },
});
