/*
 * Lays out a pressable row of fixed height: an optional selection mark, an optional picture, then
 * the title with its date above the message with its unread dot. Whether isSelected is given at
 * all puts the row into selection mode; its value then sets the tick, the background and the
 * checked state. Props that the row does not use itself go on to Touchable, so press handlers and
 * test ids come from the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable, type TouchableProps } from '@/components/Touchable';
import { c } from '@/core/constants';
import { parse } from '@/core/dates';
import { Color, Space } from '@/core/theme';

import { MessageText } from './MessageText';

/**
 * The list's skeleton rows use it too, so placeholders take as much room as the rows that replace
 * them.
 */
export const ROW_HEIGHT = 80;

/**
 * Children and style are left out because the row sets both itself.
 */
export interface MessageRowProps extends Omit<TouchableProps, 'children' | 'style'> {
  title?: string | null;
  message?: string | null;
  date: string;
  isUnread?: boolean;
  /** Only while rows are being selected. */
  isSelected?: boolean;
  /** Is marked in the message. */
  searchQuery?: string;
  /** Underlines addresses; a press on them is one on the row. */
  hasLinks?: boolean;
  picture?: ReactNode;
}

/** A row of chats, notifications or found messages. */
export function MessageRow({
  title,
  message,
  date,
  isUnread,
  isSelected,
  searchQuery,
  hasLinks,
  picture,
  ...touchable
}: MessageRowProps) {
  const { colors } = useThemeColors();
  // False differs from undefined: false shows an empty mark on a row that can be ticked, undefined
  // shows no mark. The checkbox role is set before the caller's props are spread, so those can
  // replace it.
  const isSelecting = isSelected !== undefined;
  return (
    <Touchable
      pressedOpacity={0.7}
      {...(isSelecting && {
        accessibilityRole: 'checkbox',
        accessibilityState: { checked: isSelected },
      })}
      {...touchable}
      style={[styles.row, isSelected && styles.selected]}
    >
      {isSelecting && <SelectionMark isSelected={isSelected} />}
      {picture}
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text isBold={isUnread} numberOfLines={1} style={styles.text}>
            {title}
          </Text>
          <MessageDate value={date} />
        </View>
        <View style={styles.line}>
          <MessageText
            variant="small"
            color={isUnread ? Color.black : Color.grey}
            numberOfLines={2}
            message={message}
            searchingText={searchQuery}
            links={hasLinks ? 'show' : undefined}
            highlightTextStyle={{ color: colors.ACCENT }}
            style={styles.text}
          />
          {isUnread && <UnreadDot />}
        </View>
      </View>
    </Touchable>
  );
}

function SelectionMark({ isSelected }: { isSelected: boolean }) {
  const { colors } = useThemeColors();
  return (
    <View style={[styles.mark, isSelected && { backgroundColor: colors.ACCENT, borderColor: colors.ACCENT }]}>
      {isSelected && <Icon name={Icon.ion.mdCheckmark} size={16} color={Color.white} />}
    </View>
  );
}

/**
 * The check for an empty value comes first, so parse does not receive an empty string.
 */
const MessageDate = ({ value }: { value: string }) => (
  <Text variant="caption" color={Color.grey}>
    {value ? parse(value).format(c.DATE_FORMAT_CLIENT) : ''}
  </Text>
);

/**
 * The dot has no text, so it carries its own label for screen readers.
 */
function UnreadDot() {
  const { colors } = useThemeColors();
  return (
    <View
      testID="unread-dot"
      accessible
      accessibilityLabel="Unread"
      style={[styles.dot, { backgroundColor: colors.ACCENT }]}
    />
  );
}

/**
 * The texts block takes the width that mark and picture leave, and text in turn what the date or
 * the dot leaves.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: Space.size1_5x,
    height: ROW_HEIGHT,
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
  },
  selected: { backgroundColor: Color.backgroundSelected },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: Space.size1_5x },
  // An address without blanks would push away what stands beside it.
  text: { flex: 1, minWidth: 0 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  mark: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: Color.lightGrey,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
