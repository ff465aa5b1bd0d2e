/*
 * Shows a fixed confirmation with one button, and keeps no state.
 */
import { Image, StyleSheet, View } from 'react-native';

import { Asset } from '@/components/Asset';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

/** Says that the account is confirmed, and leads to the login page. */
export function SmsAuthFinal({ navigator }: ScreenProps) {
  const { Account, Common } = useScreenTexts();
  // `resetTo` replaces the whole stack instead of pushing, so going back from the login page can't
  // lead here again.
  return (
    <View style={styles.page}>
      <View style={styles.content}>
        <Image source={Asset.checkedMobile} resizeMode="contain" style={styles.image} />
        <Text style={styles.text}>{Account.msg_AccountConfirmed}</Text>
      </View>
      <Button text={Common.btn_Done} onPress={() => navigator.resetTo({ ..._navPages.LoginPage })} />
    </View>
  );
}

/**
 * `content` takes all the height that is left, which centres the picture and text and holds the
 * button at the bottom edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: Space.size2_5x, backgroundColor: Color.white },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  image: { width: 100, height: 100 },
  text: { marginTop: Space.size3x, textAlign: 'center' },
});
