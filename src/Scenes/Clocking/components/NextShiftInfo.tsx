import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { parse } from '@/core/dates';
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
      {RosterStart === null ? (
        Clocking.str_HaveNotRostered || 'You have not been rostered to work at this time'
      ) : (
        <>
          {fill(Clocking.str_NextShiftIn || 'Your next shift starts in {0}', '')}
          <Countdown to={RosterStart} />
        </>
      )}
    </Text>
  );
}

function Countdown({ to }: { to: string }) {
  const start = parse(to).valueOf();
  const now = useNow(start);
  return <DurationText isBold duration={Math.trunc((start - now) / 1000)} />;
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
