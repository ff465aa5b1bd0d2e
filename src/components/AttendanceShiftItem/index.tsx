import { memo, useState } from 'react';
import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native';

import { AttendanceStatusBadge } from '@/components/AttendanceStatusBadge';
import { avatarSize, EmployeeAvatar } from '@/components/EmployeeAvatar';
import { ForwardArrow } from '@/components/ForwardArrow';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable, useOnePress } from '@/components/Touchable';
import { canOpenShift, isMissing, isShiftLate } from '@/core/attendance/shifts';
import { DateTimeHelper, type DateValue } from '@/core/dates';
import type { AttendanceShift } from '@/core/state/attendance';
import { Color, Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface AttendanceShiftItemProps {
  shift: AttendanceShift;
  /** Pattern for times of day. */
  timeFormat?: string;
  onPress?: (shift: AttendanceShift, isLate: boolean) => void;
  /** Calls somebody who is missing. Resolves when the dialler opens. */
  onCall?: (shift: AttendanceShift) => Promise<unknown>;
}

/** A shift in the manager's lists: who, how it stands, and its times. Who is missing stands out and can be called. */
export const AttendanceShiftItem = memo(function AttendanceShiftItem({
  shift,
  timeFormat = DateTimeHelper.timeFormat,
  onPress,
  onCall,
}: AttendanceShiftItemProps) {
  const { TimesheetEditor } = useScreenTexts();
  const canOpen = canOpenShift(shift);
  const isLate = isShiftLate(shift);
  const isAbsent = isMissing(shift);
  const canCall = isAbsent && canOpen && onCall;
  const range = (start: DateValue, end: DateValue) => DateTimeHelper.formatRange(start, end, timeFormat);
  return (
    <View style={isAbsent && styles.absent}>
      <Touchable
        testID="attendance-shift"
        disabled={!canOpen}
        accessibilityState={{ disabled: !canOpen }}
        onPress={() => onPress?.(shift, isLate)}
        style={styles.row}
      >
        <EmployeeAvatar employee={shift} />
        <View style={styles.body}>
          <View style={styles.title}>
            <Text testID="attendance-employee-title" isBold style={styles.name}>
              {shift.EmployeeName}{' '}
              <Text
                variant="caption"
                color={Color.darkGrey}
                style={unbroken}
              >{`(${shift.EmployeeCode})`}</Text>
            </Text>
            <AttendanceStatusBadge status={shift.Status} />
          </View>
          <Text variant="small" color={Color.darkGrey} numberOfLines={1} style={styles.role}>
            {shift.Role}
          </Text>
          <TimeLine label={TimesheetEditor.lbl_RosteredTime} value={range(shift.DTRStart, shift.DTREnd)} />
          <TimeLine
            label={TimesheetEditor.lbl_ActualTime}
            value={range(shift.DTStart, shift.DTEnd)}
            isMarked={isLate}
          />
          <TimeLine label={TimesheetEditor.lbl_AdjustedTime} value={range(shift.DTAStart, shift.DTAEnd)} />
        </View>
        <ForwardArrow imageStyle={canOpen ? styles.arrow : styles.noArrow} />
      </Touchable>
      {canCall && <CallButton name={shift.EmployeeName} onPress={() => onCall(shift)} />}
    </View>
  );
});

interface TimeLineProps {
  label: string;
  value: string;
  isMarked?: boolean;
}

function TimeLine({ label, value, isMarked = false }: TimeLineProps) {
  const { colors } = useThemeColors();
  return (
    <View style={styles.time}>
      <Text variant="small" color={Color.darkGrey}>
        {label}
      </Text>
      <Text variant="small" style={[styles.value, isMarked && { backgroundColor: colors.ORANGE }]}>
        {value}
      </Text>
    </View>
  );
}

/** Lies over the row, under the picture: inside of it, a press would open the shift as well. */
function CallButton({ name, onPress }: { name: string; onPress: () => Promise<unknown> }) {
  const { Attendance } = useScreenTexts();
  const [isCalling, setCalling] = useState(false);
  const press = useOnePress(async () => {
    setCalling(true);
    try {
      await onPress();
    } finally {
      setCalling(false);
    }
  });
  return (
    <Touchable
      testID="call-employee-button"
      accessibilityLabel={`${Attendance.btn_MakeCall}: ${name}`}
      accessibilityState={{ busy: isCalling }}
      onPress={press}
      style={styles.call}
    >
      {isCalling ? (
        <ActivityIndicator color={Color.white} />
      ) : (
        <Icon name={Icon.ion.iosCall} size={22} color={Color.white} />
      )}
    </Touchable>
  );
}

/** Browsers, unlike phones, break a line after the hyphen of a code. */
const unbroken = Platform.select({ web: { whiteSpace: 'nowrap' } as object });

const styles = StyleSheet.create({
  absent: { backgroundColor: Color.semanticLightRed },
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    gap: Space.size1_5x,
    minHeight: Space.size2x + avatarSize + Space.size1x + TouchTarget + Space.size1_5x,
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1_5x,
  },
  body: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'flex-start', gap: Space.size1x },
  name: { flex: 1 },
  role: { marginBottom: Space.size0_5x },
  // On a narrow phone the times go below their label.
  time: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.size1x },
  value: {
    borderRadius: 3,
    paddingHorizontal: Space.size0_5x,
    marginLeft: 'auto',
    marginRight: -Space.size0_5x,
  },
  arrow: { opacity: 0.7 },
  noArrow: { opacity: 0 },
  call: {
    position: 'absolute',
    left: Space.size2x + (avatarSize - TouchTarget) / 2,
    top: Space.size1_5x + avatarSize + Space.size1x,
    width: TouchTarget,
    height: TouchTarget,
    borderRadius: TouchTarget / 2,
    alignItems: 'center',
    backgroundColor: Color.green,
  },
});
