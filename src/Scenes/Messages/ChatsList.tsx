/*
 * Shows the conversations and opens them, and from here a new one can be started or an old one
 * searched for. The rows come from the store through getChatsList, while SwipeMessagesList gets
 * the callbacks for opening, reading and deleting. The recipients picker and the search are loaded
 * when they are first wanted; the picker is governed by local state, the search by a flag in the
 * store. Whichever way a chat is chosen, it ends in open, which pushes the dialog page.
 */
import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { EmptyState } from '@/components/EmptyState';
import { FloatingAddButton } from '@/components/FloatingAddButton';
import { RoundAddButton } from '@/components/RoundAddButton';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { Conversation, MessageSearchResult } from '@/core/state/messages';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { closeSearch, deleteChats, fetchChats, markChatMessagesAsRead, resetDeletedChats } from './actions';
import { ChatListItem } from './components/ChatListItem';
import { SwipeMessagesList, type RowProps } from './components/SwipeMessagesList';
import { toDialog, type DialogData } from './dialog';
import { isChatUnread } from './merge';
import { getChatsList } from './selectors';
import { useBulkMode } from './useBulkMode';
import { useLate } from './useLate';

/**
 * The two loaders stand outside the component, so they are the same functions on each render. The
 * dynamic imports keep both parts out of the work done when the list itself is loaded.
 */
const loadSearch = () => import('./search/ChatsSearch').then((module) => module.ChatsSearch);
const loadPicker = () => import('./people/RecipientsPicker').then((module) => module.RecipientsPicker);

/**
 * With memo a row is drawn again when one of its props or the user's key changes, not whenever the
 * list is.
 */
const ChatRow = memo(function ChatRow({ item, isSelected, onPress, onLongPress }: RowProps<Conversation>) {
  const userGuidKey = useAppSelector((state) => state.userReducer.guidKey);
  // The first message is taken as the latest, so the order of Messages matters. A conversation may
  // have none, and then the row has no text and a blank date.
  const [latest] = item.Messages;
  return (
    <ChatListItem
      testID="chat"
      title={item.Name}
      message={latest?.Message}
      date={latest?.CreatedAtUTC ?? ''}
      isUnread={isChatUnread(item)}
      recipients={item.Recipients}
      userGuidKey={userGuidKey}
      isSelected={isSelected}
      onPress={() => onPress(item)}
      onLongPress={() => onLongPress(item.GuidKey)}
    />
  );
});

/**
 * The default lets a call without chats through and gives an empty list of keys.
 */
const keysOf = (chats: Conversation[] = []) => chats.map(({ GuidKey }) => GuidKey);

type Props = Pick<ScreenProps, 'navigator'> & WithAnalytics;

export const ChatsList = withAnalytics(function ChatsList({ navigator, analytics }: Props) {
  const dispatch = useAppDispatch();
  const { Messages } = useScreenTexts();
  // The fields of the selected object are compared one by one, so a new object around the same
  // values doesn't redraw the page.
  const list = useAppSelector(getChatsList, shallowEqual);
  const isSearching = useAppSelector((state) => state.messagesReducer.isChatsSearchVisible);
  const hasEmptyStates = useAppSelector(({ userReducer }) => userReducer.emptyStatesSupported);
  const bulkMode = useBulkMode();
  const [isPickerOpen, setPickerOpen] = useState(false);
  // These callbacks keep their identity between renders, as they are handed on to useLate and to
  // the overlays.
  const closePicker = useCallback(() => setPickerOpen(false), []);
  const openPicker = useCallback(() => setPickerOpen(true), []);
  const endSearch = useCallback(() => dispatch(closeSearch()), [dispatch]);
  // What useLate returns can be empty while the picker is wanted, so the JSX tests the component
  // itself and not isPickerOpen. The search below works the same way.
  const RecipientsPicker = useLate(isPickerOpen, loadPicker, closePicker);
  const ChatsSearch = useLate(isSearching, loadSearch, endSearch);

  const open = (data: DialogData) => navigator.push(toDialog(data));

  const openChat = ({ GuidKey, Name }: Conversation) => {
    analytics.log(analytics.events.messagesChatOpen);
    open({ chatGuidKey: GuidKey, recipientName: Name });
  };

  const openFound = ({ Name, ConversationGuidKey, Offset }: MessageSearchResult) => {
    // The offset takes the dialog to the message that was found. The isSearching passed here
    // belongs to the dialog's data and has nothing to do with the constant of that name above.
    open({
      recipientName: Name,
      chatGuidKey: ConversationGuidKey,
      messagesOffset: Offset,
      isSearching: true,
    });
    // The search has to be closed by hand: its flag is in the store, so leaving for the dialog
    // wouldn't reset it, and it would still lie over the list on the way back.
    endSearch();
  };

  const hasRows = list.items.length > 0;
  // An empty list gets the floating button when empty states aren't supported, as the stub brings
  // a button of its own. While the list has no rows and isn't known to be empty, for instance
  // before it has loaded, there is no button.
  const hasButton = hasRows || (list.state === 'empty' && !hasEmptyStates);

  // The blank footer gives the last row room to scroll clear of the floating button, and is left
  // out when there are no rows. In bulk mode the button goes away, so it doesn't cover rows that
  // are being selected.
  return (
    <View style={styles.root}>
      <SwipeMessagesList
        bulkMode={bulkMode}
        list={list}
        Row={ChatRow}
        getRowName={({ Name }) => Name}
        onOpen={openChat}
        fetch={fetchChats}
        isUnread={isChatUnread}
        onRead={(chats) => {
          // Chats are marked through the key of their latest message, not their own. Of a read
          // chat and an unread one whose latest message is 'm2', ['m2'] is sent.
          const unread = (chats ?? [])
            .filter(isChatUnread)
            .map(({ Messages: [latest] }) => latest?.GuidKey ?? '');
          // The flag tells a call without chats from one with an empty selection: undefined gives
          // no keys and true, [] gives no keys and false. Deleting follows the same rule.
          void dispatch(markChatMessagesAsRead(unread, !chats));
        }}
        onDelete={(chats) => dispatch(deleteChats(keysOf(chats), !chats))}
        resetDeleted={resetDeletedChats}
        confirmText={Messages.msg_ConfirmDeleteChats}
        successText={Messages.msg_DeleteChatsSuccess}
        footer={hasRows ? <View style={styles.room} /> : undefined}
        empty={<MessagesStub onPress={openPicker} />}
      />
      {hasButton && !bulkMode.isEnabled && (
        <View style={styles.add}>
          <FloatingAddButton
            testID="floating-button"
            accessibilityLabel={Messages.btn_SendMessage}
            onPress={openPicker}
          />
        </View>
      )}
      {RecipientsPicker && (
        <RecipientsPicker
          onClose={closePicker}
          onRecipientPress={(chatGuidKey, recipientName, recipientGuidKey) => {
            // Both keys are passed on as the picker reports them, the recipient's beside the
            // chat's. The picker is closed after the push, so it isn't waiting over the list when
            // the person comes back.
            open({ recipientName, recipientGuidKey, chatGuidKey });
            closePicker();
          }}
        />
      )}
      {ChatsSearch && <ChatsSearch onChatPress={openFound} onClose={endSearch} />}
    </View>
  );
});

/**
 * Stands in for the rows when there are no conversations. Its button opens the same picker as the
 * floating one.
 */
function MessagesStub({ onPress }: { onPress: () => void }) {
  const { Messages } = useScreenTexts();
  return (
    <EmptyState
      image="messages"
      title={Messages.ttl_EmptyMessages}
      message={Messages.msg_EmptyMessagesDescription}
    >
      <RoundAddButton label={Messages.btn_SendMessage} onPress={onPress} style={styles.first} />
    </EmptyState>
  );
}

/**
 * The add button is positioned over the list and takes no space in it, which is why the footer has
 * a height of its own: a larger button or margin needs a higher room.
 */
const styles = StyleSheet.create({
  root: { flex: 1 },
  add: { position: 'absolute', right: Space.size2x, bottom: Space.size2x },
  room: { height: 72 },
  first: { marginTop: 45 },
});
