/*
 * Draws the logo in the middle, scaled to the window, with an optional back arrow above it. The
 * window's size is read through a hook, so turning the phone draws the logo again at its new size.
 * The back step itself belongs to the owner, who passes it in.
 */
import {
  Image,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Asset } from '@/components/Asset';
import { Icon } from '@/components/Icon';
import { Touchable } from '@/components/Touchable';
import { c } from '@/core/constants';
import { Kestrowane } from '@/core/helpers/productInfo';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { t } from '@/localisation/t';

interface LogoHeaderProps {
  style?: StyleProp<ViewStyle>;
  /**
   * True unless told otherwise. The arrow doesn't depend on `navigatorStepBack`: without that, a
   * press does nothing.
   */
  showBackStep?: boolean;
  navigatorStepBack?: () => void;
}

/**
 * Width over height, about 4.28. The height is derived from the width by it, so the picture keeps
 * its shape.
 */
const LOGO_RATIO = 274 / 64;
const LOGO_MAX_WIDTH = 280;

export function LogoHeader({ style, showBackStep = true, navigatorStepBack }: LogoHeaderProps) {
  const screen = useWindowDimensions();
  const { Common } = useScreenTexts();
  // The smallest of three limits wins. A window of 390 by 844 gives 273, from its width; one of
  // 640 by 320 gives 274, because the height may take a fifth of the window: 64 * 4.28.
  const width = Math.min(screen.width * 0.7, LOGO_MAX_WIDTH, screen.height * 0.2 * LOGO_RATIO);
  return (
    <View testID="root" style={style}>
      {showBackStep && (
        <View style={styles.back}>
          <Touchable accessibilityLabel={Common.btn_Back} onPress={() => navigatorStepBack?.()}>
            <Icon name={Icon.ion.mdArrowDropleftCircle} size={30} color={Color.grey} />
          </Touchable>
        </View>
      )}
      {/* Holding the logo marks the texts of the sign-in pages, for translators. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        delayLongPress={c.DELAY_LONG_PRESS_LOGIN_OPEN_API_URL}
        onLongPress={() => void t.toggleDebugTranslationMode()}
        style={styles.logo}
      >
        <Image
          source={Asset.kestrowaneLogo}
          accessibilityLabel={Kestrowane.name}
          resizeMode="contain"
          style={{ width, height: width / LOGO_RATIO }}
        />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  back: { marginLeft: Space.size1_5x, alignItems: 'flex-start' },
  logo: { alignSelf: 'center' },
});
