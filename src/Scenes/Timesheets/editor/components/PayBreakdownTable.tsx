/*
 * Lists the pay types of the timesheet with their units and cost, framed by a header and a total
 * line. The entries come from the store, and all lines go through the same Line component, which
 * keeps the columns aligned. A cost that isn't a number is shown as withheld, and that carries
 * over to the total.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { NumberExt } from '@/core/helpers/NumberExt';
import { useAppSelector } from '@/core/hooks';
import { L10n } from '@/core/services';
import type { PayBreakdownEntry } from '@/core/state/timesheetEditor';
import { Color, Space } from '@/core/theme';
import { l, useScreenTexts } from '@/localisation/l';

const formatNumber = (value: number): string => String(NumberExt.trimDecimal(value, 2));

/**
 * Missing values count as 0, so units of 7.5 and null add up to 7.5.
 */
const sum = (entries: PayBreakdownEntry[], field: 'Units' | 'Cost'): number =>
  entries.reduce((total, entry) => total + (entry[field] ?? 0), 0);

/** How the timesheet is paid. Some may see the hours and not the money. */
export const PayBreakdownTable = memo(function PayBreakdownTable() {
  // These texts supply the fallback heading for the units. The choice below uses || so that an
  // empty company text counts as missing too: '' followed by 'Pieces' gives 'Pieces'.
  const { AppCommon } = useScreenTexts();
  const entries = useAppSelector((state) => state.timesheetEditorReducer.payBreakdown);
  const getCost = (cost: number | null) =>
    typeof cost === 'number' ? L10n.formatCurrency(cost) : AppCommon.str_Withheld;
  // A company may name the units alone: that counts before our own heading.
  const units = l.AppCommon.str_UnitsHours || l.AppCommon.str_Units || AppCommon.str_UnitsHours;
  // One withheld cost withholds the total. With costs of 200 and null, a total of 200 would pass
  // for the full amount. With no entries this is true and the total is a formatted 0.
  const isCostKnown = entries.every(({ Cost }) => typeof Cost === 'number');
  return (
    <View style={styles.table}>
      <Line isHeader cells={[AppCommon.str_PayType, units, AppCommon.str_Cost]} />
      {entries.map(({ PayType, Units, Cost }, index) => (
        <Line key={index} cells={[PayType, formatNumber(Units ?? 0), getCost(Cost)]} />
      ))}
      <Line
        isFooter
        cells={[
          AppCommon.str_Total,
          formatNumber(sum(entries, 'Units')),
          getCost(isCostKnown ? sum(entries, 'Cost') : null),
        ]}
      />
    </View>
  );
});

interface LineProps {
  /**
   * The order must match the columns array at the end, as cells get their style by position.
   */
  cells: [payType: string, units: string, cost: string];
  isHeader?: boolean;
  isFooter?: boolean;
}

/**
 * The footer alone has no rule beneath it.
 */
const Line = ({ cells, isHeader, isFooter }: LineProps) => (
  <View style={[styles.line, !isFooter && styles.ruled]}>
    {cells.map((text, column) => (
      <Text
        key={column}
        variant={isHeader ? 'caption' : 'small'}
        color={isHeader ? Color.darkGrey : undefined}
        isBold={isFooter}
        style={columns[column]}
      >
        {text}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  table: { paddingVertical: Space.size1x },
  line: { flexDirection: 'row', gap: Space.size1x, paddingVertical: Space.size1_25x },
  ruled: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Color.lightGrey },
  payType: { flex: 5 },
  number: { flex: 3, textAlign: 'right' },
});
/**
 * Units and cost share one right-aligned style, so their figures line up under each other.
 */
const columns = [styles.payType, styles.number, styles.number];
