/*
 * Draws the app's dialog inside a `DialogFrame`: an optional cross and icon, a scrolling area with
 * the texts and the caller's content, and the answering buttons below it. Nothing in here hides
 * it; the buttons, the cross, the back button and the app's move to the background just call the
 * owner's functions. The button texts help to decide the layout, for a single word too wide for a
 * row puts all the buttons in a column.
 */
import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { AppStateListener } from '@/components/AppStateListener';
import { Button } from '@/components/Button';
import { DialogFrame } from '@/components/DialogFrame';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

export interface AlertModalButton {
  closeButtonText: string;
  /** May answer a promise: until it settles, further presses are ignored. */
  methodButton: () => unknown;
  isBordered?: boolean;
  /** A plain underlined link, for the way out below the real choices. */
  isMinimalistic?: boolean;
}

export interface AlertModalProps {
  /** Only the owner hides the dialog, usually in the functions below. */
  visible?: boolean;
  textInModal?: string;
  additionalText?: string | null;
  /**
   * Without a name no icon is drawn, and `iconColor` has no effect.
   */
  nameIcon?: IconName | '' | null;
  iconColor?: string;
  buttonProps?: readonly AlertModalButton[];
  /**
   * Forces the column; when false, a long word in a button can still bring it about.
   */
  hasVerticalControls?: boolean;
  hasCloseIcon?: boolean;
  /** The close cross, and the app going to the background. */
  onClose?: () => void;
  /** The system's back button. */
  onRequestClose?: () => void;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  messageStyles?: StyleProp<TextStyle>;
  /**
   * For `textInModal` alone, and applied after `messageStyles`, which styles both texts.
   */
  titleStyles?: StyleProp<TextStyle>;
  /** The scrolling area of the texts and the content. */
  ref?: Ref<ScrollView>;
}

/**
 * Default for `onClose` and `onRequestClose`: a dialog without them ignores the cross, the
 * background and the back button, so its buttons are the way to answer it.
 */
const nothing = () => {};

/** The app's one dialog: a text, and the buttons that answer it. */
export function AlertModal({
  visible = false,
  textInModal = '',
  additionalText,
  nameIcon,
  iconColor = Color.lightGrey,
  buttonProps = [],
  hasVerticalControls = false,
  hasCloseIcon = false,
  onClose = nothing,
  onRequestClose = nothing,
  children,
  style,
  messageStyles,
  titleStyles,
  ref,
}: AlertModalProps) {
  const { Common } = useScreenTexts();
  // What counts is a run of eleven characters without a space: `Unwiderruflich verwerfen` has one
  // in its first word, while `With my PIN` is eleven characters long but has none and can stay in
  // a row.
  const isColumn = hasVerticalControls || buttonProps.some(isTooWideForRow);
  // `AppStateListener` sits inside the frame so that it goes together with the content. The test
  // relies on this: once the dialog is hidden, no listener may be left.
  return (
    <DialogFrame isVisible={visible} label={textInModal} onRequestClose={onRequestClose} style={style}>
      {hasCloseIcon && (
        <Touchable
          testID="alert-modal-close-button"
          accessibilityLabel={Common.btn_Close}
          onPress={() => onClose()}
          style={styles.close}
        >
          <Icon name={Icon.ion.mdClose} size={32} />
        </Touchable>
      )}
      {nameIcon ? (
        <View testID="alert-modal-icon" style={styles.icon}>
          <Icon name={nameIcon} size={85} color={iconColor} />
        </View>
      ) : null}
      <ScrollView
        ref={ref}
        style={[styles.scroll, hasCloseIcon && !nameIcon && styles.belowClose]}
        contentContainerStyle={styles.content}
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <View style={styles.row}>
          <Text variant="small" style={[styles.text, messageStyles, titleStyles]}>
            {textInModal}
          </Text>
        </View>
        {additionalText ? (
          <View style={styles.row}>
            <Text variant="small" style={[styles.text, messageStyles]}>
              {additionalText}
            </Text>
          </View>
        ) : null}
        {children}
      </ScrollView>
      <View style={[styles.row, isColumn ? styles.column : styles.buttons]}>
        {buttonProps.map((button, index) => (
          <View
            key={index}
            testID="alert-modal-button"
            style={isColumn ? index > 0 && styles.nextInColumn : styles.inRow}
          >
            <DialogButton {...button} isInRow={!isColumn} />
          </View>
        ))}
      </View>
      <AppStateListener onBackground={onClose} />
    </DialogFrame>
  );
}

/** A button in a row has room for about ten letters a line; a longer word would be cut in two. */
const isTooWideForRow = ({ closeButtonText }: AlertModalButton) => /\S{11}/.test(closeButtonText);

function DialogButton({
  closeButtonText,
  methodButton,
  isBordered,
  isMinimalistic,
  isInRow,
}: AlertModalButton & { isInRow: boolean }) {
  // The wrapper around `methodButton` drops the press event but returns the result, so that a
  // promise reaches `Button`.
  return isMinimalistic ? (
    <UnderlinedLinkButton label={closeButtonText} onPress={methodButton} labelStyle={styles.link} />
  ) : (
    <Button
      text={closeButtonText}
      isBordered={isBordered}
      onPress={() => methodButton()}
      fontSize={isInRow ? FontSize.small : undefined}
    />
  );
}

/**
 * The cross lies over the content and takes no room, so `belowClose` moves the text down when no
 * icon stands above it. `scroll` may shrink but not grow: a long text scrolls inside it instead of
 * pushing the buttons out of the dialog.
 */
const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 10,
    paddingVertical: Space.size2x,
    paddingHorizontal: Space.size2_5x,
  },
  icon: { alignItems: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  belowClose: { marginTop: Space.size2_5x },
  content: { flexGrow: 1, justifyContent: 'space-between' },
  row: { marginTop: Space.size2_5x },
  text: { textAlign: 'center' },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around' },
  inRow: { flexGrow: 1, flexShrink: 1, maxWidth: 100 },
  column: { alignItems: 'stretch' },
  nextInColumn: { marginTop: Space.size1_25x },
  link: { fontSize: FontSize.small, paddingVertical: Space.size0_5x },
});
