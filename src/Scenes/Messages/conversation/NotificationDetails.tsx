/*
 * Shows a single notification from the route's data: its day, an optional title, the text with
 * links that open, and the time. Showing it also marks it as read, through an effect that runs
 * after the first drawing and depends on the notification's key.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { DateTimeHelper } from '@/core/dates';
import { useAppDispatch } from '@/core/hooks';
import { quietly } from '@/core/quietly';
import type { ConversationMessage } from '@/core/state/messages';
import { Color, Space } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';

import { markNotificationsAsRead } from '../actions';
import { MessageText } from '../components/MessageText';
import { isNotificationUnread } from '../merge';
import { DaySeparator } from './DaySeparator';

/** One notification in full, with its links. */
export function NotificationDetails({ route }: ScreenProps<ConversationMessage>) {
  const dispatch = useAppDispatch();
  // The route must carry a notification, since its fields are read right away.
  const notification = route.data!;
  const { Title, Message, CreatedAtUTC } = notification;
  // Stays undefined for a notification that has a ReadAtUTC or lacks a GuidKey, and then nothing
  // is dispatched. An unread one with the key 'a' sends ['a'].
  const unreadKey = isNotificationUnread(notification) ? notification.GuidKey : undefined;
  // Depends on the key, a plain string, and not on the notification object: a new object with the
  // same key doesn't send the request again.
  useEffect(() => {
    if (unreadKey) {
      void dispatch(quietly(markNotificationsAsRead([unreadKey])));
    }
  }, [dispatch, unreadKey]);

  return (
    <ScrollView style={styles.root} contentContainerStyle={styles.content}>
      <DaySeparator date={CreatedAtUTC} />
      <View testID="notification" style={styles.bubble}>
        {!!Title && (
          <Text selectable variant="title">
            {Title}
          </Text>
        )}
        <MessageText selectable message={Message} links="open" />
      </View>
      <Text variant="caption" color={Color.darkGrey} style={styles.time}>
        {DateTimeHelper.formatTime(CreatedAtUTC)}
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1, backgroundColor: Color.white },
  content: { paddingHorizontal: Space.size2x, paddingBottom: Space.size2x },
  bubble: {
    gap: Space.size1x,
    marginTop: Space.size1_5x,
    padding: Space.size2x,
    borderRadius: 15,
    backgroundColor: Color.lightestGrey,
  },
  time: { alignSelf: 'flex-end', marginTop: Space.size0_5x, marginRight: Space.size1_5x },
});
