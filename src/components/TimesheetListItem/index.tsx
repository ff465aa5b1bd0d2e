/*
 * Draws a timesheet as a row of three columns: the date, the times with a line of details, and the
 * marks. Whether it is leave decides first, over the colours as well as the details; the status
 * counts for the colours of work only. Dates pass through one formatter that puts dashes where
 * there is no time. The exported component is memoised, so a list can redraw without redrawing
 * unchanged cards.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { TimesheetStatus } from '@/core/codes';
import { DateTimeHelper } from '@/core/dates';
import { StringExt } from '@/core/helpers/StringExt';
import { Color, FontSize, Shadow, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

export interface TimesheetListItemProps {
  /** Local date-times; null while the timesheet has none. */
  adjustedDateTimeStart: string | null;
  adjustedDateTimeEnd: string | null;
  location?: string;
  department?: string;
  role?: string;
  /**
   * Compared with the authorised code only; any other value, or none, counts as open.
   */
  status?: number;
  /**
   * Counts as leave when omitted, so work must pass false.
   */
  isLeaveType?: boolean;
  /** Of a leave timesheet: the kind of leave. */
  shiftType?: string | null;
  hasAttachment?: boolean;
}

const NO_TIME = '--:--';

/**
 * Each part of the card calls this by itself, so a timesheet without a start reads "--:--" for the
 * day and for the month too.
 */
const format = (value: string | null, pattern: string) =>
  value === null ? NO_TIME : DateTimeHelper.format(value, pattern);

/** One timesheet as a card: its day, its times and what it was for. The bar tells leave, authorised and open apart. */
function TimesheetCard({
  adjustedDateTimeStart: start,
  adjustedDateTimeEnd: end,
  location = '',
  department = '',
  role = '',
  status,
  isLeaveType = true,
  shiftType,
  hasAttachment = false,
}: TimesheetListItemProps) {
  const { colors } = useThemeColors();
  const l = useScreenTexts();
  const { timeFormat } = DateTimeHelper;
  const isAuthorised = status === TimesheetStatus.authorised;

  // Empty parts are dropped before joining, so no stray comma is left: "Harbour", "" and "Baker"
  // give "Harbour, Baker". Leave shows its kind in brackets, or just the word when the kind is
  // null.
  const details = isLeaveType
    ? StringExt.withDetail(l.AppCommon.str_Leave, shiftType)
    : [location, department, role].filter(Boolean).join(', ');
  // Undefined means authorised, which lets the two lines below fall through to their own colour:
  // black for the text, green for the bar. Open work is dark grey in both.
  const open = isAuthorised ? undefined : Color.darkGrey;
  const textColor = isLeaveType ? colors.ACCENT : (open ?? Color.black);
  const barColor = isLeaveType ? colors.ACCENT : (open ?? colors.GREEN);

  return (
    <View testID="root" style={[styles.card, { borderLeftColor: barColor }]}>
      <View style={styles.date}>
        <Text testID="day" isBold color={textColor} style={styles.day}>
          {format(start, 'DD')}
        </Text>
        <Text testID="month" color={textColor} numberOfLines={1} style={styles.month}>
          {format(start, 'MMM, ddd')}
        </Text>
      </View>
      <View style={styles.middle}>
        <Text testID="time" variant="caption" color={textColor} numberOfLines={1}>
          {`(${format(start, timeFormat)} - ${format(end, timeFormat)})`}
        </Text>
        <Text testID="details" variant="caption" color={textColor}>
          {details}
        </Text>
      </View>
      <View style={styles.marks}>
        {hasAttachment && (
          <View accessibilityRole="image" accessibilityLabel={l.TimesheetEditor.lbl_Attachments}>
            <Icon name={Icon.kw.attachment} size={18} color={Color.darkGrey} />
          </View>
        )}
        {isAuthorised && (
          <View accessibilityRole="image" accessibilityLabel={l.TimesheetEditor.lbl_Authorised}>
            <Icon name={Icon.kw.authorise} size={18} color={colors.GREEN} />
          </View>
        )}
        {isLeaveType && <Icon name={Icon.kw.aeroplane} size={18} color={colors.ACCENT} />}
      </View>
    </View>
  );
}

/**
 * The props are plain strings, numbers, booleans and null, so the shallow comparison of memo is
 * enough to skip a redraw.
 */
export const TimesheetListItem = memo(TimesheetCard);
// The name is set by hand because the memoised function is called TimesheetCard.
TimesheetListItem.displayName = 'TimesheetListItem';

/**
 * Date and marks have the same width, which keeps the middle column centred and gives it all the
 * rest. The left border is wider than the others because it is the bar.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 58,
    paddingVertical: Space.size0_5x,
    marginHorizontal: Space.size1x,
    marginVertical: 3,
    backgroundColor: Color.white,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Color.lightGrey,
    borderLeftWidth: 6,
    ...Shadow.card,
  },
  date: { width: 72, alignItems: 'center' },
  day: { fontSize: 24, lineHeight: 28 },
  month: { fontSize: FontSize.badge },
  middle: { flex: 1, alignItems: 'flex-start' },
  marks: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    width: 72,
    gap: Space.size0_75x,
    paddingRight: Space.size1x,
  },
});
