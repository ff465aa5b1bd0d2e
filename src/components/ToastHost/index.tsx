import { useEffect, useRef, useState } from 'react';
import { Animated, Platform, Pressable, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Radius, Shadow, Space } from '@/core/theme';
import { toast } from '@/platform/toast';
import type { ShownToast, ToastPosition } from '@/platform/toast.types';

/** Draws the toasts of the whole app; stands once, over everything else. */
export function ToastHost() {
  const [shown, setShown] = useState<ShownToast | null>(null);
  const opacity = useRef(new Animated.Value(1)).current;

  useEffect(() => toast.subscribe(setShown), []);

  useEffect(() => {
    if (shown?.animation) {
      opacity.setValue(0);
      Animated.timing(opacity, {
        toValue: 1,
        duration: 150,
        useNativeDriver: Platform.OS !== 'web',
      }).start();
    } else {
      opacity.setValue(1);
    }
  }, [shown, opacity]);

  if (!shown) {
    return null;
  }
  const hide = () => toast.hide(shown.id);
  return (
    <View style={[styles.layer, { justifyContent: places[shown.position] }]} pointerEvents="box-none">
      <Animated.View
        style={[
          styles.box,
          shown.shadow && Shadow.floating,
          { backgroundColor: shown.backgroundColor, opacity },
        ]}
      >
        <Pressable
          onPress={shown.hideOnPress ? hide : undefined}
          accessibilityRole="alert"
          accessibilityLiveRegion="polite"
          style={styles.content}
          testID="toast"
        >
          <Text style={{ color: shown.textColor }}>{shown.text}</Text>
        </Pressable>
      </Animated.View>
    </View>
  );
}

const places = { top: 'flex-start', center: 'center', bottom: 'flex-end' } as const satisfies Record<
  ToastPosition,
  string
>;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingVertical: Space.size9x,
    paddingHorizontal: Space.size2x,
  },
  box: { borderRadius: Radius.medium },
  content: {
    minHeight: Space.size5_5x,
    justifyContent: 'center',
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
  },
});
