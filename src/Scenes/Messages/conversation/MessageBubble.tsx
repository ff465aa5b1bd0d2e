import { memo } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { parse, toDay } from '@/core/dates';
import type { ConversationMessage } from '@/core/state/messages';
import { Color, Space, type ThemeColors } from '@/core/theme';

import { MessageText } from '../components/MessageText';
import { DaySeparator } from './DaySeparator';

interface MessageBubbleProps {
  id: string;
  message: ConversationMessage;
  author: string;
  /** When the message above it was written. */
  previousDate?: string;
  timeFormat: string;
  /** Only in the message that was searched for. */
  searchedText?: string;
}

/** A message of a conversation: the user's own on the right, and above the first of a day its date. */
export const MessageBubble = memo(function MessageBubble({
  id,
  message,
  author,
  previousDate,
  timeFormat,
  searchedText,
}: MessageBubbleProps) {
  const { colors } = useThemeColors();
  const { CreatedAtUTC, IsOwner } = message;
  const isNewDay = !previousDate || toDay(previousDate) !== toDay(CreatedAtUTC);
  return (
    // One view: a list that stands on its head would put the date below its message.
    <View id={id}>
      {isNewDay && <DaySeparator date={CreatedAtUTC} />}
      <View testID={IsOwner ? 'own-message' : 'other-message'} style={IsOwner ? styles.own : styles.other}>
        <View style={[styles.bubble, IsOwner && { backgroundColor: colors.GREEN }]}>
          {/* Eyes see it by side and colour. */}
          <Text selectable={false} style={styles.author}>
            {author}
          </Text>
          <MessageText
            selectable
            message={message.Message}
            searchingText={searchedText}
            highlightTextStyle={{ backgroundColor: colors.ORANGE }}
          />
        </View>
        <View style={styles.below}>
          {IsOwner && <DeliveryMark message={message} colors={colors} />}
          <Text variant="caption" color={Color.darkGrey}>
            {parse(CreatedAtUTC).format(timeFormat)}
          </Text>
        </View>
      </View>
    </View>
  );
});

const marks = {
  sending: { icon: Icon.ion.mdTime, label: 'Sending' },
  sent: { icon: Icon.ion.mdCheckmark, label: 'Sent' },
  delivered: { icon: Icon.ion.mdDoneAll, label: 'Delivered' },
  read: { icon: Icon.ion.mdDoneAll, label: 'Read' },
} satisfies Record<string, { icon: IconName; label: string }>;

function toMark({ isSending, DeliveredAtUTC, ReadAtUTC }: ConversationMessage): keyof typeof marks {
  if (isSending) {
    return 'sending';
  }
  if (ReadAtUTC) {
    return 'read';
  }
  return DeliveredAtUTC ? 'delivered' : 'sent';
}

/** A clock until the service has the message, then one tick, two when it was delivered, coloured when it was read. */
function DeliveryMark({ message, colors }: { message: ConversationMessage; colors: ThemeColors }) {
  const mark = toMark(message);
  const isStrong = mark === 'sending' || mark === 'read';
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={marks[mark].label} testID={`mark-${mark}`}>
      <Icon name={marks[mark].icon} size={15} color={isStrong ? colors.GREEN : Color.darkGrey} />
    </View>
  );
}

const side = { maxWidth: '84%', marginTop: Space.size1x, marginHorizontal: Space.size1_5x } as const;

const styles = StyleSheet.create({
  own: { ...side, alignSelf: 'flex-end', alignItems: 'flex-end' },
  other: { ...side, alignSelf: 'flex-start', alignItems: 'flex-start' },
  author: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    // Browsers read out what can't be seen; an iPhone would pass over it.
    ...Platform.select({ web: { opacity: 0 } }),
  },
  bubble: {
    // An address without blanks is wrapped too.
    maxWidth: '100%',
    minWidth: 80,
    minHeight: 40,
    justifyContent: 'center',
    paddingVertical: Space.size1x,
    paddingHorizontal: Space.size2x,
    borderRadius: 15,
    backgroundColor: Color.lightestGrey,
  },
  below: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size0_5x,
    height: 20,
    paddingHorizontal: Space.size1_5x,
  },
});
