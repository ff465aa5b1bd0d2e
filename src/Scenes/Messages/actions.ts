import { actionTypes } from '@/core/actionTypes';
import { loadList, send } from '@/core/api/answer';
import { perform, type Outcomes } from '@/core/api/perform';
import { underLoader } from '@/core/appActions';
import { ConversationType } from '@/core/codes';
import { c } from '@/core/constants';
import { now, toServer } from '@/core/dates';
import type { Conversation, ConversationMessage } from '@/core/state/messages';
import type { AppThunk } from '@/core/store';

import { isChatUnread, isNotificationUnread } from './merge';
import * as requests from './requests';

const {
  FETCH_CHATS,
  FETCH_NOTIFICATIONS,
  DELETE_CHATS,
  DELETE_NOTIFICATIONS,
  MARK_CHAT_MESSAGES_AS_READ,
  MARK_NOTIFICATION_AS_READ,
} = actionTypes;

/*
 * No action here rejects: the person has been told by then, and the lists keep what they held.
 */

export const enableBulkActions = () => ({ type: actionTypes.ENABLE_MESSAGES_BULK_ACTIONS });
export const disableBulkActions = () => ({ type: actionTypes.DISABLE_MESSAGES_BULK_ACTIONS });
export const toggleChatsSearch = () => ({ type: actionTypes.TOGGLE_CHATS_SEARCH });
export const toggleNotificationsSearch = () => ({ type: actionTypes.TOGGLE_NOTIFICATIONS_SEARCH });

/** Closes the search of whichever tab has it open. */
export const closeSearch = (): AppThunk => (dispatch, getState) => {
  const { isChatsSearchVisible, isNotificationsSearchVisible } = getState().messagesReducer;
  if (isChatsSearchVisible) {
    dispatch(toggleChatsSearch());
  }
  if (isNotificationsSearchVisible) {
    dispatch(toggleNotificationsSearch());
  }
};

export const resetDeletedChats = () => ({ type: actionTypes.RESET_DELETED_CHATS });
export const resetDeletedNotifications = () => ({ type: actionTypes.RESET_DELETED_NOTIFICATIONS });

/** Asked for before a question: what is deleted from then on must not come back with the answer. */
export const watchDeletions =
  (): AppThunk<(conversationKey?: string) => boolean> => (_dispatch, getState) => {
    const { length } = getState().messagesReducer.deletedConversations;
    return (key = '') => getState().messagesReducer.deletedConversations.includes(key, length);
  };

/** Resolves with the page as it came, or with nothing after a failure. */
const fetchPage =
  <T>(
    outcomes: Outcomes,
    take: number,
    getPage: AppThunk<Promise<T[]>>,
    getConversation: (item: T) => string | undefined,
  ): AppThunk<Promise<T[] | undefined>> =>
  async (dispatch) => {
    const isDeleted = dispatch(watchDeletions());
    const loading = dispatch(getPage);
    const toFields = (page: T[]) => ({
      payload: page.filter((item) => !isDeleted(getConversation(item))),
      isAllLoaded: page.length < take,
    });
    return (await dispatch(perform(outcomes, () => loading, toFields))) ? loading : undefined;
  };

export const fetchChats = (take: number = c.MESSAGES_BATCH_SIZE, skip = 0) =>
  fetchPage<Conversation>(
    FETCH_CHATS,
    take,
    async (dispatch) =>
      (await dispatch(loadList(requests.fetchChats(take, skip)))).map((chat) => ({
        ...chat,
        Messages: chat.Messages ?? [],
        Recipients: chat.Recipients ?? [],
      })),
    ({ GuidKey }) => GuidKey,
  );

export const fetchNotifications = (take: number = c.MESSAGES_BATCH_SIZE, skip = 0) =>
  fetchPage<ConversationMessage>(
    FETCH_NOTIFICATIONS,
    take,
    loadList(requests.fetchNotifications(take, skip, ConversationType.notifications)),
    ({ ConversationGuidKey }) => ConversationGuidKey,
  );

/** Work on several rows stops every touch meanwhile, and ends the selection. */
const change =
  (work: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isBulk = getState().messagesReducer.isMessagesBulkActionsMode;
    await dispatch(isBulk ? underLoader(work) : work);
    if (isBulk) {
      dispatch(disableBulkActions());
    }
  };

const toDeleted = (answer?: requests.Deleted | null) => ({
  payload: { DeletedConversationGuidKeys: answer?.DeletedConversationGuidKeys ?? [] },
});

/** Deletes the named chats, or with `all` every one. */
export const deleteChats = (ConversationGuidKeys: string[] = [], all = false) =>
  change(async (dispatch, getState) => {
    const request = requests.deleteConversations(
      DELETE_CHATS.REQUEST,
      all ? { ConversationType: ConversationType.chats } : { ConversationGuidKeys },
    );
    const isDone = await dispatch(perform(DELETE_CHATS, send(request), toDeleted));
    const { chats, isAllChatsLoaded } = getState().messagesReducer;
    if (isDone && !chats.length && !isAllChatsLoaded) {
      void dispatch(fetchChats());
    }
  });

/** Deletes the conversations of notifications; each takes all its messages with it. */
export const deleteNotifications = (ConversationGuidKeys: string[] = [], all = false) =>
  change(async (dispatch, getState) => {
    const request = requests.deleteConversations(
      DELETE_NOTIFICATIONS.REQUEST,
      all ? { ConversationType: ConversationType.notifications } : { ConversationGuidKeys },
    );
    const isDone = await dispatch(perform(DELETE_NOTIFICATIONS, send(request), toDeleted));
    const { notifications, isAllNotificationsLoaded } = getState().messagesReducer;
    if (isDone && !notifications.length && !isAllNotificationsLoaded) {
      void dispatch(fetchNotifications());
    }
  });

const keysOf = (messages: (ConversationMessage | undefined)[]): string[] =>
  messages.flatMap((message) => message?.GuidKey ?? []);

/** Marks the named messages of chats, or with `all` every one. */
export const markChatMessagesAsRead = (keys: string[] = [], all = false) =>
  change((dispatch, getState) => {
    const { chats } = getState().messagesReducer;
    const request = requests.markAsRead(
      MARK_CHAT_MESSAGES_AS_READ.REQUEST,
      all ? { ConversationType: ConversationType.chats } : { ConversationMessageGuids: keys },
    );
    const unread = chats.filter(isChatUnread).map(({ Messages }) => Messages[0]);
    const toFields = () => ({
      payload: { chatMessagesGuidKeys: all ? keysOf(unread) : keys, currentDate: toServer(now()) },
    });
    return dispatch(perform(MARK_CHAT_MESSAGES_AS_READ, send(request), toFields));
  });

/** Marks the named notifications, or with `all` every one. */
export const markNotificationsAsRead = (keys: string[] = [], all = false) =>
  change((dispatch, getState) => {
    const { notifications } = getState().messagesReducer;
    const request = requests.markAsRead(
      MARK_NOTIFICATION_AS_READ.REQUEST,
      all ? { ConversationType: ConversationType.notifications } : { ConversationMessageGuids: keys },
    );
    const unread = notifications.filter(isNotificationUnread);
    const toFields = () => ({
      payload: { notificationsGuidKeys: all ? keysOf(unread) : keys, currentDate: toServer(now()) },
    });
    return dispatch(perform(MARK_NOTIFICATION_AS_READ, send(request), toFields));
  });
