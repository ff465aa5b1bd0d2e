import { Image, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';

import { Asset } from '@/components/Asset';
import { OverflowScrollView } from '@/components/OverflowScrollView';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { WidowlessText } from '@/components/WidowlessText';
import { Kestrowane } from '@/core/helpers/productInfo';
import { usePageWidth } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { l, useScreenTexts } from '@/localisation/l';

import { SignedTitle } from './SignedTitle';

interface NextAppPromotionProps {
  onBackButtonPress: () => void;
  onStoreButtonPress: () => void;
}

const BANNER_RATIO = 0.8133333333333334;
/** How much of the banner lies above the foot of its clouds. */
const SKY = 0.85;
const badge =
  Platform.OS === 'ios'
    ? { source: Asset.appStore, store: 'App Store' }
    : { source: Asset.playStore, store: 'Play Store' };

const bodyKeys = ['msg_Body0', 'msg_Body1', 'msg_Body2', 'msg_Body3', 'msg_Body4'] as const;

/** Shows whoever has just signed where to get the app for their working days. */
export function NextAppPromotion({ onBackButtonPress, onStoreButtonPress }: NextAppPromotionProps) {
  const { NextApp } = useScreenTexts();
  const { colors } = useThemeColors();
  // The pieces make one sentence: a company that brings some of them wants none of ours between.
  const hasOwnBody = bodyKeys.some((key) => l.NextApp[key]);
  const body = bodyKeys.map((key) => (hasOwnBody ? l.NextApp[key] : NextApp[key]));
  const { height } = useWindowDimensions();
  const width = usePageWidth();
  // On a screen that lies on its side the banner would leave no room for the text.
  const bannerHeight = Math.min(Math.round(width * BANNER_RATIO), Math.round(height * 0.5));
  return (
    <View style={styles.page}>
      {/* Of the page, not of the picture, which is narrower on a wide screen. */}
      <View style={[styles.sky, { height: bannerHeight * SKY }]} />
      <Image source={Asset.rocket} resizeMode="contain" style={{ width, height: bannerHeight }} />
      <Image
        source={Asset.kestrowaneLogo}
        accessibilityLabel={Kestrowane.name}
        resizeMode="contain"
        style={styles.logo}
      />
      <OverflowScrollView contentContainerStyle={styles.content}>
        <SignedTitle />
        <WidowlessText
          variant="heading"
          accessibilityRole="header"
          value={NextApp.ttl_Header}
          style={styles.centred}
        />
        <Text style={styles.centred}>
          {body.map((text, index) => (
            <Text key={index} isBold={index % 2 === 1}>
              {text}
            </Text>
          ))}
        </Text>
      </OverflowScrollView>
      <Touchable
        testID="store-button"
        accessibilityRole="link"
        accessibilityLabel={badge.store}
        onPress={onStoreButtonPress}
        style={styles.store}
      >
        <Image source={badge.source} resizeMode="contain" style={styles.badge} />
      </Touchable>
      <UnderlinedLinkButton
        testID="leave-onboarding-button"
        label={NextApp.btn_GoBack}
        labelStyle={[styles.back, { color: colors.DARK_ACCENT }]}
        onPress={onBackButtonPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: Space.size2x, backgroundColor: Color.white },
  sky: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Color.backgroundSelected },
  logo: { width: '100%', height: 18, marginVertical: Space.size2x },
  content: { gap: Space.size2x, paddingHorizontal: Space.size3x },
  centred: { textAlign: 'center' },
  store: { width: '35%', alignSelf: 'center', marginVertical: Space.size1x },
  badge: { width: '100%', height: 44 },
  back: { textDecorationLine: 'none' },
});
