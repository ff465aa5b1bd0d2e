import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '@/components/Text';
import { Color } from '@/core/theme';

interface DisplayFieldProps {
  title: string;
  value?: string | null;
  /** Puts the value below the title, for long texts. */
  isVertical?: boolean;
  /** The value can be marked and copied. */
  isSelectable?: boolean;
  isBorderless?: boolean;
  hasBoldTitle?: boolean;
  valueStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** A read-only row: what it is on the left, its value on the right or below. */
export function DisplayField({
  title,
  value = '',
  isVertical = false,
  isSelectable = false,
  isBorderless = false,
  hasBoldTitle = false,
  valueStyle,
  testID,
}: DisplayFieldProps) {
  return (
    <View
      testID={testID}
      style={[styles.field, !isVertical && styles.row, isBorderless && styles.borderless]}
    >
      <Text isBold={hasBoldTitle} style={styles.title}>
        {title}
      </Text>
      <View style={isVertical ? styles.below : styles.beside}>
        <Text selectable={isSelectable} style={[!isVertical && styles.valueText, valueStyle]}>
          {value}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { paddingVertical: 13, borderBottomWidth: 1, borderColor: Color.lightGrey },
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  borderless: { borderBottomWidth: 0 },
  title: { flexShrink: 1 },
  beside: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginLeft: 13 },
  below: { marginTop: 13 },
  valueText: { textAlign: 'right' },
});
