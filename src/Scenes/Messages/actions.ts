import { actionTypes } from '@/core/actionTypes';
import { loadList, send } from '@/core/api/answer';
import { underLoader } from '@/core/appActions';
import { ConversationType } from '@/core/codes';
import { c } from '@/core/constants';
import { now, toServer } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { Conversation, ConversationMessage } from '@/core/state/messages';
import type { AppThunk } from '@/core/store';

import { isChatUnread, isNotificationUnread } from './merge';
import * as requests from './requests';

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

/** Answers the page, or nothing when the request fails. */
export const fetchChats =
  (take: number = c.MESSAGES_BATCH_SIZE, skip = 0): AppThunk<Promise<Conversation[] | undefined>> =>
  async (dispatch) => {
    const isDeleted = dispatch(watchDeletions());
    try {
      const page = (await dispatch(loadList(requests.fetchChats(take, skip)))).map((chat) => ({
        ...chat,
        Messages: chat.Messages ?? [],
        Recipients: chat.Recipients ?? [],
      }));
      dispatch({
        type: actionTypes.FETCH_CHATS.SUCCESS,
        payload: page.filter(({ GuidKey }) => !isDeleted(GuidKey)),
        isAllLoaded: page.length < take,
      });
      return page;
    } catch (error) {
      dispatch({ type: actionTypes.FETCH_CHATS.FAILURE });
      ErrorExt.log(error);
      return undefined;
    }
  };

/** Answers the page, or nothing when the request fails. */
export const fetchNotifications =
  (take: number = c.MESSAGES_BATCH_SIZE, skip = 0): AppThunk<Promise<ConversationMessage[] | undefined>> =>
  async (dispatch) => {
    const isDeleted = dispatch(watchDeletions());
    try {
      const request = requests.fetchNotifications(take, skip, ConversationType.notifications);
      const page = await dispatch(loadList(request));
      dispatch({
        type: actionTypes.FETCH_NOTIFICATIONS.SUCCESS,
        payload: page.filter(({ ConversationGuidKey }) => !isDeleted(ConversationGuidKey)),
        isAllLoaded: page.length < take,
      });
      return page;
    } catch (error) {
      dispatch({ type: actionTypes.FETCH_NOTIFICATIONS.FAILURE });
      ErrorExt.log(error);
      return undefined;
    }
  };

/** Work on several rows stops every touch meanwhile, and ends the selection. */
const change =
  (work: AppThunk<Promise<void>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isBulk = getState().messagesReducer.isMessagesBulkActionsMode;
    try {
      await dispatch(isBulk ? underLoader(work) : work);
    } catch (error) {
      ErrorExt.log(error);
    }
    if (isBulk) {
      dispatch(disableBulkActions());
    }
  };

/** Deletes the named chats, or with `all` every one. */
export const deleteChats = (ConversationGuidKeys: string[] = [], all = false): AppThunk<Promise<void>> =>
  change(async (dispatch, getState) => {
    const answer = await dispatch(
      send(
        requests.deleteConversations(
          actionTypes.DELETE_CHATS.REQUEST,
          all ? { ConversationType: ConversationType.chats } : { ConversationGuidKeys },
        ),
      ),
    );
    const DeletedConversationGuidKeys = answer?.DeletedConversationGuidKeys ?? [];
    dispatch({ type: actionTypes.DELETE_CHATS.SUCCESS, payload: { DeletedConversationGuidKeys } });
    const { chats, isAllChatsLoaded } = getState().messagesReducer;
    if (!chats.length && !isAllChatsLoaded) {
      void dispatch(fetchChats());
    }
  });

/** Deletes the conversations of notifications; each takes all its messages with it. */
export const deleteNotifications = (
  ConversationGuidKeys: string[] = [],
  all = false,
): AppThunk<Promise<void>> =>
  change(async (dispatch, getState) => {
    const answer = await dispatch(
      send(
        requests.deleteConversations(
          actionTypes.DELETE_NOTIFICATIONS.REQUEST,
          all ? { ConversationType: ConversationType.notifications } : { ConversationGuidKeys },
        ),
      ),
    );
    const DeletedConversationGuidKeys = answer?.DeletedConversationGuidKeys ?? [];
    dispatch({ type: actionTypes.DELETE_NOTIFICATIONS.SUCCESS, payload: { DeletedConversationGuidKeys } });
    const { notifications, isAllNotificationsLoaded } = getState().messagesReducer;
    if (!notifications.length && !isAllNotificationsLoaded) {
      void dispatch(fetchNotifications());
    }
  });

const keysOf = (messages: (ConversationMessage | undefined)[]): string[] =>
  messages.flatMap((message) => message?.GuidKey ?? []);

/** Marks the named messages of chats, or with `all` every one. */
export const markChatMessagesAsRead = (keys: string[] = [], all = false): AppThunk<Promise<void>> =>
  change(async (dispatch, getState) => {
    const { chats } = getState().messagesReducer;
    await dispatch(
      send(
        requests.markAsRead(
          actionTypes.MARK_CHAT_MESSAGES_AS_READ.REQUEST,
          all ? { ConversationType: ConversationType.chats } : { ConversationMessageGuids: keys },
        ),
      ),
    );
    const unread = chats.filter(isChatUnread).map(({ Messages }) => Messages[0]);
    dispatch({
      type: actionTypes.MARK_CHAT_MESSAGES_AS_READ.SUCCESS,
      payload: { chatMessagesGuidKeys: all ? keysOf(unread) : keys, currentDate: toServer(now()) },
    });
  });

/** Marks the named notifications, or with `all` every one. */
export const markNotificationsAsRead = (keys: string[] = [], all = false): AppThunk<Promise<void>> =>
  change(async (dispatch, getState) => {
    const { notifications } = getState().messagesReducer;
    await dispatch(
      send(
        requests.markAsRead(
          actionTypes.MARK_NOTIFICATION_AS_READ.REQUEST,
          all ? { ConversationType: ConversationType.notifications } : { ConversationMessageGuids: keys },
        ),
      ),
    );
    const unread = notifications.filter(isNotificationUnread);
    dispatch({
      type: actionTypes.MARK_NOTIFICATION_AS_READ.SUCCESS,
      payload: { notificationsGuidKeys: all ? keysOf(unread) : keys, currentDate: toServer(now()) },
    });
  });
