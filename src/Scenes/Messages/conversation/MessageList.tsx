import { useDeferredValue, useEffect, useMemo, useRef } from 'react';
import { FlatList, Platform, StyleSheet } from 'react-native';

import { NextPage } from '@/components/ListPage';
import { pullToRefresh } from '@/components/ListPage/pullToRefresh';
import { useAppSelector } from '@/core/hooks';
import type { ConversationMessage } from '@/core/state/messages';
import { Space } from '@/core/theme';
import { getFullName } from '@/session/selectors';

import { MessageBubble } from './MessageBubble';
import type { useConversation } from './useConversation';

type MessageListProps = ReturnType<typeof useConversation> & {
  recipientName: string;
  /** The conversation was opened at a found message, which is marked. */
  isSearching?: boolean;
  /** The found message stands on top. */
  isAtFound: boolean;
};

const keyOf = ({ ClientMessageGuidKey, GuidKey }: ConversationMessage) =>
  ClientMessageGuidKey || GuidKey || '';

const idOf = (message: ConversationMessage) => `message-${keyOf(message)}`;

/** Browsers read a list that stands on its head from its beginning too, so from the newest message to the oldest. */
const readInTurn = (messages: ConversationMessage[]) =>
  Platform.select({ web: { 'aria-owns': messages.map(idOf).join(' ') } as object });

const none: ConversationMessage[] = [];

/** Draws only the messages around those in sight, so a long conversation opens like a short one. */
export function MessageList({
  messages,
  recipientName,
  isSearching,
  isAtFound,
  ...conversation
}: MessageListProps) {
  const { isLoading, hasFailed, hasOlder, loadOlder, reload } = conversation;
  const timeFormat = useAppSelector((state) => state.appSettingsReducer.momentTimeFormat);
  const ownName = useAppSelector(getFullName);
  const searched = useAppSelector((state) => state.messagesReducer.searchedChatMessage.GuidKey);
  const searchFilter = useAppSelector((state) => state.messagesReducer.searchFilter);
  const list = useRef<FlatList>(null);
  // Otherwise the list stands on its head: its beginning is the bottom, where it opens and where messages come.
  const items = useMemo(() => (isAtFound ? messages : [...messages].reverse()), [messages, isAtFound]);

  // Of thousands, it would hold up the first drawing.
  const settled = useDeferredValue(messages, none);
  const order = useMemo(() => (isAtFound ? undefined : readInTurn(settled)), [settled, isAtFound]);

  const newest = messages.at(-1);
  const newestKey = newest && keyOf(newest);
  useEffect(() => {
    if (!isAtFound) {
      list.current?.scrollToOffset({ offset: 0, animated: true });
    }
  }, [newestKey, isAtFound]);

  return (
    <FlatList
      ref={list}
      testID="chat-messages"
      // Without a mouse, the arrow keys scroll it.
      tabIndex={0}
      {...order}
      inverted={!isAtFound}
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => (
        <MessageBubble
          id={idOf(item)}
          message={item}
          author={item.IsOwner ? ownName : recipientName}
          previousDate={items[isAtFound ? index - 1 : index + 1]?.CreatedAtUTC}
          timeFormat={timeFormat}
          searchedText={isSearching && item.GuidKey === searched ? searchFilter : undefined}
        />
      )}
      style={styles.list}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      {...(isAtFound
        ? { refreshControl: pullToRefresh({ isRefreshing: isLoading, onRefresh: loadOlder }) }
        : {
            onEndReached: hasOlder && !hasFailed ? loadOlder : undefined,
            // The few first ones must not ask for more by themselves; who scrolls back doesn't want to wait.
            onEndReachedThreshold: items.length < 20 ? 0.1 : 1,
            ListFooterComponent: <NextPage isLoading={isLoading} hasFailed={hasFailed} onRetry={reload} />,
          })}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingVertical: Space.size1x },
});
