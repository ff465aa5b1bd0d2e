/*
 * Fills the app version from the config into a localised text and adds the current year, read from
 * the device's clock at each render.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { config } from '@/core/config';
import { Color } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useLoginTexts } from '@/localisation/t';

export function AppVersionText() {
  const { Login } = useLoginTexts();
  // If the filled text is "Version 5.1" and the year 2030, the line reads "Version 5.1 © 2030".
  const version = fill(Login.str_AboutVersion, config.appVersion);
  return (
    <View testID="root" style={styles.root}>
      <Text variant="caption" color={Color.darkGrey} style={styles.text} testID="app-version-text">
        {`${version} © ${new Date().getFullYear()}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
