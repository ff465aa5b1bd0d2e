/*
 * Draws a scrolling list of fund matches by name and postcode, and passes the ABN and name of a
 * pressed row to the caller. It keeps no state: the matches and the loading flag come from the
 * parent. The scroll view lets a tap reach its row at once even while the keyboard is open.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { keepsFocus, Touchable } from '@/components/Touchable';
import type { FundMatch } from '@/core/state/authorization';
import { Color, Space } from '@/core/theme';

interface FundSuggestionListProps {
  isLoading: boolean;
  items: readonly FundMatch[];
  /**
   * The ABN arrives as a string, since the row converts ABN.Value before the call.
   */
  onSelect: (abn: string, name: string) => void;
}

/** Funds with a name like the one being typed. */
export function FundSuggestionList({ isLoading, items, onSelect }: FundSuggestionListProps) {
  if (isLoading) return <Loader size="small" style={styles.loader} />;
  // Without matches nothing is drawn.
  if (items.length === 0) return null;
  return (
    <ScrollView
      testID="root"
      {...keepsFocus}
      nestedScrollEnabled
      keyboardShouldPersistTaps="always"
      style={styles.list}
    >
      {items.map(({ ABN, FundName, Location }, index) => {
        // A missing postcode is left out together with its comma: "Harbour Fund, 2000" or just
        // "Harbour Fund".
        const text = [FundName.Name, Location?.Postcode].filter(Boolean).join(', ');
        return (
          <Touchable
            key={index}
            testID="fund-suggestion"
            accessibilityLabel={text}
            onPress={() => onSelect(String(ABN.Value), FundName.Name)}
            style={styles.row}
          >
            <Text variant="small">{text}</Text>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  loader: { flex: 0, height: 45 },
  list: { maxHeight: 212, marginHorizontal: -Space.size2x, backgroundColor: Color.lightestGrey },
  row: {
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
});
