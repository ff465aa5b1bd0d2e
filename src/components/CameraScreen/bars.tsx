/*
 * Draws the black bars above and below the camera: the flash switch on top and, at the bottom,
 * either the shutter or the choice to retake or go on. The bars keep no state of the screen; they
 * show what the props say and pass presses up. Handlers that may take a while have their promise
 * returned through the layers, since the guard against repeated presses waits for it.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { Touchable, useOnePress } from '@/components/Touchable';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface FlashBarProps {
  isFlashOn: boolean;
  /**
   * Brings no new value: the owner turns the flash over from the state it holds.
   */
  onFlashChange: () => void;
}

export function FlashBar({ isFlashOn, onFlashChange }: FlashBarProps) {
  const { colors } = useThemeColors();
  return (
    <View style={styles.flashBar}>
      <Touchable
        testID="flash"
        accessibilityRole="switch"
        accessibilityLabel="Flash"
        accessibilityState={{ checked: isFlashOn }}
        onPress={() => onFlashChange()}
        style={styles.flash}
      >
        <Icon name={Icon.ion.iosFlash} size={25} color={isFlashOn ? colors.ORANGE : Color.white} />
      </Touchable>
    </View>
  );
}

interface ShutterButtonProps {
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress: () => unknown;
  /**
   * Dims the button to 0.4 besides blocking it, and tells screen readers as well.
   */
  isDisabled?: boolean;
}

export function ShutterButton({ onPress, isDisabled = false }: ShutterButtonProps) {
  const { colors } = useThemeColors();
  const { AppCommon } = useScreenTexts();
  // Guarded here because this button is built on Touchable directly; retake and next get the same
  // guard from Button.
  const press = useOnePress(onPress);
  return (
    <Touchable
      testID="shutter"
      accessibilityLabel={AppCommon.btn_CapturePhoto}
      accessibilityState={{ disabled: isDisabled }}
      disabled={isDisabled}
      onPress={press}
      style={isDisabled && styles.disabled}
    >
      <View style={styles.shutter}>
        <View style={[styles.shutterCore, { backgroundColor: colors.ORANGE }]} />
      </View>
    </Touchable>
  );
}

interface BottomBarProps {
  /** The taken picture is under review: retake or next in place of the shutter. */
  isPreview?: boolean;
  /** Of the shutter alone. */
  isDisabled?: boolean;
  /**
   * Its answer is handed on to the shutter, so returning the promise of the capture blocks a
   * second press until the picture is there.
   */
  onCapture?: () => unknown;
  onRetake?: () => void;
  /** May answer a promise: until it settles, further presses are ignored. */
  onNext?: () => unknown;
  /**
   * Offered in both states of the bar, and isDisabled doesn't touch it, so there is a way out even
   * when the camera has failed.
   */
  onBack?: () => void;
}

export function BottomBar({
  isPreview = false,
  isDisabled = false,
  onCapture,
  onRetake,
  onNext,
  onBack,
}: BottomBarProps) {
  const { AppCommon, Common } = useScreenTexts();
  // Built once and placed in whichever branch is drawn: in the row beside the two buttons during
  // review, at the left edge otherwise.
  const back = (
    <Touchable
      testID="back"
      accessibilityLabel={Common.btn_Back}
      onPress={() => onBack?.()}
      style={styles.back}
    >
      <Icon name={Icon.kw.backVellomark} size={25} color={Color.white} />
    </Touchable>
  );
  // The arrow functions return what the callbacks answer. With braces and no return, the guard
  // would let presses through while work is still going on.
  return (
    <View style={styles.bottomBar}>
      {isPreview ? (
        <View style={styles.review}>
          {back}
          <Button
            testID="retake"
            text={AppCommon.btn_Retake}
            onPress={() => onRetake?.()}
            style={styles.choice}
          />
          <Button testID="next" text={Common.btn_Next} onPress={() => onNext?.()} style={styles.choice} />
        </View>
      ) : (
        <View style={styles.live}>
          <ShutterButton isDisabled={isDisabled} onPress={() => onCapture?.()} />
          <View style={styles.leftEdge}>{back}</View>
        </View>
      )}
    </View>
  );
}

/**
 * In the live bar the back control is positioned absolutely, so it takes no room and the shutter
 * stays in the true centre. The shutter's core of 50 sits 5 from the top and left of a disc of 60,
 * which leaves a white ring of 5 all round. The flash target starts 10 further left than the bar's
 * inset of 15, that is at 5.
 */
const styles = StyleSheet.create({
  flashBar: { height: 50, paddingHorizontal: 15, justifyContent: 'center', backgroundColor: Color.black },
  // The glyph, not its target, begins at the bar's inset.
  flash: { alignSelf: 'flex-start', alignItems: 'center', marginLeft: -10 },
  bottomBar: { height: 90, justifyContent: 'center', backgroundColor: Color.black },
  live: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  leftEdge: { position: 'absolute', left: 0 },
  review: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  choice: { flex: 1, marginHorizontal: 10 },
  back: { padding: 10, opacity: 0.7 },
  disabled: { opacity: 0.4 },
  shutter: { width: 60, height: 60, borderRadius: 30, backgroundColor: Color.white },
  shutterCore: {
    position: 'absolute',
    top: 5,
    left: 5,
    width: 50,
    height: 50,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: Color.black,
  },
});
