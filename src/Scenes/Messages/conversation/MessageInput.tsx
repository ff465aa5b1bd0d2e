/*
 * Draws a text field with a send button beside it and keeps no text of its own. The caller holds
 * the text: each edit goes out through onChangeText and comes back as the message prop. A press on
 * the button logs the event, empties the field and hands over the trimmed text.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { TextInput } from '@/components/TextInput';
import { useThemeColors } from '@/components/theme';
import { keepsFocus, Touchable } from '@/components/Touchable';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { Color, LineHeight, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/**
 * The field grows up to this many lines; longer text scrolls inside it.
 */
const MOST_LINES = 10;

interface MessageInputProps extends WithAnalytics {
  message: string;
  onChangeText: (text: string) => void;
  /** Gets the text without blanks around it. */
  onSend: (text: string) => void;
  /** Keeps the arrow from sending; typing goes on. */
  isBusy: boolean;
}

/** The field at the foot of a conversation; it grows with the text. */
export const MessageInput = withAnalytics(function MessageInput({
  message,
  onChangeText,
  onSend,
  isBusy,
  analytics,
}: MessageInputProps) {
  const { colors } = useThemeColors();
  const { Messages } = useScreenTexts();
  // Tests the untrimmed text, so a field with only blanks still has a working button. isBusy stops
  // the button alone, and the field stays editable.
  const isDisabled = isBusy || !message;

  const send = () => {
    analytics.log(analytics.events.messagesChatSend, { screen: analytics.screens.messageEmployeeName });
    // Blanks alone, such as "  ", become '' here: the field is emptied and onSend isn't called.
    const text = message.trim();
    // Clearing comes before onSend; the other way round it would wipe out a text that onSend puts
    // back into the field.
    onChangeText('');
    if (text) {
      onSend(text);
    }
  };

  return (
    <View style={styles.bar}>
      <TextInput
        testID="message-field"
        multiline
        accessibilityLabel={Messages.lbl_YourMessage}
        placeholder={Messages.lbl_YourMessage}
        placeholderTextColor={Color.grey}
        autoCapitalize="sentences"
        value={message}
        onChangeText={onChangeText}
        style={styles.field}
      />
      <Touchable
        {...keepsFocus}
        testID="send-button"
        accessibilityLabel={Messages.btn_SendMessage}
        accessibilityState={{ disabled: isDisabled }}
        disabled={isDisabled}
        onPress={send}
        style={styles.button}
      >
        <View style={[styles.disc, { backgroundColor: isDisabled ? Color.lightGrey : colors.GREEN }]}>
          <Icon name={Icon.kw.arrowRightFilled} size={26} color={Color.white} />
        </View>
      </Touchable>
    </View>
  );
});

/**
 * Space above and below the text. Both height limits count it twice and add 2 for the borders, so
 * one line needs LineHeight.body + 20 and ten need 10 * LineHeight.body + 20. Change the field's
 * padding or border only together with them.
 */
const PADDING = 9;

/**
 * The bar aligns its children to the bottom, which keeps the button beside the last line while the
 * field grows.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingVertical: Space.size0_75x,
    paddingLeft: Space.size1_5x,
    paddingRight: Space.size0_75x,
    backgroundColor: Color.lightestGrey,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Color.lightGrey,
  },
  field: {
    flex: 1,
    minHeight: LineHeight.body + 2 * PADDING + 2,
    maxHeight: MOST_LINES * LineHeight.body + 2 * PADDING + 2,
    paddingVertical: PADDING,
    paddingHorizontal: Space.size1_5x,
    borderWidth: 1,
    borderColor: Color.lightGrey,
    borderRadius: 20,
    backgroundColor: Color.white,
    lineHeight: LineHeight.body,
  },
  button: { alignItems: 'center' },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
});
