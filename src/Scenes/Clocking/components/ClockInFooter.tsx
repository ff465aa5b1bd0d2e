/*
 * Shows when and where the person would work. A valid roster start brings the day, the times and
 * any break; without one there is a line saying that one can clock in, and, where allowed, a link
 * to change the shift. The instance name and the place follow in both cases.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { DateTimeHelper, isValidDate, measureClock } from '@/core/dates';
import { toPlaceLine } from '@/core/helpers/placeLine';
import type { ClockingRoster } from '@/core/state/clocking';
import type { LDR } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

interface ClockInFooterProps {
  roster: ClockingRoster;
  place: LDR;
  currentInstanceName: string;
  /**
   * Has an effect only without a roster; a rostered shift gets no link.
   */
  isShiftChangeAllowed: boolean;
  isChanging: boolean;
  onChange: () => void;
}

/** The next shift's times and place. */
export function ClockInFooter({
  roster: { RosterStart, RosterEnd, RosterBreakStart, RosterBreakEnd },
  place,
  currentInstanceName,
  isShiftChangeAllowed,
  isChanging,
  onChange,
}: ClockInFooterProps) {
  const { AppCommon, Clocking } = useScreenTexts();
  // Lower case is applied after filling in, so it covers the times as well: an "AM" in them would
  // become "am".
  const getRangedString = (start: string | null, end: string | null) =>
    fill(
      AppCommon.str_FromTo,
      DateTimeHelper.formatTime(start),
      DateTimeHelper.formatTime(end),
    ).toLowerCase();
  // The start alone decides. Without a valid one, the end and the break are not shown either.
  const hasRoster = isValidDate(RosterStart);
  // A break whose measured length is not above zero gets no line.
  const hasBreak = measureClock(RosterBreakStart, RosterBreakEnd) > 0;
  return (
    <View style={styles.root}>
      {hasRoster ? (
        <>
          <Text isBold style={styles.text}>
            {`${DateTimeHelper.formatDay(RosterStart, 'D MMMM')} ${getRangedString(RosterStart, RosterEnd)}`}
          </Text>
          {hasBreak && (
            <Text color={Color.darkGrey} style={styles.text}>
              {`${AppCommon.str_Break} ${getRangedString(RosterBreakStart, RosterBreakEnd)}`}
            </Text>
          )}
        </>
      ) : (
        <Text color={Color.darkGrey} style={styles.text}>
          {Clocking.str_CanClockIn}
        </Text>
      )}
      <Text style={[styles.text, styles.place]}>{`${currentInstanceName},`}</Text>
      <Text style={styles.text}>{toPlaceLine(place)}</Text>
      {!hasRoster && isShiftChangeAllowed && (
        <UnderlinedLinkButton label={AppCommon.lbl_Change} isLoading={isChanging} onPress={onChange} />
      )}
    </View>
  );
}

/**
 * The root centres each text as a block; textAlign is needed as well for the lines of a text that
 * wraps.
 */
const styles = StyleSheet.create({
  root: { alignItems: 'center' },
  text: { textAlign: 'center' },
  place: { marginTop: Space.size1x },
});
