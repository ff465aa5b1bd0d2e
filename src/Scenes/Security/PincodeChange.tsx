/*
 * Runs a two-step form on one input: the first four digits go to `enter`, the repeat goes to
 * `confirm`, and `isConfirming` picks which of them gets the input's changes. A matching repeat is
 * stored, then the opener's callback runs, then the page closes. A mismatch clears only the
 * repeat, so the first PIN stays and the person types the second one again.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { haptics } from '@/platform/haptics';
import { setPincode as storePincode } from '@/session/actions/localAuth';

import { PIN_LENGTH, PincodeInput } from './components/PincodeInput';

interface Data {
  /** Called once the new PIN is stored. */
  onPincodeCreate: () => void;
}

/** Takes a new PIN, typed twice. */
function Change({ navigator, route, analytics }: ScreenProps<Data> & WithAnalytics) {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  // Read before the callback can change it, so it tells a replaced PIN from a first one.
  const isPincodeEnabled = useAppSelector((state) => state.appAuthenticationReducer.isPincodeEnabled);
  const [pincode, setPincode] = useState('');
  const [confirmPincode, setConfirmPincode] = useState('');
  const [isConfirming, setIsConfirming] = useState(false);
  // Only grows, since `PincodeInput` shakes its dots when the number rises; a plain flag would
  // shake once.
  const [wrongTries, setWrongTries] = useState(0);

  // The fourth digit moves on by itself: "123" stays in this step, "1234" opens the next. The
  // changed `key` then mounts a fresh input.
  const enter = (typed: string) => {
    setPincode(typed);
    setIsConfirming(typed.length === PIN_LENGTH);
  };

  const confirm = (typed: string) => {
    if (typed.length < PIN_LENGTH) {
      setConfirmPincode(typed);
    } else if (typed === pincode) {
      if (isPincodeEnabled) {
        analytics.log(analytics.events.changedPinSuccessfully, { screen: analytics.screens.changePin });
      }
      Keyboard.dismiss();
      // The PIN goes into the store before the callback, which may switch PIN protection on and
      // must find a PIN there.
      dispatch(storePincode(typed));
      route.data!.onPincodeCreate();
      navigator.popPage(route);
    } else {
      haptics.error();
      // Emptying the repeat also brings up the mismatch message, which the next digit hides again.
      setConfirmPincode('');
      setWrongTries(wrongTries + 1);
    }
  };

  return (
    <View style={styles.page}>
      <PincodeInput
        key={String(isConfirming)}
        hasKeys
        label={isConfirming ? l.Settings.lbl_ConfirmPin : l.Settings.lbl_EnterNewPin}
        value={isConfirming ? confirmPincode : pincode}
        onChange={isConfirming ? confirm : enter}
        wrongTries={wrongTries}
      >
        <View style={styles.tips}>
          {isConfirming && wrongTries > 0 && confirmPincode === '' && (
            <Text variant="small" color={Color.red} accessibilityRole="alert" style={styles.tip}>
              {l.Settings.msg_PinsDoNotMatch}
            </Text>
          )}
          {!isConfirming && (
            <>
              <Text variant="small" color={Color.darkGrey} style={styles.tip}>
                {l.Settings.str_PinQuickAccess}
              </Text>
              <Text variant="small" color={Color.darkGrey} style={styles.tip}>
                {l.Settings.str_PinCreateGuid}
              </Text>
            </>
          )}
        </View>
      </PincodeInput>
    </View>
  );
}

export const PincodeChange = withAnalytics(Change);

const styles = StyleSheet.create({
  page: { flex: 1, padding: Space.size3x, backgroundColor: Color.white },
  // As high in both steps, so that the keys stay where the fingers are.
  tips: { minHeight: 140, maxWidth: 340 },
  tip: { marginBottom: Space.size1_5x, textAlign: 'center' },
});
