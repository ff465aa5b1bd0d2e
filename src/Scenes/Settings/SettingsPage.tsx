/*
 * Lists the ways to languages, security, face recognition, colours and push notifications, with
 * the app version below. Each row is drawn only when its flag in userReducer is set, so with no
 * flag just the part about the app is left. The flags are read through selectors, and rows come
 * and go while the page is open. A press pushes the matching page on the navigator.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { AppVersionText } from '@/components/AppVersionText';
import { PageRow } from '@/components/PageRow';
import { SectionSpacer } from '@/components/SectionSpacer';
import { Text } from '@/components/Text';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { setCalendarView } from '@/navigation/featureActions';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

/** The way to everything that people set for themselves; a company switches each row on. */
export function SettingsPage({ navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  // Each flag has a selector of its own, so other changes in userReducer do not redraw the page.
  const hasLanguages = useAppSelector((state) => state.userReducer.languageSettingsSupported);
  // Decides on the row for the security settings as a whole, as there is no separate flag for them
  // here.
  const hasLockScreen = useAppSelector((state) => state.userReducer.lockScreenSupported);
  const hasFaceRecognition = useAppSelector((state) => state.userReducer.faceRecognitionSupported);
  const hasThemes = useAppSelector((state) => state.userReducer.UIRefreshSupported);
  const hasPushNotifications = useAppSelector((state) => state.userReducer.pushNotificationSettingsSupported);

  // The copy keeps the shared entry of _navPages off the stack, and makes two visits to one page
  // two separate objects.
  const openLanguagesScreen = () => navigator.push({ ..._navPages.Languages });
  const openSecuritySettings = () => navigator.push({ ..._navPages.SecuritySettings });
  const openFaceRecognitionScreen = () => navigator.push({ ..._navPages.FaceRecognition });
  const openThemesScreen = () => {
    // Dispatched before the push, so the store has already changed when the Theme page is drawn.
    // The tests call the view set by false the agenda.
    dispatch(setCalendarView(false));
    navigator.push({ ..._navPages.Theme });
  };
  const openPushNotificationsScreen = () => navigator.push({ ..._navPages.PushNotificationsPage });

  return (
    <ScrollView style={styles.page}>
      <View style={styles.rows}>
        {hasLanguages && (
          <PageRow
            testID="select-language-button"
            text={l.Settings.btn_SelectLanguage}
            onPress={openLanguagesScreen}
          />
        )}
        {hasLockScreen && (
          <PageRow
            testID="security-settings-button"
            text={l.Settings.lbl_SecuritySettings}
            onPress={openSecuritySettings}
          />
        )}
        {hasFaceRecognition && (
          <PageRow
            testID="face-recognition-button"
            text={l.Settings.btn_FaceRecognition}
            onPress={openFaceRecognitionScreen}
          />
        )}
        {hasThemes && (
          <PageRow testID="theme-button" text={l.Settings.btn_Theme} onPress={openThemesScreen} />
        )}
        {hasPushNotifications && (
          <PageRow
            testID="push-notifications-button"
            text={l.Settings.lbl_PushNotifications}
            // The band below takes the place of its line.
            isBorderless
            onPress={openPushNotificationsScreen}
          />
        )}
      </View>
      <SectionSpacer />
      <View style={styles.about}>
        <Text testID="about-text" isBold accessibilityRole="header">
          {l.Settings.str_About}
        </Text>
        <View style={styles.version}>
          <AppVersionText />
        </View>
      </View>
    </ScrollView>
  );
}

/**
 * The side padding is on the rows and on the last block, not on the page, which leaves the spacer
 * between them free of it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  rows: { paddingHorizontal: Space.size2x },
  about: { padding: Space.size2x, gap: Space.size0_5x },
  version: { flexDirection: 'row' },
});
