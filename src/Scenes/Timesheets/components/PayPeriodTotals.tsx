/*
 * Adds up the shifts and the worked time of the days it is given and shows both sums in one row.
 * It keeps no state, so the sums follow the items on each render.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { NumberExt } from '@/core/helpers/NumberExt';
import type { PayPeriodDay } from '@/core/state/timesheets';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

export function PayPeriodTotals({ items }: { items: readonly PayPeriodDay[] }) {
  const { TimesheetEditor } = useScreenTexts();
  const shiftsCount = items.reduce((sum, { Count }) => sum + Count, 0);
  // Minutes are added first and divided once, so trimming touches only the final sum: 450 and 480
  // minutes make 930, which is 15.5 hours. An empty list gives 0.
  const hoursCount = NumberExt.trimDecimal(items.reduce((sum, { NetMins }) => sum + NetMins, 0) / 60);
  return (
    <View style={styles.row}>
      <Text variant="caption" color={Color.white}>
        {`${TimesheetEditor.str_Shifts} ${shiftsCount}`}
      </Text>
      <View style={styles.divider} />
      <Text variant="caption" color={Color.white}>
        {`${TimesheetEditor.str_Hours} ${hoursCount}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.size1x },
  divider: { width: 2, height: 12, backgroundColor: Color.white },
});
