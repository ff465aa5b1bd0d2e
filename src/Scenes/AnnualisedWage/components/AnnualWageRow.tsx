/*
 * Lays out one line of text with an optional label before its value.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Space } from '@/core/theme';

interface AnnualWageRowProps {
  label?: string | null;
  value?: string;
  isBold?: boolean;
  /** The value stands at the other end of the row. */
  isSpaced?: boolean;
}

export function AnnualWageRow({
  label = null,
  value = '',
  isBold = false,
  isSpaced = false,
}: AnnualWageRowProps) {
  // A null or empty label is left out altogether, dash included. Otherwise 'Leave' with '8h' reads
  // 'Leave - 8h', or, when spaced, stands as two texts at opposite ends with no dash.
  return (
    <View testID="root" style={[styles.row, isSpaced && styles.spaced]}>
      {label ? (
        <Text testID="label" variant="small" isBold={isBold} style={styles.text}>
          {isSpaced ? label : `${label} - `}
        </Text>
      ) : null}
      <Text variant="small" isBold={isBold} style={styles.text}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 3 },
  spaced: { justifyContent: 'space-between', gap: Space.size2x },
  text: { flexShrink: 1 },
});
