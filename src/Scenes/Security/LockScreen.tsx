import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { AppStateListener } from '@/components/AppStateListener';
import { LogoHeader } from '@/components/LogoHeader';
import { Text } from '@/components/Text';
import { useOnePress } from '@/components/Touchable';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { c } from '@/core/constants';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { CustomStorage } from '@/core/storage';
import { Color, LineHeight, Space } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts, type ScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { haptics } from '@/platform/haptics';
import { logout as endSession } from '@/session/actions/logout';

import { BiometricPrompt, tell } from './biometricPrompt';
import { PIN_LENGTH, PincodeInput } from './components/PincodeInput';

const MAX_TRIES = 5;
/** Long enough to see that the fourth digit was taken. */
const CLEAR_AFTER = 300;

const UnlockType = { pin: 'pin', biometric: 'biometric' } as const;

/** Lies over the app until the PIN, a face or a finger opens it; the fifth wrong PIN ends the session. */
function Lock({ navigator, route, analytics: { log, events } }: ScreenProps & WithAnalytics) {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  const storedPincode = useAppSelector((state) => state.appAuthenticationReducer.pincode);
  const isBiometricsEnabled = useAppSelector((state) => state.appAuthenticationReducer.isBiometricsEnabled);
  const [pincode, setPincode] = useState('');
  const tries = useWrongTries();
  const [inputKey, setInputKey] = useState(0);
  const isLeaving = useRef(false);
  const clearing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(clearing.current), []);

  /** What the system lays over the page takes the focus along; a new input asks for it again. */
  const renewInput = () => setInputKey((key) => key + 1);

  const logout = () => {
    isLeaving.current = true;
    Keyboard.dismiss();
    return dispatch(endSession());
  };

  /** The phone may have lost the key to the PIN, so that there is none to compare with. */
  const askForPassword = () => {
    isLeaving.current = true;
    void tell(l.LockScreen.msg_PincodeLost).then(logout);
  };

  const unlock = () => {
    isLeaving.current = true;
    tries.forget();
    navigator.popPage(route);
  };

  // The prompt that opens by itself and the one of the link are one: a second would fail beside the first.
  const authenticate = useOnePress(async () => {
    let success = true;
    try {
      await BiometricPrompt.init();
    } catch (error) {
      ErrorExt.log(error);
      success = false;
    }
    log(events.appUnlocked, { success, unlockType: UnlockType.biometric });
    if (isLeaving.current) {
      return;
    }
    if (success) {
      unlock();
    } else if (c.IS_ANDROID) {
      renewInput();
    }
  });

  // Only the opening of the page asks by itself: the log-out empties the PIN too.
  useVisit(() => {
    if (isBiometricsEnabled && AppStateListener.currentState === AppStateListener.ACTIVE) {
      authenticate();
    } else if (!isBiometricsEnabled && !storedPincode) {
      askForPassword();
    }
  });

  const validatePincode = (typed: string) => {
    if (!storedPincode) {
      askForPassword();
      return;
    }
    const success = typed === storedPincode;
    log(events.appUnlocked, { success, unlockType: UnlockType.pin });
    if (success) {
      Keyboard.dismiss();
      unlock();
      return;
    }
    haptics.error();
    if (tries.add() >= MAX_TRIES) {
      isLeaving.current = true;
      return;
    }
    void tell(l.LockScreen.msg_PincodeInvalid).then(renewInput);
    clearing.current = setTimeout(() => setPincode(''), CLEAR_AFTER);
  };

  const change = (typed: string) => {
    if (isLeaving.current) {
      return;
    }
    setPincode(typed);
    if (typed.length === PIN_LENGTH) {
      validatePincode(typed);
    }
  };

  // Also when the app was ended on the way out.
  const isOutOfTries = tries.made >= MAX_TRIES;
  const endWhenOutOfTries = useEffectEvent(() => {
    if (isOutOfTries) {
      void logout();
    }
  });
  useEffect(() => endWhenOutOfTries(), [isOutOfTries]);

  const triesLeft = MAX_TRIES - tries.made;
  return (
    <SafeAreaView style={styles.page}>
      <LogoHeader showBackStep={false} style={styles.logo} />
      <PincodeInput
        key={inputKey}
        hasKeys
        label={l.LockScreen.lbl_EnterPin}
        value={pincode}
        onChange={change}
        wrongTries={tries.made}
      >
        <Text variant="small" color={Color.red} accessibilityLiveRegion="polite" style={styles.tries}>
          {tries.made > 0 && triesLeft > 0 ? describeTries(l.LockScreen, triesLeft) : ''}
        </Text>
      </PincodeInput>
      <View style={styles.links}>
        {isBiometricsEnabled && (
          <UnderlinedLinkButton label={l.LockScreen.btn_LoginWithBiometricID} onPress={authenticate} />
        )}
        <UnderlinedLinkButton
          testID="lock-screen-logout"
          label={companyLogoutText(l.AppCommon) || l.AppCommon.btn_Logout}
          onPress={logout}
        />
      </View>
    </SafeAreaView>
  );
}

/** Outlives the app's end, so that nobody can guess on after a restart. */
function useWrongTries() {
  const [made, setMade] = useState(0);
  const count = useRef(0);
  const [earlier] = useState(() => CustomStorage.getItem(CustomStorage.wrongPincodes));
  useEffect(() => {
    void earlier.then((stored) => {
      const before = Number(stored) || 0;
      if (before) {
        count.current += before;
        setMade(count.current);
      }
    });
  }, [earlier]);
  return {
    made,
    add() {
      count.current += 1;
      setMade(count.current);
      // Not before the earlier ones are counted in.
      void earlier.then(() => CustomStorage.setItem(CustomStorage.wrongPincodes, String(count.current)));
      return count.current;
    },
    forget: () => void earlier.then(() => CustomStorage.removeItem(CustomStorage.wrongPincodes)),
  };
}

const describeTries = (texts: ScreenTexts['LockScreen'], left: number) =>
  left === 1 ? texts.msg_OneTryLeft : fill(texts.msg_TriesLeft, left);

/** Companies keep this text under a name that the built-in strings don't have. */
const companyLogoutText = (texts: Readonly<Record<string, string | undefined>>) => texts.btnlogout;

export const LockScreen = withAnalytics(Lock);

const styles = StyleSheet.create({
  // In a browser a page without bars grows with its content; the keys are to shrink instead.
  page: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingHorizontal: Space.size3x,
    backgroundColor: Color.white,
  },
  logo: { marginTop: Space.size4x, marginBottom: Space.size3x },
  // Its line is always there, so that the keys don't move under the finger.
  tries: { minHeight: LineHeight.small, marginBottom: Space.size2x, textAlign: 'center' },
  links: { paddingTop: Space.size2x, paddingBottom: Space.size1x },
});
