/*
 * Turns the numeric status of a shift into a coloured pill with a localised label. At each render
 * getLooks builds the whole table from the current texts and theme colours, and the badge picks
 * one look from it and spreads that into StatusPill.
 */
import { StyleSheet } from 'react-native';

import { StatusPill } from '@/components/StatusPill';
import { useThemeColors } from '@/components/theme';
import { AttendanceResponseStatus } from '@/core/codes';
import { Color, Space, type ThemeColors } from '@/core/theme';
import { l, useScreenTexts, type ScreenTexts } from '@/localisation/l';

const status = AttendanceResponseStatus;

interface Look {
  text: string;
  textColor: string;
  backgroundColor: string;
  /**
   * Given just to the looks with a white background, whose edge would be lost on a white screen.
   */
  borderColor?: string;
}

/**
 * As a Record over all statuses, this makes the type checker reject the table until a newly added
 * status has its look.
 */
type Looks = Record<AttendanceResponseStatus, Look>;

const getLooks = (texts: ScreenTexts['Attendance'], colors: ThemeColors): Looks => {
  const { white, black, red, grey } = Color;
  const { GREEN, ORANGE, ACCENT, DARK_ACCENT, LIGHT_ACCENT } = colors;
  // An empty str_Rostered counts as missing: || goes on to str_WaitingForStart for '', where ??
  // would keep the empty text and leave the badge without a label.
  const rostered = l.Attendance.str_Rostered || texts.str_WaitingForStart;
  return {
    [status.unknown]: { text: texts.str_Unknown, textColor: white, backgroundColor: black },
    [status.waitingForStart]: { text: rostered, textColor: white, backgroundColor: DARK_ACCENT },
    [status.noStart]: { text: texts.str_NoStart, textColor: white, backgroundColor: red },
    [status.working]: { text: texts.str_Working, textColor: white, backgroundColor: GREEN },
    [status.onBreak]: { text: texts.str_OnBreak, textColor: white, backgroundColor: grey },
    [status.finished]: {
      text: texts.str_Finished,
      textColor: GREEN,
      backgroundColor: white,
      borderColor: GREEN,
    },
    [status.manuallyAdded]: {
      text: texts.str_Manual,
      textColor: black,
      backgroundColor: white,
      borderColor: black,
    },
    [status.nonRostered]: { text: texts.str_NonRostered, textColor: black, backgroundColor: ORANGE },
    [status.checkedIn]: { text: texts.str_CheckedIn, textColor: black, backgroundColor: LIGHT_ACCENT },
    [status.noShow]: { text: texts.str_NoShow, textColor: red, backgroundColor: white, borderColor: red },
    [status.lateStart]: { text: texts.str_LateStart, textColor: white, backgroundColor: ACCENT },
  };
};

/** How an employee's shift stands. A status that the app doesn't know shows as unknown. */
export function AttendanceStatusBadge({ status: value }: { status?: number | null }) {
  const { colors } = useThemeColors();
  const { Attendance } = useScreenTexts();
  const looks = getLooks(Attendance, colors);
  // Two fallbacks cover two cases. Null or undefined becomes unknown before the lookup; a number
  // that has no row in the table gives undefined there and takes the unknown look afterwards. The
  // cast hides that second case from the type checker, so the last fallback must stay.
  return (
    <StatusPill
      testID="attendance-status"
      {...(looks[(value ?? status.unknown) as AttendanceResponseStatus] ?? looks[status.unknown])}
      style={styles.badge}
    />
  );
}

/**
 * The minimum width lines up badges with short labels, while a longer label can still widen its
 * own.
 */
const styles = StyleSheet.create({
  badge: { minWidth: 100, borderRadius: 12, alignItems: 'center', paddingHorizontal: Space.size1x },
});
