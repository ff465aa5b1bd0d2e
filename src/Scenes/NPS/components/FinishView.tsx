/*
 * Draws the closing page of the survey, a picture above a thank-you text and a button. It keeps no
 * state, and the button just calls onDone, with which the survey page closes itself.
 */
import { Image, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { WidowlessText } from '@/components/WidowlessText';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** Thanks whoever isn't sent on to the store. */
export function FinishView({ onDone }: { onDone: () => void }) {
  const { AppCommon, NPS } = useScreenTexts();
  // The picture is kept from screen readers as it adds nothing to the text. The live region has
  // the text read out on Android when it appears.
  return (
    <View testID="finish-view" style={styles.page}>
      <View style={[styles.half, styles.upper]}>
        <Image source={require('../images/success.png')} accessible={false} style={styles.picture} />
      </View>
      <View testID="low-rating-view" style={[styles.half, styles.lower]}>
        <WidowlessText
          variant="heading"
          accessibilityRole="header"
          accessibilityLiveRegion="polite"
          value={NPS.msg_Feedback}
          style={styles.text}
        />
        <Button testID="done-button" text={AppCommon.btn_Done} height={54} onPress={onDone} />
      </View>
    </View>
  );
}

/**
 * Both halves take equal height. The picture sits at the bottom of its half, close to the text,
 * and space-between holds the button at the lower edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: Space.size3x, backgroundColor: Color.white },
  half: { flex: 1 },
  upper: { justifyContent: 'flex-end', alignItems: 'center' },
  lower: { justifyContent: 'space-between', paddingTop: Space.size4x },
  picture: { width: 180, height: 160 },
  text: { textAlign: 'center', paddingHorizontal: Space.size5x },
});
