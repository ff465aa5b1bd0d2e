/*
 * Renders one row of the list: a head with the employee, then lines for rostered time, adjusted
 * time, net hours, reason and, if wanted, shift type. The row keeps no state. Whether isChecked is
 * given and whether the arrow is visible decide between them if it acts as a checkbox, a link or
 * plain text. It is memoised, so it renders again only when a prop or the texts change.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/Checkbox';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { ForwardArrow } from '@/components/ForwardArrow';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { DateTimeHelper, type DateValue } from '@/core/dates';
import { StringExt } from '@/core/helpers/StringExt';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface TimesheetAuthListItemProps {
  item: TimesheetAuthRow;
  /**
   * The row hands itself over, so a single handler can serve the whole list.
   */
  onPress: (item: TimesheetAuthRow) => void;
  /** Left out while rows can't be selected. */
  isChecked?: boolean;
  /**
   * Also decides how the row is announced: without the arrow and outside selection it is read as
   * text.
   */
  isArrowVisible: boolean;
  hasShiftType: boolean;
  /** Pattern for times of day. */
  timeFormat: string;
}

/** A planned shift or a timesheet: whose it is, the times it was planned for, and those that will be paid. */
export const TimesheetAuthListItem = memo(function TimesheetAuthListItem({
  item,
  onPress,
  isChecked,
  isArrowVisible,
  hasShiftType,
  timeFormat,
}: TimesheetAuthListItemProps) {
  const { Common, TimesheetAuthorisation, TimesheetEditor } = useScreenTexts();
  // Compared with undefined because false is a real value here: a row that can be selected but
  // isn't yet.
  const isSelectable = isChecked !== undefined;

  // An undefined pause leaves the break out, while null counts as a break of 0 minutes. So 30 adds
  // "(30 …)" after the range, null adds "(0 …)" and undefined adds nothing.
  const times = (start: DateValue, end: DateValue, pause: number | null | undefined) =>
    DateTimeHelper.formatRange(start ?? null, end ?? null, timeFormat) +
    (pause === undefined ? '' : ` (${pause ?? 0} ${TimesheetAuthorisation.str_MinsBreak})`);
  // Only a row with a roster item has a planned break to speak of: there a missing one becomes
  // null and shows as 0, otherwise the part is left out.
  const rosteredBreak = item.RosterItemGuidKey ? (item.DTRBreak ?? null) : undefined;

  // Selection comes first: a selectable row is a checkbox even when the arrow is visible.
  // Spreading false adds no props, so a row that opens something keeps the defaults of Touchable.
  return (
    <Touchable
      testID="timesheet-auth-item"
      onPress={() => onPress(item)}
      {...(isSelectable
        ? { accessibilityRole: 'checkbox', accessibilityState: { checked: isChecked } }
        : !isArrowVisible && onlyToRead)}
      style={styles.row}
    >
      <View style={styles.head}>
        {/* In the first line, so that the others stay as they are. */}
        {isSelectable && <Checkbox isChecked={isChecked} />}
        <EmployeeAvatar employee={item} />
        <Text isBold style={styles.name}>
          {item.EmployeeName}{' '}
          <Text variant="caption" color={Color.darkGrey}>
            {StringExt.withDetail('', item.EmployeeCode)}
          </Text>
        </Text>
        {isArrowVisible && <ForwardArrow imageStyle={styles.arrow} />}
      </View>
      <Line
        title={TimesheetEditor.lbl_RosteredTime}
        value={times(item.DTRStart, item.DTREnd, rosteredBreak)}
        testID="rostered-time"
      />
      <Line
        title={TimesheetEditor.lbl_AdjustedTime}
        value={times(item.DTAStart, item.DTAEnd, item.DTABreak)}
        testID="adjusted-time"
      />
      <Line title={TimesheetEditor.lbl_NetHrs} value={item.NetHrs} testID="net-hours" />
      <Line title={TimesheetAuthorisation.ttl_Reason} value={item.Reason} testID="reason" />
      {hasShiftType && <Line title={Common.lbl_ShiftType} value={item.ShiftType} testID="shift-type" />}
    </Touchable>
  );
});

/** Not disabled: screen readers offer the actions behind the row on it. */
const onlyToRead = { accessibilityRole: 'text', pressedOpacity: 1, tabIndex: -1 } as const;

interface LineProps {
  title: string;
  value: string | number | null | undefined;
  testID: string;
}

/**
 * A null or undefined value leaves the second column empty but keeps the title, whereas 0 is shown
 * as 0.
 */
const Line = ({ title, value, testID }: LineProps) => (
  <View style={styles.line}>
    <Text variant="small" color={Color.grey} style={styles.title}>
      {title}
    </Text>
    <Text variant="small" testID={testID} style={styles.value}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1_5x,
    backgroundColor: Color.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: Space.size1_5x, marginBottom: Space.size1x },
  name: { flex: 1 },
  arrow: { opacity: 0.7 },
  line: { flexDirection: 'row', gap: Space.size1x, paddingVertical: 1 },
  title: { flex: 35 },
  value: { flex: 65 },
});
