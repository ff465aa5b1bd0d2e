/*
 * Draws the controls of the messages page's navigation bar from the store alone, taking no props.
 * With no rows on the active tab it draws nothing. During selection it draws just Cancel;
 * otherwise it draws the search icon, with Select before it if the user's features support bulk
 * actions. Presses dispatch actions, and the changed state brings the next set of buttons.
 */
import { MessagesTab } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import { useScreenTexts } from '@/localisation/l';
import { NavSearchIcon, TextButton } from '@/navigation/navBar/buttons';

import {
  disableBulkActions,
  enableBulkActions,
  toggleChatsSearch,
  toggleNotificationsSearch,
} from './actions';

const hasRows = ({ messagesReducer, routerReducer: { messagesTab } }: RootState): boolean =>
  (messagesTab === MessagesTab.chats && messagesReducer.chats.length > 0) ||
  (messagesTab === MessagesTab.notifications && messagesReducer.notifications.length > 0);

/** What the navigation bar offers on the messages page: to select rows, and to search. */
export function MessagesNavButtons() {
  const dispatch = useAppDispatch();
  const { Messages } = useScreenTexts();
  // The selector returns a boolean, so a change of rows renders this again just when the list
  // becomes empty or stops being so.
  const isShown = useAppSelector(hasRows);
  const messagesTab = useAppSelector((state) => state.routerReducer.messagesTab);
  const isBulk = useAppSelector((state) => state.messagesReducer.isMessagesBulkActionsMode);
  const isBulkSupported = useAppSelector((state) => state.userReducer.messagesBulkActionsSupported);
  // Tested before the selection, so Cancel goes away too once the last row is gone. It has to stay
  // below the hooks, which React needs to run in the same order on every render.
  if (!isShown) {
    return null;
  }
  if (isBulk) {
    return (
      <TextButton
        testID="cancel-button"
        text={Messages.btn_Cancel}
        onPress={() => dispatch(disableBulkActions())}
      />
    );
  }
  // Whatever is not the chats tab counts as notifications here; hasRows is false for other tab
  // values, so they have returned above.
  const toggleSearch = messagesTab === MessagesTab.chats ? toggleChatsSearch : toggleNotificationsSearch;
  return (
    <>
      {isBulkSupported && (
        <TextButton
          testID="select-button"
          text={Messages.btn_Select}
          onPress={() => dispatch(enableBulkActions())}
        />
      )}
      <NavSearchIcon onPress={() => dispatch(toggleSearch())} />
    </>
  );
}
