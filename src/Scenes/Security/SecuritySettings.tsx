/*
 * Draws switches and rows from the store and turns each press into a dispatched action or a pushed
 * page. No switch keeps a state of its own: it shows the store's value, so a cancelled prompt or
 * an unfinished SMS flow leaves it where it was. The PIN comes first, as the rows for changing it
 * and for biometrics show only while it is on. Two-factor changes run through thunks that open
 * further pages and come back here.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { PageRow } from '@/components/PageRow';
import { SectionSpacer } from '@/components/SectionSpacer';
import { ToggleRow } from '@/components/ToggleRow';
import { useOnePress } from '@/components/Touchable';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import type { BiometricsError } from '@/platform/biometrics.types';
import { setBiometricsStatus, setPincodeStatus } from '@/session/actions/localAuth';

import { changePhoneNumber, toggleTwoFactorAuth } from './actions';
import { BiometricPrompt } from './biometricPrompt';

/**
 * Both codes mean that the prompt was closed without an answer, which is counted apart from a
 * failure.
 */
const { USER_CANCELED, AUTHENTICATION_CANCELED } = BiometricPrompt.ERRORS;

/** How the account and this phone are protected. A switch moves when its change has come into force. */
function Settings({ navigator, analytics }: ScreenProps & WithAnalytics) {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  const { pincode, isPincodeEnabled, isBiometricsEnabled, isTwoFactorEnabled } = useAppSelector(
    (state) => state.appAuthenticationReducer,
  );
  // Only an exact `false` hides the biometrics row; any other value shows it.
  const localAuthType = useAppSelector((state) => state.appSettingsReducer.localAuthType);
  const twoFactorAuthSupported = useAppSelector((state) => state.userReducer.twoFactorAuthSupported);
  const { events } = analytics;
  const screen = analytics.screens.securitySettings;

  // The new PIN's page reports back through `onPincodeCreate`, and only then is `status`
  // dispatched. Without an argument the status stays as it is, which suits a plain change of PIN.
  // The row calls this through an arrow function, so that no press event can land in `status`.
  const openPincodeChange = (status = isPincodeEnabled) =>
    navigator.push({
      ..._navPages.PincodeChange,
      data: { onPincodeCreate: () => dispatch(setPincodeStatus(status)) },
    });

  const togglePincode = () => {
    const next = !isPincodeEnabled;
    // With no PIN stored there is nothing to switch on yet. The page opens first, and leaving it
    // early changes nothing.
    if (pincode.trim() === '') {
      openPincodeChange(next);
      return;
    }
    dispatch(setPincodeStatus(next));
    // Biometrics go off in both directions. They depend on the PIN, and after it is switched on
    // again they have to be confirmed anew.
    dispatch(setBiometricsStatus(false));
  };

  const toggleBiometrics = useOnePress(async () => {
    const next = !isBiometricsEnabled;
    // Logs what was asked for; the events further down log how it ended.
    analytics.log(events.securityToggleBiometrics, { screen, status: next ? 'on' : 'off' });
    // Switching off needs no prompt.
    if (!next) {
      dispatch(setBiometricsStatus(false));
      return;
    }
    try {
      // Rejects unless the system recognises the person, so the status below is set only after a
      // success.
      await BiometricPrompt.init();
      dispatch(setBiometricsStatus(true));
      analytics.log(events.enableBiometrics, { screen, success: true });
    } catch (error) {
      // `init` has already shown a message where one is due, so what is left here is to log the
      // outcome.
      const { code } = error as BiometricsError;
      if (code === USER_CANCELED || code === AUTHENTICATION_CANCELED) {
        analytics.log(events.cancelBiometrics, { screen });
      } else {
        analytics.log(events.enableBiometrics, { screen, success: false });
      }
    }
  });

  const toggleTwoFactor = useOnePress(() => {
    const next = !isTwoFactorEnabled;
    analytics.log(events.securityToggle2FA, { screen, status: next ? 'on' : 'off' });
    // The promise goes back to `useOnePress`. It settles once the next page is open or the request
    // has failed, not when the code is accepted.
    return dispatch(toggleTwoFactorAuth(next));
  });
  // The thunk works from the opposite of the current status. Its row shows only while two-factor
  // is on, so it starts by unlinking the old number.
  const changeNumber = useOnePress(() => dispatch(changePhoneNumber()));

  return (
    <ScrollView style={styles.page}>
      <View style={styles.section}>
        <PageRow
          isBorderless
          testID="change-password-button"
          text={l.Settings.btn_ChangePassword}
          onPress={() => navigator.push({ ..._navPages.ChangePasswordPage })}
        />
      </View>
      <SectionSpacer />
      <View style={styles.section}>
        <ToggleRow
          switcherTestID="pin-switcher"
          title={l.Settings.lbl_Pin}
          isActive={isPincodeEnabled}
          isUnderlined={isPincodeEnabled}
          onChange={togglePincode}
        />
        {isPincodeEnabled && (
          <PageRow
            isBorderless
            testID="change-pin-button"
            text={l.Settings.ttl_ChangePin}
            onPress={() => openPincodeChange()}
          />
        )}
        {isPincodeEnabled && localAuthType !== false && (
          <ToggleRow
            switcherTestID="local-auth-switcher"
            title={l.Settings.lbl_FaceTouchID}
            isActive={isBiometricsEnabled}
            onChange={toggleBiometrics}
            style={styles.afterRow}
          />
        )}
      </View>
      {twoFactorAuthSupported && (
        <>
          <SectionSpacer />
          <View style={styles.section}>
            <ToggleRow
              switcherTestID="two-factor-auth-switcher"
              title={l.Settings.lbl_TwoFactorAuth}
              isActive={isTwoFactorEnabled}
              isUnderlined={isTwoFactorEnabled}
              onChange={toggleTwoFactor}
            />
            {isTwoFactorEnabled && (
              <PageRow
                isBorderless
                testID="change-phone-number-button"
                text={l.Settings.btn_ChangeNumber}
                onPress={changeNumber}
              />
            )}
          </View>
        </>
      )}
    </ScrollView>
  );
}

export const SecuritySettings = withAnalytics(Settings);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  section: { paddingHorizontal: Space.size2x },
  afterRow: { borderTopWidth: 1, borderColor: Color.lightGrey },
});
