import type { ListState } from '@/components/ListPage';
import type { RootState } from '@/core/state';

interface Loading {
  isFetching: boolean;
  isRefreshing: boolean;
  hasError: boolean;
  isAllLoaded: boolean;
}

/** What is held shows whatever happens; before the first answer there is neither an empty list nor an error. */
function toListState(items: unknown[], { isFetching, hasError, isAllLoaded }: Loading): ListState {
  if (items.length) {
    return 'ready';
  }
  if (isFetching) {
    return 'loading';
  }
  return hasError ? 'error' : isAllLoaded ? 'empty' : 'loading';
}

// Each is a new record of fields that stay the same: compare them one by one.

export const getChatsList = ({ messagesReducer: messages }: RootState) => {
  const loading = {
    isFetching: messages.isFetchingChats,
    isRefreshing: messages.isRefreshingChats,
    hasError: messages.hasChatsError,
    isAllLoaded: messages.isAllChatsLoaded,
  };
  const { chats: items, totalChatsDeleted: totalDeleted } = messages;
  return { ...loading, items, totalDeleted, state: toListState(items, loading) };
};

export const getNotificationsList = ({ messagesReducer: messages }: RootState) => {
  const loading = {
    isFetching: messages.isFetchingNotifications,
    isRefreshing: messages.isRefreshingNotificaions,
    hasError: messages.hasNotificationsError,
    isAllLoaded: messages.isAllNotificationsLoaded,
  };
  const { notifications: items, totalNotificationsDeleted: totalDeleted } = messages;
  return { ...loading, items, totalDeleted, state: toListState(items, loading) };
};
