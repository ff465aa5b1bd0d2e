/*
 * Draws one row of the list of leave: a coloured strip, the employee, and the dates from start to
 * end with the status in words. The `Action` of the item looks up colour and text together in one
 * table, so the two can't disagree. The row keeps no state; a press hands the whole item back to
 * the caller, which decides what opens.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { ForwardArrow } from '@/components/ForwardArrow';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { parseDate } from '@/core/sharedFunctions';
import type { LeaveApprovalEntry } from '@/core/state/approvals';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface LeaveRequestItemProps {
  item: LeaveApprovalEntry;
  /**
   * Memo compares this by identity: a new function at each render draws every row again, even when
   * its item is the same.
   */
  onPress: (item: LeaveApprovalEntry) => void;
}

/**
 * The list takes it for its skeleton rows too, so placeholders and loaded rows are equally high.
 */
export const ROW_HEIGHT = 100;

/** Who asks for which leave, and where the request stands. */
export const LeaveRequestItem = memo(function LeaveRequestItem({ item, onPress }: LeaveRequestItemProps) {
  const { colors } = useThemeColors();
  const { Calendar } = useScreenTexts();
  // Built while rendering, since the green comes from the theme and the texts from the language.
  // The `undefined` in the type makes the lookup below handle an unknown key: an action such as
  // 'EXPIRED' leaves the strip without a colour and the status out, but the row still shows.
  const looks: Record<string, { backgroundColor: string; text: string } | undefined> = {
    REQUESTED: { backgroundColor: Color.lightGrey, text: Calendar.str_CalendarStatuses_requested },
    APPROVED: { backgroundColor: colors.GREEN, text: Calendar.str_CalendarStatuses_approved },
    DECLINED: { backgroundColor: Color.red, text: Calendar.str_CalendarStatuses_declined },
    CANCELLED: { backgroundColor: Color.red, text: Calendar.str_CalendarStatuses_cancelled },
  };
  // Services newer than the app may know more.
  const { backgroundColor, text: status } = looks[item.Action] ?? {};
  return (
    <Touchable testID="leave-request-item" onPress={() => onPress(item)} style={styles.row}>
      <View style={styles.status}>
        <View style={[styles.line, { backgroundColor }]} />
        <View style={[styles.dot, { backgroundColor }]} />
      </View>
      <EmployeeAvatar employee={item} />
      <View style={styles.body}>
        <Text isBold numberOfLines={2}>
          {item.EmployeeName}
        </Text>
        <Text variant="small" numberOfLines={1}>
          {item.EmployeeCode}
        </Text>
        <Text variant="caption" numberOfLines={1} color={Color.darkGrey}>
          {item.ShiftType}
        </Text>
      </View>
      <View style={styles.dates}>
        <Text variant="caption">{parseDate(item.StartTime)}</Text>
        <Text variant="caption">-</Text>
        <Text variant="caption">{parseDate(item.EndTime)}</Text>
        {status && (
          <Text variant="caption" isBold>
            {status}
          </Text>
        )}
      </View>
      <ForwardArrow imageStyle={styles.arrow} />
    </Touchable>
  );
});

/**
 * Half of it, 5.5, is the radius, which makes the square a circle.
 */
const DOT = 11;

/**
 * The line is positioned absolutely in the stretched status column, so it runs the full height of
 * the row behind the centred dot and takes no room from it.
 */
const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size1x,
    paddingRight: Space.size1_5x,
    backgroundColor: Color.white,
  },
  status: { width: Space.size2_5x, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', top: 0, bottom: 0, width: 2 },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
  body: { flex: 1 },
  dates: { alignItems: 'center' },
  arrow: { opacity: 0.7 },
});
