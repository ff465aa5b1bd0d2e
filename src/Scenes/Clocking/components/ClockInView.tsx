import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { useAppSelector } from '@/core/hooks';
import { responsiveFont } from '@/core/sharedFunctions';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { getCurrentInstance, isShiftChangeAllowed } from '@/session/selectors';

import { getNextPlace } from '../selectors';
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
  const currentInstanceName = useAppSelector((state) => getCurrentInstance(state).name ?? '');
  const canChange = useAppSelector(isShiftChangeAllowed);
  const label = Clocking.lbl_StartWork || 'START WORK';
  return (
    <View style={styles.root}>
      <NextShiftInfo roster={roster} />
      <RoundActionButton
        testID="start-work-button"
        label={label}
        color={colors.ORANGE}
        onPress={onClockIn}
      >
        <Icon name={Icon.ion.iosPlay} size={responsiveFont(6.8)} />
        <Text isBold style={styles.label}>
          {label}
        </Text>
      </RoundActionButton>
      <ClockInFooter
        roster={roster}
        place={place}
        currentInstanceName={currentInstanceName}
        isShiftChangeAllowed={canChange}
        onChange={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flexGrow: 1, justifyContent: 'space-evenly', gap: Space.size2x, padding: Space.size2x },
  label: { marginTop: Space.size1x, fontSize: responsiveFont(2.6), textAlign: 'center' },
});
