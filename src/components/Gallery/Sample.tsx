/*
 * Stacks a small grey caption and the controls it is given, with one gap between them all, so
 * several controls can share a single caption.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

/** A named state of a control within its gallery card. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.sample}>
      <Text variant="caption" color={Color.darkGrey}>
        {name}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ sample: { gap: Space.size0_5x } });
