/*
 * Draws the top row of a card, a coloured dot and one line of text that is cut off when too long.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Space } from '@/core/theme';

export interface DotColors {
  border: string;
  background: string;
}

/** What the card is about. The dot hangs in the card's left margin. */
export const AgendaItemHeader = ({ dotColors, text = '' }: { dotColors: DotColors; text?: string }) => (
  <View style={styles.row}>
    <View style={styles.slot}>
      <View
        testID="calendar-item-dot"
        style={[styles.dot, { borderColor: dotColors.border, backgroundColor: dotColors.background }]}
      />
    </View>
    <Text variant="small" numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </View>
);

/**
 * The row starts `size3x` further left and the slot is just as wide, so the text begins where the
 * card's other content does.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: -Space.size3x },
  slot: { width: Space.size3x, alignItems: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 2 },
  text: { flexShrink: 1 },
});
