/*
 * Holds the pieces that show a department: a dotted name and a count of people. The pressable row
 * of the list and the header above the open department's shifts both combine these two, each
 * passing its own styles to share out the width.
 */
import { memo } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ForwardArrow } from '@/components/ForwardArrow';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import type { AttendanceDepartment } from '@/core/state/attendance';
import { Color, Space } from '@/core/theme';

interface DotLabelProps {
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * The caller's style comes last and overrides the base. A long name is cut to one line.
 */
export function DotLabel({ text = '', style }: DotLabelProps) {
  const { colors } = useThemeColors();
  return (
    <View style={[styles.dotLabel, style]}>
      <View style={[styles.dot, { backgroundColor: colors.ORANGE }]} />
      <Text numberOfLines={1} style={styles.label}>
        {text}
      </Text>
    </View>
  );
}

interface PeopleCountProps {
  count?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * The default covers only undefined, which shows as 0.
 */
export const PeopleCount = ({ count = 0, style }: PeopleCountProps) => (
  <View style={[styles.people, style]}>
    <View style={styles.frame}>
      <Icon name={Icon.kw.user} size={18} style={styles.person} />
    </View>
    <Text style={styles.count}>{count}</Text>
  </View>
);

interface DepartmentRowProps {
  item: AttendanceDepartment;
  onPress: (item: AttendanceDepartment) => void;
}

/**
 * `memo` compares by identity, so a row is spared a drawing only if both `item` and `onPress` are
 * the same as before. The item is handed back on a press, which lets one handler serve all rows.
 */
export const DepartmentRow = memo(function DepartmentRow({ item, onPress }: DepartmentRowProps) {
  return (
    <Touchable testID="departments-list-item" onPress={() => onPress(item)} style={styles.row}>
      <DotLabel text={item.DepartmentName} style={styles.name} />
      <PeopleCount count={item.EmployeeCount} style={styles.rowCount} />
      <ForwardArrow style={styles.arrow} imageStyle={styles.arrowIcon} />
    </Touchable>
  );
});

/** Above the shifts of an open department. */
export const DepartmentHeader = ({ name, count }: { name: string; count: number }) => (
  <View style={styles.header}>
    <DotLabel text={name} style={styles.headerName} />
    <PeopleCount count={count} style={styles.headerCount} />
  </View>
);

/**
 * The flex shares of a row add up to 100 (65 + 25 + 10), as do those of the header (60 + 40): of
 * 400 points inside the padding, a row gives 260 to the name, 100 to the count and 40 to the
 * arrow. The dot and the frame are circles because their radius is half their width, 4 of 8 and 18
 * of 36. `flexShrink` makes a long label give way instead of pushing past its share.
 */
const styles = StyleSheet.create({
  dotLabel: { flexDirection: 'row', alignItems: 'center', gap: Space.size1x },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { flexShrink: 1 },
  people: { flexDirection: 'row', alignItems: 'center', gap: Space.size1x },
  frame: {
    width: 36,
    height: 36,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: Color.lightGrey,
    alignItems: 'center',
    justifyContent: 'center',
  },
  person: { opacity: 0.5 },
  count: { fontSize: 27 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
  },
  name: { flex: 65 },
  rowCount: { flex: 25 },
  arrow: { flex: 10 },
  arrowIcon: { opacity: 0.7 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.border,
  },
  headerName: { flex: 60 },
  headerCount: { flex: 40, justifyContent: 'flex-end' },
});
