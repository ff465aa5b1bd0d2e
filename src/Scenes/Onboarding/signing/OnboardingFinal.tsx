/*
 * Ends the onboarding with one of two pages, chosen from the store. Somebody who came here with
 * the status for signing, and whose user record supports the next app, gets the promotion with a
 * link to the store; anybody else gets a greeting. Both pages leave through the same function,
 * which resets the navigator to the messages or the login page, depending on the session token.
 * While either is mounted, the hardware back button is held.
 */
import { useEffect } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';

import { AppVersionText } from '@/components/AppVersionText';
import { LogoHeader } from '@/components/LogoHeader';
import { Text } from '@/components/Text';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { OnboardingStatus } from '@/core/codes';
import { config } from '@/core/config';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppSelector } from '@/core/hooks';
import { Color, FontSize, Space } from '@/core/theme';
import { l, useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { backButton } from '@/platform/backButton';
import { linking } from '@/platform/linking';

import { SignedTitle } from './SignedTitle';
import { NextAppPromotion } from './NextAppPromotion';

/**
 * Returning true tells the platform that the press has been handled, so its own step back does not
 * follow.
 */
const blockHardwareBackButton = () => true;

/**
 * A link that fails to open is only logged: the person stays on the promotion and can press again.
 */
const redirectToStore = () => {
  const { ios, android } = config.nextAppStoreLink;
  linking.open(Platform.OS === 'ios' ? ios : android).catch(ErrorExt.log);
};

/** Closes the onboarding. The only way on leaves all of its pages behind. */
export function OnboardingFinal({ navigator }: ScreenProps) {
  const { Onboarding } = useScreenTexts();
  const isSignedIn = useAppSelector((state) => Boolean(state.userReducer.sessionToken));
  const hasSigned = useAppSelector(
    (state) => state.authorizationReducer.onBoardingStatus === OnboardingStatus.forSigning,
  );
  // The selector stands left of the && so that it runs on every render; with hasSigned first, the
  // hook would be skipped at times, which React forbids.
  const hasNextApp = useAppSelector((state) => Boolean(state.userReducer.nextAppSupported)) && hasSigned;
  // The empty list registers the handler once per mount, and what listen returns goes to React as
  // the cleanup.
  useEffect(() => backButton.listen(blockHardwareBackButton), []);

  const redirectToDefaultScreen = () =>
    navigator.resetTo({ ...(isSignedIn ? _navPages.MessagesPage : _navPages.LoginPage) });

  // A company that has no word for it says what comes next.
  const wayOut = l.Onboarding.btn_GotIt ? Onboarding.btn_GotIt : Onboarding.btn_LogIn;

  // The choice comes after all the hooks, so their order stays the same whichever page is shown.
  if (hasNextApp) {
    return (
      <NextAppPromotion onBackButtonPress={redirectToDefaultScreen} onStoreButtonPress={redirectToStore} />
    );
  }
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <LogoHeader showBackStep={false} style={styles.logo} />
      <View style={styles.texts}>
        {hasSigned && <SignedTitle />}
        <Text variant="heading" accessibilityRole="header" style={styles.centred}>
          {Onboarding.msg_Greeting}
        </Text>
        <Text style={styles.centred}>{Onboarding.msg_Title}</Text>
        <Text color={Color.darkGrey} style={[styles.centred, styles.next]}>
          {Onboarding.msg_Text}
        </Text>
        <UnderlinedLinkButton
          testID="leave-onboarding-button"
          label={isSignedIn ? Onboarding.btn_BackToApp : wayOut}
          labelStyle={styles.link}
          onPress={redirectToDefaultScreen}
        />
      </View>
      <AppVersionText />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, justifyContent: 'space-between', padding: Space.size3x },
  logo: { paddingTop: Space.size2x },
  texts: { gap: Space.size1x, marginVertical: Space.size4x },
  centred: { textAlign: 'center' },
  next: { marginVertical: Space.size2x },
  link: { color: Color.blue, fontSize: FontSize.small },
});
