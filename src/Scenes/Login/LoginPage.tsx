/*
 * Draws the sign-in page and starts a sign-in with what has been typed. The address and password
 * live in the store, where the fields write them and signIn reads them, so the page itself holds
 * neither. On opening, the page records the device's id and offers the last address; on leaving,
 * it clears the password. The loading flag locks the fields and the links to other pages while an
 * attempt runs. The region choice, the hidden switch to the test region and single sign-on hang on
 * the same page.
 */
import { useContext, useEffect } from 'react';
import { Keyboard, Platform, ScrollView, StyleSheet, View } from 'react-native';

import { AppVersionFooter } from '@/components/AppVersionFooter';
import { Button } from '@/components/Button';
import { FormTextField, type FormTextFieldProps } from '@/components/FormTextField';
import { LinkText } from '@/components/LinkText';
import { LogoHeader } from '@/components/LogoHeader';
import { Text } from '@/components/Text';
import { useFieldOrder } from '@/components/useFieldOrder';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { setUniqueDeviceId } from '@/core/appActions';
import { Device } from '@/core/device';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { login } from '@/session/actions/login';
import { toggleTestRegion } from '@/session/actions/regions';
import { clearPassword, recordLogin, recordPassword, setCentralApiToken } from '@/session/actions/user';
import { isTestRegionEnabled } from '@/session/selectors';
import { AmplifyContext } from '@/session/sso';

import { RegionSelector } from './components/RegionSelector';
import { TestRegionModal } from './components/TestRegionModal';

/** Offers the address of the last sign-in, unless somebody has begun to type already. */
const restoreEmail = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const stored = await CustomStorage.getItem(CustomStorage.userEmail);
  // The store is read after the wait for storage, so letters typed in the meantime count and are
  // not overwritten.
  if (stored && !getState().userReducer.email) {
    dispatch(recordLogin(stored));
  }
};

const signIn = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // The address and password are taken from this one snapshot, so the attempt uses them as they
  // stood when it was started.
  const { loginReducer, userReducer } = getState();
  // A second submit while an attempt is running ends here, before it can drop the token of the
  // first.
  if (loginReducer.isLoggingIn) {
    return;
  }
  // What is left of an attempt that was given up must not speak for this one.
  dispatch(setCentralApiToken(null));
  // The address loses the spaces around it, as keyboards like to add one after a suggestion: 'kim
  // ' goes out as 'kim'. The password goes as typed, since a space may be part of it.
  await dispatch(login({ email: userReducer.email.trim(), password: userReducer.password }));
};

/**
 * Pairs each field with the action that stores its text. The keys must also be names in
 * userReducer, because StoredField uses the same name to read and to write.
 */
const record = { email: recordLogin, password: recordPassword };

/** Typing draws the field alone, not the page. */
function StoredField({ name, ...field }: { name: keyof typeof record } & FormTextFieldProps) {
  const dispatch = useAppDispatch();
  // The subscription covers this one value, so a letter in the address doesn't redraw the password
  // field.
  const value = useAppSelector((state) => state.userReducer[name]);
  // Value and onChange come after the spread, so props handed in can't cut the field off from the
  // store.
  return <FormTextField {...field} value={value} onChange={(text) => dispatch(record[name](text))} />;
}

function Login({ navigator, analytics }: ScreenProps & WithAnalytics) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const dispatch = useAppDispatch();
  // The context may be empty, and then a press on the single sign-on link does nothing.
  const sso = useContext(AmplifyContext);
  const isLoggingIn = useAppSelector((state) => state.loginReducer.isLoggingIn);
  const isOnline = useAppSelector((state) => state.appSettingsReducer.hasInternetConnection);
  const keyboardIndent = useAppSelector((state) => state.appSettingsReducer.keyboardIndent);
  const isTestRegion = useAppSelector(isTestRegionEnabled);

  useEffect(() => {
    dispatch(setUniqueDeviceId(Device.uniqueId));
    // Reading storage takes a moment, and the page is drawn without waiting for it.
    void dispatch(restoreEmail());
    // The password would otherwise outlive the page in the store. The address is left there.
    return () => {
      dispatch(clearPassword());
    };
  }, [dispatch]);

  const submit = () => {
    Keyboard.dismiss();
    // No values are passed along: signIn reads the store, so it doesn't depend on what this render
    // last saw.
    return dispatch(signIn());
  };
  // The hook gets the names in the order in which the fields stand, and the same submit as the
  // button. A new field needs its name here as well as its props below.
  const field = useFieldOrder(['email', 'password'], submit);
  const open = (page: 'ForgotPasswordPage' | 'EnterOnboardingCode') => {
    // The links to other pages do nothing during an attempt, so nobody walks away from a sign-in
    // that is still running.
    if (!isLoggingIn) {
      Keyboard.dismiss();
      navigator.push({ ..._navPages[page] });
    }
  };
  const startOnboarding = () => {
    // The check is made here as well as in open, or a press during an attempt would be logged as
    // an onboarding that never started.
    if (!isLoggingIn) {
      analytics.log(analytics.events.onboardingStarted, { screen: analytics.screens.login });
      open('EnterOnboardingCode');
    }
  };

  // On iOS the content is padded by the height of the keyboard, so the lower links can be scrolled
  // above it; an indent of 300 gives 300 plus the usual gap, and a negative one counts as 0. On
  // Android the footer goes away instead while the indent isn't 0. Taps are "handled", so a button
  // works at the first touch with the keyboard open. A long press on the version toggles the test
  // region, and the TEST mark lets touches through to what lies under it.
  return (
    <View style={styles.page}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.content,
          Platform.OS === 'ios' && { paddingBottom: Math.max(keyboardIndent, 0) + Space.size2x },
        ]}
      >
        <View style={styles.column}>
          <LogoHeader showBackStep={false} style={styles.logo} />
          <StoredField
            name="email"
            {...field('email')}
            testID="username-field"
            placeholder={t.Common.lbl_Email}
            srcImage="kw/user"
            editable={!isLoggingIn}
            keyboardType="email-address"
            autoComplete="username"
            autoCorrect={false}
          />
          <StoredField
            name="password"
            {...field('password')}
            testID="password-field"
            placeholder={t.Login.lbl_Password}
            srcImage="kw/lock"
            editable={!isLoggingIn}
            secure
            autoCorrect={false}
          />
          <LinkText
            text={t.Login.btn_ForgotPassword}
            onPress={() => open('ForgotPasswordPage')}
            style={styles.forgot}
          />
          <Button
            testID="login-button"
            text={t.Login.btn_Login}
            height={50}
            fontSize={FontSize.title}
            isDisabled={!isOnline}
            isLoading={isLoggingIn}
            onPress={submit}
          />
          {!isOnline && (
            <Text variant="small" color={Color.red} accessibilityRole="alert" style={styles.offline}>
              {l.AppCommon.msg_CheckInternet}
            </Text>
          )}
          <Text variant="small" color={Color.darkGrey} style={styles.or}>
            {t.Login.str_SsoSeparator}
          </Text>
          <LinkText text={t.Login.btn_SignInWithSso} onPress={() => sso?.signIn()} style={styles.link} />
          <View style={styles.onboarding}>
            <Text variant="small" style={styles.question}>
              {t.Login.str_ProceedToOnboarding}
            </Text>
            <LinkText text={t.Login.btn_EnterOnboardingCode} onPress={startOnboarding} style={styles.link} />
          </View>
          <RegionSelector />
        </View>
        {(Platform.OS !== 'android' || keyboardIndent === 0) && (
          <AppVersionFooter style={styles.footer} onLongPress={() => void dispatch(toggleTestRegion())} />
        )}
      </ScrollView>
      {isTestRegion && (
        <Text isBold pointerEvents="none" style={styles.test}>
          TEST
        </Text>
      )}
      <TestRegionModal />
    </View>
  );
}

/**
 * The wrapper supplies the analytics prop that startOnboarding logs with.
 */
export const LoginPage = withAnalytics(Login);

/**
 * The content grows to the full height and spreads its two parts, so the footer sits at the bottom
 * on a tall screen and simply follows the column on a short one. The column stops growing at 420
 * and stays centred on a tablet.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: {
    flexGrow: 1,
    justifyContent: 'space-between',
    paddingTop: Space.size5x,
    paddingHorizontal: Space.size3x,
  },
  column: { width: '100%', maxWidth: 420, alignSelf: 'center' },
  logo: { marginBottom: Space.size4x },
  forgot: { alignSelf: 'flex-end', paddingVertical: Space.size1_5x, marginBottom: Space.size1x },
  offline: { textAlign: 'center', marginTop: Space.size1x },
  or: { textAlign: 'center', marginTop: Space.size1_5x },
  // With its padding a link is as high as a fingertip.
  link: { alignSelf: 'center', textAlign: 'center', paddingVertical: Space.size1_5x },
  onboarding: {
    marginTop: Space.size1_5x,
    paddingTop: Space.size2_5x,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.border,
  },
  question: { textAlign: 'center' },
  footer: { marginVertical: Space.size2x },
  test: { position: 'absolute', right: Space.size1x, top: '50%', opacity: 0.5 },
});
