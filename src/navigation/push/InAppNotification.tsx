/*
 * Draws the store's latest local notification as a card that slides in at the top of the screen.
 * The texts and the payload come from the store but visibility comes from `inAppBanner`, so both
 * have to be set for a banner to make sense. The host joins the two and handles the tap, and the
 * banner keeps itself mounted while it moves out.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet, useColorScheme, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Asset } from '@/components/Asset';
import { Moving } from '@/components/Moving';
import { Text } from '@/components/Text';
import { c } from '@/core/constants';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';

import { inAppBanner, useIsBannerShown } from './banner';
import { openOrKeep } from './receipt';

interface Texts {
  title: string;
  message: string;
}

export function InAppNotificationContent({ title, message }: Texts) {
  // The scheme can be unknown, which counts as light.
  const isDark = useColorScheme() === 'dark';
  const ink = { color: isDark ? Color.white : Color.black };
  return (
    <View testID="root" style={styles.content}>
      <View style={styles.header}>
        <View style={styles.iconGround}>
          <Image source={Asset.kestrowaneIcon} style={styles.icon} resizeMode="contain" />
        </View>
        <Text style={[styles.text, { color: isDark ? Color.lightGrey : Color.darkGrey }]}>KESTROWANE</Text>
      </View>
      <Text isBold style={[styles.text, ink]}>
        {title}
      </Text>
      <Text style={[styles.text, ink]}>{message}</Text>
    </View>
  );
}

/**
 * `isShown` says whether the banner should be visible, `isMounted` whether it is in the tree. The
 * second outlasts the first, or the card would vanish without sliding out.
 */
export function InAppNotificationBanner({ title, message, onPress }: Texts & { onPress: () => void }) {
  const isShown = useIsBannerShown();
  const isDark = useColorScheme() === 'dark';
  const { top } = useSafeAreaInsets();
  const [isMounted, setMounted] = useState(isShown);
  // Setting state during render makes React run this component again at once, before its children.
  // The `!isMounted` check ends that: the second pass finds true and goes on.
  if (isShown && !isMounted) {
    setMounted(true);
  }
  // This return has to stay below all the hooks, whose number and order must not change between
  // renders.
  if (!isMounted) {
    return null;
  }
  // Hiding only turns `isOn` off. The card leaves the tree when `onStill` hands false to
  // `setMounted`, after which the next render returns null.
  return (
    <Moving
      isOn={isShown}
      enters
      translateY={[-200, 0]}
      duration={200}
      onStill={setMounted}
      style={[styles.banner, { top: top + Space.size1x }]}
    >
      <Pressable
        onPress={onPress}
        accessibilityRole="button"
        accessibilityLabel={`${title}. ${message}`}
        accessibilityLiveRegion="polite"
        style={[styles.card, { backgroundColor: isDark ? Color.neutralDarkestGrey : Color.white }]}
      >
        <InAppNotificationContent title={title} message={message} />
      </Pressable>
    </Moving>
  );
}

/** Shows notifications that arrive while the app is in use. Android shows its own. */
export function InAppNotificationHost() {
  const dispatch = useAppDispatch();
  const { title, message, payload } = useAppSelector(
    (state) => state.pushNotificationsReducer.localNotification,
  );
  // Checked after the hooks, so that they run on every platform.
  if (c.IS_ANDROID) {
    return null;
  }
  // Hiding first also clears the banner's timer, and the card is on its way out before the payload
  // opens a page.
  const onPress = () => {
    inAppBanner.hide();
    dispatch(openOrKeep(payload));
  };
  return <InAppNotificationBanner title={title} message={message} onPress={onPress} />;
}

/**
 * The outer layer spans the screen between its margins. The card fills it up to 480 wide, and
 * beyond that `alignItems` keeps it centred.
 */
const styles = StyleSheet.create({
  banner: { position: 'absolute', left: Space.size1x, right: Space.size1x, alignItems: 'center' },
  card: {
    width: '100%',
    maxWidth: 480,
    borderRadius: Space.size1_5x,
    padding: Space.size1_5x,
    boxShadow: `0 4px 16px ${Color.semiTransparentBlack}`,
  },
  content: { alignItems: 'flex-start' },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: Space.size0_5x },
  iconGround: {
    width: 22,
    height: 22,
    borderRadius: 4,
    marginRight: Space.size1x,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.white,
  },
  icon: { width: 16, height: 16 },
  text: { fontSize: 15 },
});
