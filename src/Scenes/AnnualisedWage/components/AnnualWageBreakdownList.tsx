/*
 * Lists the parts of the period as touchable rows, each with its period, its totals and an arrow.
 * A press hands the row's entry to the page that owns the list, which decides where to go.
 */
import { StyleSheet, View } from 'react-native';

import { ForwardArrow } from '@/components/ForwardArrow';
import { Touchable } from '@/components/Touchable';
import type { AnnualWageBreakdownEntry } from '@/core/state/annualisedWage';
import { Color, Space } from '@/core/theme';

import { AnnualWageHours } from './AnnualWageHours';
import { AnnualWageRow } from './AnnualWageRow';

interface AnnualWageBreakdownListProps {
  /**
   * Rows are keyed by position, because an entry carries no id. An empty array leaves an empty
   * view.
   */
  data: AnnualWageBreakdownEntry[];
  onPress: (item: AnnualWageBreakdownEntry) => void;
}

/** The parts of the period, few enough to stand in a page that scrolls. */
export const AnnualWageBreakdownList = ({ data, onPress }: AnnualWageBreakdownListProps) => (
  <View testID="root">
    {data.map((item, index) => (
      <Touchable
        key={index}
        testID="breakdown"
        onPress={() => onPress(item)}
        style={index > 0 && styles.separated}
      >
        <View style={styles.row}>
          <View style={styles.texts}>
            <AnnualWageRow isBold value={item.period} />
            <AnnualWageHours workHours={item.workHours} leaveHours={item.leaveHours} />
          </View>
          <ForwardArrow />
        </View>
      </Touchable>
    ))}
  </View>
);

/**
 * The line belongs to the top of each row but the first, so three rows have two lines between
 * them.
 */
const styles = StyleSheet.create({
  separated: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Color.lightGrey },
  row: { flexDirection: 'row', padding: Space.size3x },
  texts: { flex: 1 },
});
