import { actionTypes } from '@/core/actionTypes';
import { asList, loadList, send } from '@/core/api/answer';
import { orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform, type Outcomes } from '@/core/api/perform';
import { underLoader } from '@/core/appActions';
import { ConversationType } from '@/core/codes';
import { c } from '@/core/constants';
import { now, toServer } from '@/core/dates';
import type { Conversation, ConversationMessage, MessagesState } from '@/core/state/messages';
import type { AppThunk } from '@/core/store';

import { complete, isChatUnread, isNotificationUnread } from './merge';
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

interface ListLoad<T> {
  outcomes: Outcomes;
  /** So many rows; left out as many as are held, so that whoever comes back finds the list as long as it was. */
  take?: number;
  skip: number;
  getPage: (take: number) => AppThunk<Promise<T[]>>;
  getHeld: (state: MessagesState) => T[];
  getConversation: (item: T) => string | undefined;
  getNewest: (item: T) => string | undefined;
}

/** Resolves with the page as it came, and rejects when none did. */
const loadPage =
  <T>({ outcomes, take, skip, ...list }: ListLoad<T>): AppThunk<Promise<T[]>> =>
  async (dispatch, getState) => {
    const isDeleted = dispatch(watchDeletions());
    const held = list.getHeld(getState().messagesReducer);
    const wanted = take ?? Math.max(c.MESSAGES_BATCH_SIZE, skip ? 0 : held.length);
    const asked = skip || wanted < held.length ? [] : held.map(list.getNewest);
    const loading = dispatch(list.getPage(wanted));
    const toFields = (page: T[]) => ({
      payload: page.filter((item) => !isDeleted(list.getConversation(item))),
      // The service may give fewer at once than were asked for.
      isAllLoaded: page.length < Math.min(wanted, c.MESSAGES_BATCH_SIZE),
      asked,
    });
    await dispatch(perform(outcomes, () => loading, toFields));
    return loading;
  };

/** For loads: `perform` has told and reported the failure. */
const orNothing =
  <T>(work: AppThunk<Promise<T>>): AppThunk<Promise<T | undefined>> =>
  (dispatch) =>
    dispatch(work).catch(() => undefined);

export const loadChats = (take?: number, skip = 0) =>
  loadPage<Conversation>({
    outcomes: FETCH_CHATS,
    take,
    skip,
    getPage: (wanted) => async (dispatch) =>
      (await dispatch(loadList(requests.fetchChats(wanted, skip)))).map(complete),
    getHeld: ({ chats }) => chats,
    getConversation: ({ GuidKey }) => GuidKey,
    getNewest: ({ Messages: [latest] }) => latest?.GuidKey,
  });

/** Resolves with the page as it came, or with nothing after a failure. */
export const fetchChats = (take?: number, skip = 0) => orNothing(loadChats(take, skip));

/** As `fetchChats`. */
export const fetchNotifications = (take?: number, skip = 0) =>
  orNothing(
    loadPage<ConversationMessage>({
      outcomes: FETCH_NOTIFICATIONS,
      take,
      skip,
      getPage: (wanted) =>
        loadList(requests.fetchNotifications(wanted, skip, ConversationType.notifications)),
      getHeld: ({ notifications }) => notifications,
      getConversation: ({ ConversationGuidKey }) => ConversationGuidKey,
      getNewest: ({ GuidKey }) => GuidKey,
    }),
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

/**
 * Deletes the conversations with these keys, or with `all` every one; an emptied list asks for what else there is.
 * After a failure the list is loaded, and tells whether they are gone.
 */
const remove = (
  outcomes: typeof DELETE_CHATS | typeof DELETE_NOTIFICATIONS,
  type: ConversationType,
  keys: string[],
  all: boolean,
  fetch: AppThunk<Promise<unknown>>,
  getList: (state: MessagesState) => { held: (string | undefined)[]; isAllLoaded: boolean },
) =>
  change(async (dispatch, getState) => {
    const which = all ? { ConversationType: type } : { ConversationGuidKeys: keys };
    const request = { ...requests.deleteConversations(outcomes.REQUEST, which), isSilent: true };
    const { held } = getList(getState().messagesReducer);
    const wanted = all ? held.flatMap((key) => key ?? []) : keys;
    const findOut: AppThunk<Promise<requests.Deleted | false>> = async () => {
      const isLoaded = Boolean(await dispatch(fetch));
      const left = getList(getState().messagesReducer).held;
      return isLoaded && !wanted.some((key) => left.includes(key)) && { DeletedConversationGuidKeys: wanted };
    };
    const isDone = await dispatch(
      perform(
        outcomes,
        // A refused deletion is done, too, when they are gone already.
        tellAtEnd(orFindOut(send(request), findOut, () => true)),
        (answer) => ({
          payload: { DeletedConversationGuidKeys: asList(answer?.DeletedConversationGuidKeys) },
        }),
      ),
    );
    const list = getList(getState().messagesReducer);
    const isEmptied = !list.held.length && !list.isAllLoaded;
    // The service names only what it has deleted now, not what was gone before.
    if (isDone && (isEmptied || wanted.some((key) => list.held.includes(key)))) {
      void dispatch(fetch);
    }
  });

export const deleteChats = (ConversationGuidKeys: string[] = [], all = false) =>
  remove(
    DELETE_CHATS,
    ConversationType.chats,
    ConversationGuidKeys,
    all,
    fetchChats(),
    ({ chats, isAllChatsLoaded }) => ({
      held: chats.map(({ GuidKey }) => GuidKey),
      isAllLoaded: isAllChatsLoaded,
    }),
  );

/** Each conversation takes all its notifications with it. */
export const deleteNotifications = (ConversationGuidKeys: string[] = [], all = false) =>
  remove(
    DELETE_NOTIFICATIONS,
    ConversationType.notifications,
    ConversationGuidKeys,
    all,
    fetchNotifications(),
    ({ notifications, isAllNotificationsLoaded }) => ({
      held: notifications.map(({ ConversationGuidKey }) => ConversationGuidKey),
      isAllLoaded: isAllNotificationsLoaded,
    }),
  );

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
