/*
 * Shows a line with the time left until the rostered start, or a text saying that there is no
 * shift. The validity check comes before `Countdown` is mounted, so `Countdown` can parse its date
 * without checking again.
 */
import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { isValidDate, parse } from '@/core/dates';
import type { ClockingRoster } from '@/core/state/clocking';
import { Color } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

import { useNow } from '../progress';
import { DurationText } from './DurationText';

/** How long until the next shift. */
export function NextShiftInfo({ roster: { RosterStart } }: { roster: ClockingRoster }) {
  const { Clocking } = useScreenTexts();
  return (
    <Text color={Color.darkGrey} style={styles.text}>
      {isValidDate(RosterStart) ? <Countdown to={RosterStart!} /> : Clocking.str_HaveNotRostered}
    </Text>
  );
}

function Countdown({ to }: { to: string }) {
  const { Clocking } = useScreenTexts();
  const start = parse(to).valueOf();
  // Milliseconds become whole seconds: 90,500 left give 90, shown as 0:01:30. Once the start has
  // passed the number is negative, which `formatDuration` shows as 0:00:00.
  const seconds = Math.trunc((start - useNow(start)) / 1000);
  return (
    <>
      {fill(Clocking.str_NextShiftIn, '')}
      <DurationText isBold duration={seconds} />
    </>
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
