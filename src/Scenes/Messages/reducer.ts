/*
 * Holds the state of chats, the open conversation, notifications and the search across them, and
 * changes it as requests, pushes and receipts come in. Fetched pages are merged into the held
 * lists instead of replacing them, because a push or a read mark can overtake a page. A sent
 * message is shown first, then either replaced by its answer or taken back into the draft. One
 * that may have arrived despite a failure also waits in doubtful until an answer or a loaded
 * conversation settles it.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer, type HandlerTable } from '@/core/reducer';
import { initialState } from '@/core/state';
import type {
  Conversation,
  ConversationMessage,
  MessageRecipient,
  MessageSearchResult,
  MessagesState,
  MessageStatusUpdate,
  TempChatMessage,
} from '@/core/state/messages';

import {
  addLatest,
  complete,
  findChatWith,
  isArrived,
  mergeChats,
  mergeLoaded,
  mergeMessage,
  mergeNotifications,
  putOnTop,
  takeApart,
  updateReadTime,
  withoutText,
  type Asked,
} from './merge';

type Handlers = HandlerTable<MessagesState>;

/**
 * The list has to be there: forget searches it and the handlers take its length, while the
 * service's answer in requests.ts may hold null.
 */
interface Deleted {
  payload: { DeletedConversationGuidKeys: string[] };
}

/** Nothing of them stays anywhere: a new chat with the same person can get the key of the old one. */
const forget = (
  state: MessagesState,
  { payload: { DeletedConversationGuidKeys: keys } }: Deleted,
): MessagesState => {
  // A message that names no conversation counts as having an empty key, so it stays unless the
  // list itself holds an empty key.
  const isLeft = ({ ConversationGuidKey = '' }) => !keys.includes(ConversationGuidKey);
  return {
    ...state,
    chats: state.chats.filter(({ GuidKey }) => !keys.includes(GuidKey)),
    chatMessages: state.chatMessages.filter(isLeft),
    notifications: state.notifications.filter(isLeft),
    searchedMessages: state.searchedMessages.filter(isLeft),
    deletedConversations: [...state.deletedConversations, ...keys],
  };
};

/**
 * Compares the client's key, since a message on its way has no key from the service yet. Messages
 * without a client key stay, as long as sent has one.
 */
const without = <M extends { ClientMessageGuidKey?: string }>(messages: M[], sent: TempChatMessage) =>
  messages.filter(({ ClientMessageGuidKey }) => ClientMessageGuidKey !== sent.ClientMessageGuidKey);

/**
 * The text goes back to where it was typed: above what has been typed there since, and below the messages that went
 * back before it.
 */
const takeBack = (
  state: MessagesState,
  { payload, mayHaveArrived }: { payload: TempChatMessage; mayHaveArrived: boolean },
): MessagesState => {
  // For a failed first message this is the colleague's key, so the text returns to the draft under
  // that key.
  const { ConversationGuidKey: key, Message } = payload;
  const { chatMessages, drafts, doubtful } = state;
  // The draft may already hold texts that came back earlier. They have to be told from what was
  // typed, or the new text could not go between the two.
  const { back, typed } = takeApart(drafts[key] ?? '', doubtful, key);
  // With "One" back already, "Two" failing now and "Three" typed since, the draft becomes One,
  // Two, Three on separate lines. Empty parts are dropped below, so an empty draft adds no line
  // break.
  const texts = [...back.map((earlier) => earlier.Message), Message, typed];
  return {
    ...state,
    chatMessages: without(chatMessages, payload),
    drafts: { ...drafts, [key]: texts.filter(Boolean).join('\n') },
    // One that may have arrived stays so, whatever becomes of the next try.
    doubtful: mayHaveArrived ? [...without(doubtful, payload), payload] : doubtful,
  };
};

/** What was taken back and stands in the loaded conversation nevertheless need not be sent again. */
const settle = (state: MessagesState): MessagesState => {
  // Runs on the state after a load, as it looks for the doubtful messages among the conversation's
  // merged ones.
  const { chats, chatMessages, doubtful } = state;
  // A copy, because the filter below writes into it while it goes through the messages, and the
  // held state must not change.
  const drafts = { ...state.drafts };
  const left = doubtful.filter((sent) => {
    // A first message was sent under the colleague's key, but the chat that came of it has its
    // own. Looking under the first alone would miss the arrived message and leave its text in the
    // draft.
    const places = [sent.ConversationGuidKey, findChatWith(chats, sent.ConversationGuidKey) ?? ''];
    const hasArrived = chatMessages.some(
      (message) => places.includes(message.ConversationGuidKey ?? '') && isArrived(sent, message),
    );
    if (hasArrived) {
      for (const place of places) {
        // A place without a draft, or with an empty one, is skipped, so withoutText is given only
        // real text and no empty entry is created.
        drafts[place] &&= withoutText(drafts[place], sent.Message);
      }
    }
    return !hasArrived;
  });
  // With nothing settled the state goes back as it came, and drafts stays the same object.
  return left.length < doubtful.length ? { ...state, drafts, doubtful: left } : state;
};

/**
 * Without asked, a chat that the page lacks is kept. With it, such a chat is dropped if its latest
 * message is listed: with m3 and m2 asked and only m2 returned, the chat of m3 goes, while one
 * with m9 came later and stays.
 */
interface Page<T> {
  payload: T[];
  isAllLoaded: boolean;
  asked?: Asked;
}

/**
 * An entry is either a function that returns the whole next state, and so must spread the old one,
 * or an object with just the fields to set.
 */
const chats: Handlers = {
  // The payload is true for the first page only, so loading further pages does not show as a
  // refresh.
  [actionTypes.FETCH_CHATS.REQUEST]: (state, { payload }: { payload: boolean }) => ({
    ...state,
    isRefreshingChats: payload,
    isFetchingChats: true,
    isAllChatsLoaded: false,
    hasChatsError: false,
  }),
  // Merged, so that a message pushed while the page was on its way is not lost to the older one in
  // the page.
  [actionTypes.FETCH_CHATS.SUCCESS]: (state, { payload, isAllLoaded, asked }: Page<Conversation>) => ({
    ...state,
    chats: mergeChats(state.chats, payload, asked),
    isFetchingChats: false,
    isRefreshingChats: false,
    isAllChatsLoaded: isAllLoaded,
  }),
  [actionTypes.FETCH_CHATS.FAILURE]: {
    isFetchingChats: false,
    isRefreshingChats: false,
    hasChatsError: true,
  },
  // Counts the keys the service names, not the rows removed here: two keys give 2 even if one of
  // the chats was not held.
  [actionTypes.DELETE_CHATS.SUCCESS]: (state, action: Deleted) => ({
    ...forget(state, action),
    totalChatsDeleted: action.payload.DeletedConversationGuidKeys.length,
  }),
  [actionTypes.RESET_DELETED_CHATS]: { totalChatsDeleted: 0 },
  [actionTypes.TOGGLE_CHATS_SEARCH]: (state) => ({
    ...state,
    isChatsSearchVisible: !state.isChatsSearchVisible,
  }),
  [actionTypes.FETCH_RECIPIENTS.REQUEST]: { isFetchingRecipients: true },
  [actionTypes.FETCH_RECIPIENTS.SUCCESS]: (state, { payload }: { payload: MessageRecipient[] }) => ({
    ...state,
    recipients: payload,
    isFetchingRecipients: false,
  }),
  [actionTypes.FETCH_RECIPIENTS.FAILURE]: { isFetchingRecipients: false },
};

const conversation: Handlers = {
  [actionTypes.FETCH_CHAT_MESSAGES.REQUEST]: {
    hasFetchedChatMessages: false,
    isFetchingChatMessages: true,
  },
  // Merging comes first and settle last, since settle has to see the new messages. When searching,
  // the first loaded message becomes the searched one, and an empty result gives an empty object.
  [actionTypes.FETCH_CHAT_MESSAGES.SUCCESS]: (
    state,
    {
      payload: { messages, isSearching },
    }: { payload: { messages: ConversationMessage[]; isSearching: boolean } },
  ) =>
    settle({
      ...state,
      chatMessages: mergeLoaded(state.chatMessages, messages),
      searchedChatMessage: isSearching ? (messages[0] ?? {}) : state.searchedChatMessage,
      hasFetchedChatMessages: true,
      isFetchingChatMessages: false,
    }),
  [actionTypes.FETCH_CHAT_MESSAGES.FAILURE]: {
    hasFetchedChatMessages: false,
    isFetchingChatMessages: false,
  },
  [actionTypes.MARK_CHAT_MESSAGES_AS_READ.SUCCESS]: (
    state,
    { payload }: { payload: { chatMessagesGuidKeys: string[]; currentDate: string } },
  ) => {
    // The same message can stand in the open conversation and as the latest of its chat. Both get
    // the time, or the chat would still look unread in the list.
    const stamp = (messages: ConversationMessage[]) =>
      updateReadTime(messages, payload.chatMessagesGuidKeys, payload.currentDate);
    return {
      ...state,
      chatMessages: stamp(state.chatMessages),
      chats: state.chats.map((chat) => ({ ...chat, Messages: stamp(chat.Messages) })),
    };
  },

  [actionTypes.SET_CHAT_DRAFT]: (state, { key, text }: { key: string; text: string }) => ({
    ...state,
    drafts: { ...state.drafts, [key]: text },
  }),
  [actionTypes.SHOW_SENT_MESSAGE]: (
    state,
    { payload, currentDate }: { payload: TempChatMessage; currentDate: string },
  ) => {
    const message = { ...payload, CreatedAtUTC: currentDate, IsOwner: true, isSending: true };
    // A second try with the same client key takes the place of the first, so the text does not
    // stand there twice, and it moves to the end.
    return {
      ...state,
      chatMessages: [...without(state.chatMessages, payload), message],
    };
  },
  [actionTypes.CREATE_CHAT.SUCCESS]: (
    state,
    { payload }: { payload: { tempChatMessage: TempChatMessage; chat: Conversation } },
  ) => {
    const { tempChatMessage, chat } = payload;
    // The shown row goes first, because it stands under the colleague's key. The answered messages
    // then join under the key of the new chat, one after the other.
    return {
      ...state,
      chats: putOnTop(state.chats, chat),
      // The conversation may have been loaded with it already.
      chatMessages: chat.Messages.reduce(
        (messages, message) =>
          mergeMessage(messages, { ...message, ConversationGuidKey: chat.GuidKey }, true),
        without(state.chatMessages, tempChatMessage),
      ),
      doubtful: without(state.doubtful, tempChatMessage),
    };
  },
  [actionTypes.CREATE_CHAT.FAILURE]: takeBack,
  [actionTypes.CREATE_CHAT_MESSAGE.SUCCESS]: (
    state,
    { payload }: { payload: { tempChatMessage: TempChatMessage; baseChatMessage: ConversationMessage } },
  ) => {
    const { ConversationGuidKey } = payload.tempChatMessage;
    // The order of the spreads matters: the answer overrides what was sent, then the
    // conversation's key is put back, as the answer may come without it. The client key survives
    // from the sent message even if the answer leaves it out.
    const confirmed = {
      ...payload.tempChatMessage,
      ...payload.baseChatMessage,
      ConversationGuidKey,
      IsOwner: true,
      isSending: false,
    };
    // Held messages of this conversation mean that it is the one on screen. If another was opened
    // meanwhile, the confirmed message goes to the chat list only.
    const isOpen = state.chatMessages.some((held) => held.ConversationGuidKey === ConversationGuidKey);
    return {
      ...state,
      chats: addLatest(state.chats, confirmed),
      chatMessages: mergeMessage(state.chatMessages, confirmed, isOpen),
      doubtful: without(state.doubtful, payload.tempChatMessage),
    };
  },
  [actionTypes.CREATE_CHAT_MESSAGE.FAILURE]: takeBack,

  // Pushes come as the service writes them: a list can be null, a message may not name its conversation.
  [actionTypes.ADD_CHAT_MESSAGE]: (
    state,
    { payload: { chat, isActiveChat } }: { payload: { chat: Conversation; isActiveChat: boolean } },
  ) => {
    const [pushed] = chat.Messages ?? [];
    // A push without a message has nothing to add, so chats keep their order.
    if (!pushed) {
      return state;
    }
    const latest = { ...pushed, ConversationGuidKey: chat.GuidKey };
    // Who has the conversation open reads it at once.
    const shown = isActiveChat ? { ...latest, ReadAtUTC: latest.CreatedAtUTC } : latest;
    // Only the copy in the chat list gets the read time; the one that joins the open conversation
    // keeps its own.
    return {
      ...state,
      chats: putOnTop(state.chats, { ...complete(chat), Messages: [shown] }),
      chatMessages: isActiveChat
        ? mergeMessage(state.chatMessages, { ...latest, isSending: false }, true)
        : state.chatMessages,
    };
  },
  [actionTypes.UPDATE_CHAT_MESSAGE_STATUS]: (state, { data }: { data: MessageStatusUpdate }) => {
    const GuidKey = data.ConversationMessageGuidKey;
    const held = state.chatMessages.find((message) => message.GuidKey === GuidKey);
    // Only the first recipient's receipt is used, so the ticks follow that one person.
    const [receipt] = data.Recipients ?? [];
    // Receipts also come for messages that are not loaded. They change nothing, since there is no
    // row to mark.
    if (!held || !receipt) {
      return state;
    }
    const { DeliveredAtUTC, ReadAtUTC } = receipt;
    const message = { ...held, DeliveredAtUTC, ReadAtUTC, isSending: false };
    // The last argument is false because a receipt may change a held message but must not add one.
    return { ...state, chatMessages: mergeMessage(state.chatMessages, message, false) };
  },
};

const notifications: Handlers = {
  // As with chats, true stands for the first page and marks a refresh.
  [actionTypes.FETCH_NOTIFICATIONS.REQUEST]: (state, { payload }: { payload: boolean }) => ({
    ...state,
    isRefreshingNotificaions: payload,
    isFetchingNotifications: true,
    isAllNotificationsLoaded: false,
    hasNotificationsError: false,
  }),
  // The merge also takes over read times, so a notification read on another phone turns read here.
  [actionTypes.FETCH_NOTIFICATIONS.SUCCESS]: (
    state,
    { payload, isAllLoaded, asked }: Page<ConversationMessage>,
  ) => ({
    ...state,
    notifications: mergeNotifications(state.notifications, payload, asked),
    isFetchingNotifications: false,
    isRefreshingNotificaions: false,
    isAllNotificationsLoaded: isAllLoaded,
  }),
  [actionTypes.FETCH_NOTIFICATIONS.FAILURE]: {
    isFetchingNotifications: false,
    isRefreshingNotificaions: false,
    hasNotificationsError: true,
  },
  [actionTypes.DELETE_NOTIFICATIONS.SUCCESS]: (state, action: Deleted) => ({
    ...forget(state, action),
    totalNotificationsDeleted: action.payload.DeletedConversationGuidKeys.length,
  }),
  [actionTypes.RESET_DELETED_NOTIFICATIONS]: { totalNotificationsDeleted: 0 },
  [actionTypes.ADD_NOTIFICATION_MESSAGE]: (state, { data }: { data: Conversation }) => {
    const [pushed] = data.Messages ?? [];
    if (!pushed) {
      return state;
    }
    // A fetch may have brought the notification before its push. The held copy goes, and the
    // pushed one stands in front with the conversation's key, which deleting by conversation
    // needs.
    const others = state.notifications.filter(({ GuidKey }) => GuidKey !== pushed.GuidKey);
    return {
      ...state,
      notifications: [{ ...pushed, ConversationGuidKey: data.GuidKey }, ...others],
    };
  },
  [actionTypes.MARK_NOTIFICATION_AS_READ.SUCCESS]: (
    state,
    { payload }: { payload: { notificationsGuidKeys: string[]; currentDate: string } },
  ) => ({
    ...state,
    notifications: updateReadTime(state.notifications, payload.notificationsGuidKeys, payload.currentDate),
  }),
  [actionTypes.TOGGLE_NOTIFICATIONS_SEARCH]: (state) => ({
    ...state,
    isNotificationsSearchVisible: !state.isNotificationsSearchVisible,
  }),
};

const bothLists: Handlers = {
  [actionTypes.SEARCH_MESSAGES.REQUEST]: { isSearchingMessages: true },
  // The text is stored together with its results, so the filter belongs to the list that is shown
  // and not to what has been typed since.
  [actionTypes.SEARCH_MESSAGES.SUCCESS]: (
    state,
    { payload }: { payload: { results: MessageSearchResult[]; text: string } },
  ) => ({
    ...state,
    isSearchingMessages: false,
    searchedMessages: payload.results,
    searchFilter: payload.text,
  }),
  [actionTypes.SEARCH_MESSAGES.FAILURE]: { isSearchingMessages: false },
  [actionTypes.RESET_SEARCH_MESSAGES]: {
    isSearchingMessages: false,
    searchedMessages: [],
    searchFilter: '',
  },
  [actionTypes.SET_MESSAGES_BADGE]: (state, { badge }: { badge: number }) => ({
    ...state,
    messagesBadge: badge,
  }),
  [actionTypes.ENABLE_MESSAGES_BULK_ACTIONS]: { isMessagesBulkActionsMode: true },
  [actionTypes.DISABLE_MESSAGES_BULK_ACTIONS]: { isMessagesBulkActionsMode: false },
};

/**
 * No action stands in two of the tables, so their order is free. If one did, the later table would
 * silently replace the earlier handler.
 */
export const messagesReducer = injectReducer(initialState.messagesReducer, {
  ...chats,
  ...conversation,
  ...notifications,
  ...bothLists,
});
