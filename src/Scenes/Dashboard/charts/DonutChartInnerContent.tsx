/*
 * Writes one figure, or two on one line, into the space it is given, and writes nothing for an
 * empty list or for more than two entries. A value above 99 reads 99+.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { FontSize } from '@/core/theme';

import { formatValue } from './values';

interface DonutChartInnerContentProps {
  data?: readonly { value: number; color: string }[];
}

/** One number, or two with a slash between them. */
export function DonutChartInnerContent({ data = [] }: DonutChartInnerContentProps) {
  const [first, second] = data;
  // The test is on entries, not on their values, so a count of 0 is still written.
  if (!first || data.length > 2) {
    return null;
  }
  return (
    <View testID="root" style={styles.row}>
      <Text isBold color={first.color} style={[styles.value, second ? styles.atEnd : styles.centred]}>
        {formatValue(first.value)}
      </Text>
      {second && (
        <>
          <Text style={styles.slash}>/</Text>
          <Text isBold color={second.color} style={styles.value}>
            {formatValue(second.value)}
          </Text>
        </>
      )}
    </View>
  );
}

/**
 * Two figures take 8 parts of the width each and the slash 1, so the slash keeps to the middle:
 * 170 across gives 80, 10 and 80.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'stretch' },
  value: { flex: 8, fontSize: FontSize.heading },
  atEnd: { textAlign: 'right' },
  centred: { textAlign: 'center' },
  slash: { flex: 1, fontSize: FontSize.heading, textAlign: 'center' },
});
