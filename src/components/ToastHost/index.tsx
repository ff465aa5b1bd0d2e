/*
 * Listens to the toast platform module and draws the toast it last handed over, or nothing. This
 * component keeps no timer and no queue: a press asks the module to hide the toast by its id, and
 * the view changes when the module reports back.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Moving } from '@/components/Moving';
import { Text } from '@/components/Text';
import { Radius, Shadow, Space } from '@/core/theme';
import { toast } from '@/platform/toast';
import type { ShownToast, ToastPosition } from '@/platform/toast.types';

/** Draws the toasts of the whole app; stands once, over everything else. */
export function ToastHost() {
  const [shown, setShown] = useState<ShownToast | null>(null);

  // The subscription's return value serves as the effect's cleanup, and the state setter never
  // changes, so one subscription lasts as long as the host.
  useEffect(() => toast.subscribe(setShown), []);

  if (!shown) {
    return null;
  }
  // Hiding goes by id, so the request names the toast that was pressed. The id is also the key
  // below: a new toast mounts afresh and plays its entrance again.
  const hide = () => toast.hide(shown.id);
  return (
    <View style={[styles.layer, { justifyContent: places[shown.position] }]} pointerEvents="box-none">
      <Moving
        key={shown.id}
        isOn
        enters={shown.animation}
        opacity={[0, 1]}
        duration={150}
        style={[styles.box, shown.shadow && Shadow.floating, { backgroundColor: shown.backgroundColor }]}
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
      </Moving>
    </View>
  );
}

/**
 * The layer is a column, so justifyContent places the toast vertically. The type check demands an
 * entry for each position.
 */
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
