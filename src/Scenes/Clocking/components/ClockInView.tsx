/*
 * Draws the page of somebody who isn't clocked in: the time until the next shift, the big start
 * button and a footer with the next place. The data comes from the store through selectors, while
 * both actions go up to the parent as callbacks, so nothing is sent from here. Feedback returns
 * through the store as well: `getPressed` names the action under way, and that name decides which
 * of the two controls shows that it is busy.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { useAppSelector } from '@/core/hooks';
import { responsiveFont } from '@/core/sharedFunctions';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { getCurrentInstance, isShiftChangeAllowed } from '@/session/selectors';

import { getNextPlace, getPressed } from '../selectors';
import { ActionFace } from './ActionFace';
import { ClockInFooter } from './ClockInFooter';
import { NextShiftInfo } from './NextShiftInfo';
import { RoundActionButton } from './RoundActionButton';

interface ClockInViewProps {
  onClockIn: () => void;
  /** Opens the form for the work details of the next clock-in. */
  onChange: () => void;
}

export function ClockInView({ onClockIn, onChange }: ClockInViewProps) {
  const { Clocking } = useScreenTexts();
  const { colors } = useThemeColors();
  const roster = useAppSelector((state) => state.clockingReducer.Roster);
  const place = useAppSelector(getNextPlace);
  // An instance without a name becomes an empty string, so the footer gets a string either way.
  const currentInstanceName = useAppSelector((state) => getCurrentInstance(state).name ?? '');
  // One value serves both controls: 'startWork' marks the round button as waiting and
  // 'changePlace' the footer, so they can't be busy together.
  const pressed = useAppSelector(getPressed);
  const canChange = useAppSelector(isShiftChangeAllowed);
  const label = Clocking.lbl_StartWork;
  return (
    <View style={styles.root}>
      <NextShiftInfo roster={roster} />
      <RoundActionButton testID="start-work-button" label={label} color={colors.ORANGE} onPress={onClockIn}>
        <ActionFace
          icon={Icon.ion.iosPlay}
          iconSize={responsiveFont(6.8)}
          label={label}
          fontSize={responsiveFont(2.6)}
          isWaiting={pressed === 'startWork'}
        />
      </RoundActionButton>
      <ClockInFooter
        roster={roster}
        place={place}
        currentInstanceName={currentInstanceName}
        isShiftChangeAllowed={canChange}
        isChanging={pressed === 'changePlace'}
        onChange={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flexGrow: 1, justifyContent: 'space-evenly', gap: Space.size1x, padding: Space.size1x },
});
