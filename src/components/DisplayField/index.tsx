import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Color } from '@/core/theme';

interface DisplayFieldProps {
  title: string;
  value: string;
  isBorderless?: boolean;
  hasBoldTitle?: boolean;
  valueStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** A read-only row: what it is on the left, its value on the right. */
export function DisplayField({
  title,
  value,
  isBorderless = false,
  hasBoldTitle = false,
  valueStyle,
  testID,
}: DisplayFieldProps) {
  return (
    <View testID={testID} style={[styles.row, isBorderless && styles.borderless]}>
      <Text isBold={hasBoldTitle} style={styles.title}>
        {title}
      </Text>
      <View style={styles.value}>
        <Text style={[styles.valueText, valueStyle]}>{value}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingVertical: 13,
    borderBottomWidth: 1,
    borderColor: Color.lightGrey,
  },
  borderless: { borderBottomWidth: 0 },
  title: { flexShrink: 1 },
  value: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginLeft: 13 },
  valueText: { textAlign: 'right' },
});
