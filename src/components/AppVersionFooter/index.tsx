/*
 * Shows the app version beside a link that opens the product's home page. A long press on the
 * version goes to the owner through onLongPress, unless isSecretDisabled blocks that touch area.
 * The link doesn't involve the owner: it calls openHomePage, which is exported too.
 */
import { memo } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { AppVersionText } from '@/components/AppVersionText';
import { LinkText } from '@/components/LinkText';
import { Touchable } from '@/components/Touchable';
import { c } from '@/core/constants';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Kestrowane } from '@/core/helpers/productInfo';
import { FontSize, Space } from '@/core/theme';
import { linking } from '@/platform/linking';

interface AppVersionFooterProps {
  style?: StyleProp<ViewStyle>;
  /** Turns the long press on the version off. */
  isSecretDisabled?: boolean;
  onLongPress?: () => void;
}

export const openHomePage = () => {
  // A failure to open the address ends in the log. The caller gets no promise back, so it can
  // neither wait for the page nor learn of the failure.
  linking.open(Kestrowane.url).catch(ErrorExt.log);
};

export const AppVersionFooter = memo(function AppVersionFooter({
  style,
  isSecretDisabled = false,
  onLongPress,
}: AppVersionFooterProps) {
  // With a pressedOpacity of 1 the version doesn't fade under the finger, so nothing on the screen
  // hints at the long press.
  return (
    <View style={[styles.root, style]}>
      <View style={styles.row}>
        {/* Plain text to a screen reader: the long press is for support staff. */}
        <Touchable
          accessibilityRole="text"
          pressedOpacity={1}
          disabled={isSecretDisabled}
          delayLongPress={c.DELAY_LONG_PRESS_LOGIN_OPEN_API_URL}
          onLongPress={onLongPress}
          testID="app-version"
        >
          <AppVersionText />
        </Touchable>
        <LinkText text={` ${Kestrowane.name}`} onPress={openHomePage} style={styles.link} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  root: { justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  // A thumb needs more than the height of small print.
  link: { fontSize: FontSize.caption, paddingVertical: Space.size2x },
});
