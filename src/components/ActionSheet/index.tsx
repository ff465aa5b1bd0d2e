/*
 * Offers a list of choices through the system's own sheet where there is one, and otherwise
 * through a modal drawn here. The owner opens it by calling `show` on the ref, and both ways
 * report the choice to `onPress`. In the modal, the buttons, the backdrop and the close request
 * pass through `choose`, which closes the sheet before it reports.
 */
import { useImperativeHandle, useState, type Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Text } from '@/components/Text';
import { Color, Radius, Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { Modal } from '@/platform/modal';
import { systemSheet } from '@/platform/systemSheet';

export interface ActionSheetHandle {
  show(): void;
}

interface ActionSheetProps {
  ref?: Ref<ActionSheetHandle>;
  title?: string;
  options: string[];
  /** Chosen also by a tap beside the sheet and by the hardware's back button. */
  cancelButtonIndex: number;
  /**
   * Gets the position in `options` as the owner passed them, not the place on the screen.
   */
  onPress: (index: number) => void;
  testID?: string;
}

/** A short list of choices at the bottom of the screen; it closes with every choice. */
export function ActionSheet({
  ref,
  title,
  options,
  cancelButtonIndex,
  onPress,
  testID = 'action-sheet',
}: ActionSheetProps) {
  const { AppCommon } = useScreenTexts();
  const { bottom } = useSafeAreaInsets();
  const [isOpen, setIsOpen] = useState(false);

  const show = () => {
    // Where `systemSheet` exists, `isOpen` stays false and the modal below doesn't show.
    if (systemSheet) {
      // iOS opens nothing else (a photo picker, the camera) while a modal of ours still closes.
      systemSheet.showActionSheetWithOptions({ title, options, cancelButtonIndex }, onPress);
    } else {
      setIsOpen(true);
    }
  };
  // Without a dependency list the handle is renewed after each render, so `show` works with the
  // latest options and `onPress`.
  useImperativeHandle(ref, () => ({ show }));

  const choose = (index: number) => {
    // The sheet can still be touched while it fades.
    if (!isOpen) return;
    // Once this has rendered, further touches find `isOpen` false, so a double tap doesn't report
    // two choices.
    setIsOpen(false);
    onPress(index);
  };
  const cancel = () => choose(cancelButtonIndex);
  // The way out stands last, wherever the owner counts it.
  const order = [...options.keys()].filter((index) => index !== cancelButtonIndex).concat(cancelButtonIndex);

  // Three options with a `cancelButtonIndex` of 0 are drawn in the order 1, 2, 0. Each button
  // keeps its own index, so the last one still reports 0. The backdrop is left out of the tab
  // order and hidden from screen readers, which have the cancel button for the same purpose.
  return (
    <Modal
      visible={isOpen}
      aria-label={title ?? AppCommon.ttl_Choose}
      transparent
      animationType="fade"
      onRequestClose={cancel}
    >
      <View style={styles.screen}>
        <Pressable style={StyleSheet.absoluteFill} accessible={false} tabIndex={-1} onPress={cancel} />
        <View testID={testID} accessibilityViewIsModal style={[styles.sheet, { paddingBottom: bottom }]}>
          {title ? (
            <Text variant="small" color={Color.darkGrey} accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          ) : null}
          {order.map((index) => (
            <Pressable
              key={index}
              accessibilityRole="button"
              accessibilityLabel={options[index]}
              onPress={() => choose(index)}
              style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            >
              <Text color={Color.blue} isBold={index === cancelButtonIndex}>
                {options[index]}
              </Text>
            </Pressable>
          ))}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end', backgroundColor: Color.semiTransparentBlack },
  sheet: {
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    backgroundColor: Color.white,
    borderTopLeftRadius: Radius.large,
    borderTopRightRadius: Radius.large,
  },
  title: { textAlign: 'center', padding: Space.size2x },
  option: {
    minHeight: TouchTarget + Space.size1x,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.size2x,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.border,
  },
  pressed: { backgroundColor: Color.lightestGrey },
});
