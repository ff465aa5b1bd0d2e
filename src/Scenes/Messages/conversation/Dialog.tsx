import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { ListError } from '@/components/ListPage';
import { Loader } from '@/components/Loader';
import { isAppAway } from '@/core/appSettings/selectors';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';

import type { DialogData } from '../dialog';
import { findChatWith } from '../merge';
import { createChat, createChatMessage, setChatDraft } from './actions';
import { MessageInput } from './MessageInput';
import { MessageList } from './MessageList';
import { useConversation } from './useConversation';

/** A conversation with a colleague, or the page on which the first message begins one. */
export function Dialog({ route, navigator }: ScreenProps<DialogData>) {
  const dispatch = useAppDispatch();
  const data = route.data!;
  const { recipientName, recipientGuidKey } = data;
  // The first message makes the conversation, and so may one that the colleague sends at the same time.
  const found = useAppSelector((state) =>
    recipientGuidKey ? findChatWith(state.messagesReducer.chats, recipientGuidKey) : null,
  );
  const chatGuidKey = data.chatGuidKey ?? found;
  const key = chatGuidKey ?? recipientGuidKey ?? '';
  useEffect(() => {
    if (chatGuidKey !== data.chatGuidKey) {
      // By this an arriving push knows which conversation is open.
      navigator.update(route, { data: { ...data, chatGuidKey } });
    }
  }, [navigator, route, data, chatGuidKey]);

  const isVisible = useAppSelector(
    (state) =>
      !isAppAway(state) && state.routerReducer.route?.title === route.title && navigator.isPresented(route),
  );
  const conversation = useConversation({ ...data, chatGuidKey }, isVisible);
  const { messages, isLoading, hasLoaded, hasFailed } = conversation;
  const canReply = useAppSelector((state) => state.accessLevelPermissionsReducer.canReplyMessages);
  const draft = useAppSelector(
    ({ messagesReducer: { drafts } }) => drafts[key] ?? drafts[recipientGuidKey ?? ''] ?? '',
  );
  /** A found message stands on top, and the conversation runs down from it; after a send it ends at the bottom. */
  const [isAtFound, setAtFound] = useState(data.isSearching === true);

  const send = (text: string) => {
    setAtFound(false);
    void dispatch(
      chatGuidKey
        ? createChatMessage(chatGuidKey, text)
        : createChat(recipientName, recipientGuidKey ?? '', text),
    );
  };

  return (
    <KeyboardInsetView style={styles.root}>
      {messages.length || hasLoaded || !chatGuidKey ? (
        <MessageList
          key={String(isAtFound)}
          recipientName={recipientName}
          isSearching={data.isSearching}
          isAtFound={isAtFound}
          {...conversation}
        />
      ) : hasFailed && !isLoading ? (
        <ListError onRetry={conversation.reload} />
      ) : (
        <View testID="loader" style={styles.loader}>
          <Loader />
        </View>
      )}
      {(canReply || !chatGuidKey) && (
        <MessageInput
          message={draft}
          onChangeText={(text) => dispatch(setChatDraft(key, text))}
          onSend={send}
          isBusy={!chatGuidKey && messages.length > 0}
        />
      )}
    </KeyboardInsetView>
  );
}

const styles = StyleSheet.create({
  root: { backgroundColor: Color.white },
  loader: { flex: 1 },
});
