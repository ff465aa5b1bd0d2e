/*
 * Draws a list of addresses below an input, one row for each suggestion, and hands the id of a
 * pressed row to the caller. It keeps no state: the caller decides when the list loads, hides or
 * has rows. Each row's text is cut into runs by its highlight ranges, and the highlighted runs are
 * drawn bold and black within the grey rest.
 */
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { keepsFocus, Touchable } from '@/components/Touchable';
import type { AddressSuggestion } from '@/core/state/authorization';
import { Color, Space } from '@/core/theme';

interface AddressSuggestionsProps {
  fields?: readonly AddressSuggestion[];
  isLoading?: boolean;
  isHidden?: boolean;
  onSelect: (id: string) => void;
}

const ROW_HEIGHT = 45;

interface Run {
  text: string;
  isHighlighted: boolean;
}

/** The text in pieces, by ranges such as "0-2,3-7", whose end is the first position behind them. */
function toRuns(text: string, highlight: string | null | undefined): Run[] {
  // A null, undefined or empty highlight leaves no ranges, so the whole text becomes one plain
  // run.
  const ranges = (highlight ?? '')
    .split(',')
    .filter(Boolean)
    .map((range) => range.split('-').map(Number) as [number, number]);
  const runs: Run[] = [];
  // End of the last range taken. "12 Main St" with "0-2,3-7" gives "12" bold, " " plain, "Main"
  // bold and " St" plain. The ranges must ascend without overlap, or text would appear twice.
  let position = 0;
  for (const [start, end] of ranges) {
    runs.push({ text: text.slice(position, start), isHighlighted: false });
    runs.push({ text: text.slice(start, end), isHighlighted: true });
    position = end;
  }
  runs.push({ text: text.slice(position), isHighlighted: false });
  // A range at either end of the text, or two that touch, leave empty pieces, which are dropped
  // here.
  return runs.filter((run) => run.text !== '');
}

/** Addresses that begin like the one being typed, under its field. */
export function AddressSuggestions({
  fields = [],
  isLoading = false,
  isHidden = false,
  onSelect,
}: AddressSuggestionsProps) {
  // Loading is checked before hiding, so a caller may set both and still get the loader.
  if (isLoading) return <Loader size="small" style={styles.loader} />;
  if (isHidden) return null;
  return (
    <View testID="root" {...keepsFocus} style={styles.panel}>
      {fields.map(({ id, text, highlight }) => (
        <Touchable
          key={id}
          testID="address-suggestion"
          accessibilityLabel={text}
          pressedOpacity={0.7}
          onPress={() => onSelect(id)}
          style={styles.row}
        >
          <Text variant="small" numberOfLines={2}>
            {toRuns(text, highlight).map((run, index) => (
              <Text
                key={index}
                variant="small"
                isBold={run.isHighlighted}
                color={run.isHighlighted ? Color.black : Color.darkGrey}
              >
                {run.text}
              </Text>
            ))}
          </Text>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { flex: 0, height: ROW_HEIGHT },
  // Over the page's side margins, as wide as the screen.
  panel: { marginHorizontal: -Space.size2x, backgroundColor: Color.lightestGrey },
  row: {
    height: ROW_HEIGHT,
    paddingHorizontal: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
});
