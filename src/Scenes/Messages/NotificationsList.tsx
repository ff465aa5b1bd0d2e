/*
 * Shows the notifications tab: the list with its bulk actions, and over it a search whose code is
 * imported on demand. The swipe list gets the rows from the store together with callbacks, which
 * turn its events into thunks that load, mark or delete. Rows and search hits open the same
 * details page through one function. Closing the search goes through the store, whose flag decides
 * whether the search is wanted.
 */
import { memo, useCallback } from 'react';
import { shallowEqual } from 'react-redux';

import { EmptyState } from '@/components/EmptyState';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ConversationMessage } from '@/core/state/messages';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import {
  closeSearch,
  deleteNotifications,
  fetchNotifications,
  markNotificationsAsRead,
  resetDeletedNotifications,
} from './actions';
import { NotificationItem } from './components/NotificationItem';
import { SwipeMessagesList, type RowProps } from './components/SwipeMessagesList';
import { isNotificationUnread } from './merge';
import { getNotificationsList } from './selectors';
import { useBulkMode } from './useBulkMode';
import { useLate } from './useLate';

/**
 * Defined outside the component, so the function stays the same from render to render. The dynamic
 * import keeps the search out of the first load of this module.
 */
const loadSearch = () => import('./search/NotificationsSearch').then((module) => module.NotificationsSearch);

/**
 * Memoised, so a row is drawn again just when one of its props changes. The handlers that bind the
 * item are made in here; made by the list, they would be new each time and defeat the memo.
 */
const NotificationRow = memo(function NotificationRow({
  item,
  isSelected,
  onPress,
  onLongPress,
}: RowProps<ConversationMessage>) {
  return (
    <NotificationItem
      title={item.Title}
      message={item.Message}
      date={item.CreatedAtUTC}
      isUnread={isNotificationUnread(item)}
      isSelected={isSelected}
      onPress={() => onPress(item)}
      onLongPress={() => onLongPress(item.GuidKey ?? '')}
    />
  );
});

/**
 * The analytics prop comes from the withAnalytics wrapper; the page passes the navigator alone.
 */
type Props = Pick<ScreenProps, 'navigator'> & WithAnalytics;

export const NotificationsList = withAnalytics(function NotificationsList({ navigator, analytics }: Props) {
  const dispatch = useAppDispatch();
  const { Messages } = useScreenTexts();
  // With shallowEqual, a new array that holds the same notifications in the same order causes no
  // render.
  const list = useAppSelector(getNotificationsList, shallowEqual);
  const isSearching = useAppSelector((state) => state.messagesReducer.isNotificationsSearchVisible);
  const bulkMode = useBulkMode();
  // Kept stable because it is handed to useLate as well as to the search itself.
  const endSearch = useCallback(() => dispatch(closeSearch()), [dispatch]);
  const NotificationsSearch = useLate(isSearching, loadSearch, endSearch);

  // Takes a partial notification, since a search hit comes here as well as a full row. The details
  // page gets it as the route's data.
  const openNotification = (notification: Partial<ConversationMessage>) => {
    analytics.log(analytics.events.messagesNotificationOpen);
    navigator.push({ ..._navPages.NotificationDetails, data: notification });
  };

  // The list calls onRead and onDelete without items when all rows are meant: onRead() becomes
  // markNotificationsAsRead(undefined, true), while one row with GuidKey 'n1' becomes (['n1'],
  // false). An empty array would not mean all, as it is truthy. Reading names the messages, but
  // deleting names their conversations, so other notifications of the same conversation go as
  // well.
  return (
    <>
      <SwipeMessagesList
        bulkMode={bulkMode}
        list={list}
        Row={NotificationRow}
        getRowName={({ Title }) => Title ?? ''}
        onOpen={openNotification}
        fetch={fetchNotifications}
        isUnread={isNotificationUnread}
        onRead={(items) =>
          void dispatch(
            markNotificationsAsRead(
              items?.map(({ GuidKey = '' }) => GuidKey),
              !items,
            ),
          )
        }
        onDelete={(items) =>
          dispatch(
            deleteNotifications(
              items?.map(({ ConversationGuidKey = '' }) => ConversationGuidKey),
              !items,
            ),
          )
        }
        resetDeleted={resetDeletedNotifications}
        confirmText={Messages.msg_ConfirmDeleteNotifications}
        successText={Messages.msg_DeleteNotificationsSuccess}
        empty={
          <EmptyState
            image="notifications"
            title={Messages.ttl_EmptyNotifications}
            message={Messages.msg_EmptyNotificationsDescription}
          />
        }
      />
      {NotificationsSearch && (
        <NotificationsSearch
          onClose={endSearch}
          onPress={(found) => {
            // The hit travels with the route, so the page being opened does not need the search
            // that is closed next.
            openNotification(found);
            endSearch();
          }}
        />
      )}
    </>
  );
});
