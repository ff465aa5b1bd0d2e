/*
 * Shows one picture from its uri, scaled to fit whole and uncropped; it keeps no state and follows
 * whatever file it is given.
 */
import { Image, StyleSheet, View } from 'react-native';

import { useScreenTexts } from '@/localisation/l';

/** The picture just taken, as large as its place allows. */
export function Preview({ file }: { file: { uri: string } }) {
  const { Onboarding } = useScreenTexts();
  return (
    <View style={styles.place}>
      <Image
        testID="preview"
        source={{ uri: file.uri }}
        accessibilityLabel={Onboarding.btn_Photo}
        resizeMode="contain"
        style={styles.picture}
      />
    </View>
  );
}

/**
 * The flex gives the place a size for the picture's percentages to refer to.
 */
const styles = StyleSheet.create({
  place: { flex: 1 },
  picture: { width: '100%', height: '100%' },
});
