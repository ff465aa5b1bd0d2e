/*
 * Shows a shift in progress: the place, the worked and break times, two rings around a button, and
 * a row of two controls. Two facts from the store shape it. Whether transfers are allowed decides
 * where clocking out sits, and whether somebody is at work or on a break decides which break
 * control shows. Presses go to the parent as callbacks, and `getPressed` brings back which of them
 * is under way.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { toPlaceLine } from '@/core/helpers/placeLine';
import { useAppSelector } from '@/core/hooks';
import { responsiveFont } from '@/core/sharedFunctions';
import { Color, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { getCurrentInstance, isShiftTransferAllowed } from '@/session/selectors';

import { getBreakProgress, getPressed, getWorkProgress, isAtWork } from '../selectors';
import { ActionFace } from './ActionFace';
import { ClockerDimensions } from './ClockerDimensions';
import { ProgressDuration } from './ProgressDuration';
import { ProgressRing, RING_HOLE } from './ProgressRing';
import { RoundActionButton } from './RoundActionButton';
import { RoundControlButton } from './RoundControlButton';

/**
 * The parent does the work behind all four; `onWorkEnd` is reached from the ring or from the
 * second control, depending on the transfer permission.
 */
interface WorkViewProps {
  onWorkEnd: () => void;
  onBreakStart: () => void;
  onBreakEnd: () => void;
  onTransfer: () => void;
}

/** The running shift, at work and on a break. Where shifts can be transferred, the ring is the way out. */
export function WorkView({ onWorkEnd, onBreakStart, onBreakEnd, onTransfer }: WorkViewProps) {
  const { Clocking } = useScreenTexts();
  const { colors } = useThemeColors();
  // Both counts feed the big digits here. `ProgressRing` selects the same two by itself, so digits
  // and rings agree without props between them.
  const work = useAppSelector(getWorkProgress);
  const breaks = useAppSelector(getBreakProgress);
  const pressed = useAppSelector(getPressed);
  // Chooses between starting and ending a break, and also disables the second control during a
  // break, whether it transfers or clocks out.
  const isWorking = useAppSelector(isAtWork);
  // If true, the ring is pressable, its hole holds the orange finish face, and the second control
  // transfers. If false, the ring is only a picture with an empty hole, and the second control
  // clocks out.
  const canTransfer = useAppSelector(isShiftTransferAllowed);
  // `||` and not `??`, so an empty translation also falls back to the second text.
  const finishLabel = Clocking.btn_FinishWork || Clocking.lbl_PressToClockOut;
  return (
    <View style={styles.root}>
      <Header />
      <View style={styles.durations}>
        <ProgressDuration label={Clocking.lbl_WorkDuration} progress={work} color={colors.GREEN} />
        <ProgressDuration label={Clocking.lbl_BreakDuration} progress={breaks} color={Color.grey} />
      </View>
      <RoundActionButton
        testID="finish-work-button"
        label={finishLabel}
        isDisabled={!canTransfer}
        onPress={onWorkEnd}
      >
        <ProgressRing />
        <View style={[styles.finish, canTransfer && { backgroundColor: colors.ORANGE }]}>
          {canTransfer && (
            <ActionFace
              icon={Icon.ion.iosSquare}
              iconSize={HOLE / 4}
              label={finishLabel}
              fontSize={Math.round(HOLE / 9)}
              isWaiting={pressed === 'endWork'}
            />
          )}
        </View>
      </RoundActionButton>
      <View style={styles.controls}>
        {isWorking ? (
          <RoundControlButton
            testID="start-break-button"
            icon={Icon.ion.mdPause}
            label={Clocking.lbl_StartBreak}
            isWaiting={pressed === 'startBreak'}
            onPress={onBreakStart}
          />
        ) : (
          <RoundControlButton
            testID="end-break-button"
            icon={Icon.ion.mdPlay}
            label={Clocking.lbl_StartWork}
            isWaiting={pressed === 'endBreak'}
            onPress={onBreakEnd}
          />
        )}
        {canTransfer ? (
          <RoundControlButton
            icon={Icon.kw.transfer}
            label={Clocking.lbl_ShiftTransfer.toUpperCase()}
            isDisabled={!isWorking}
            isWaiting={pressed === 'transfer'}
            onPress={onTransfer}
          />
        ) : (
          <RoundControlButton
            icon={Icon.kw.transfer}
            label={Clocking.lbl_ClockOut}
            isDisabled={!isWorking}
            isWaiting={pressed === 'endWork'}
            onPress={onWorkEnd}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Names the current workplace above the times, and takes no room when the place line is empty.
 */
function Header() {
  const { Clocking } = useScreenTexts();
  // The line is built outside the selector, which therefore returns the stored value itself and
  // causes a redraw only when that changes.
  const place = toPlaceLine(useAppSelector((state) => state.clockingReducer.LDR));
  const currentInstanceName = useAppSelector((state) => getCurrentInstance(state).name ?? '');
  if (!place) {
    return null;
  }
  // Filtering before the join keeps an empty introduction from leaving a blank first line.
  return (
    <Text style={styles.header}>
      {[Clocking.str_YouCurrentlyWorkingAt, `${currentInstanceName},`, place].filter(Boolean).join('\n')}
    </Text>
  );
}

/**
 * The diameter left inside both rings. Each is a tenth of the size thick, so with 320 four
 * thicknesses of 32 leave 192, which is 0.6 × 320. The icon is then 48 and the text 21. It has to
 * stand above `styles`, which reads it while the module loads; the component reads it later, when
 * drawing.
 */
const HOLE = RING_HOLE * ClockerDimensions.clockerSize;

const styles = StyleSheet.create({
  root: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: Space.size1x,
    paddingVertical: Space.size1x,
  },
  header: { fontSize: responsiveFont(2.2), textAlign: 'center', paddingHorizontal: Space.size2x },
  durations: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    justifyContent: 'space-evenly',
  },
  finish: {
    width: HOLE,
    height: HOLE,
    paddingHorizontal: Space.size1x,
    borderRadius: Radius.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
  controls: { flexDirection: 'row', alignSelf: 'stretch' },
});
