/*
 * Searches the notifications tab through MessagesSearch, which owns the text, the timing and the
 * request, while the rows are drawn here. A pressed row is passed on as a copy with its Name
 * repeated as Title, since a search result is not typed with the Title that a notification has.
 */
import { MessagesTab } from '@/core/codes';
import type { ConversationMessage, MessageSearchResult } from '@/core/state/messages';

import { NotificationItem } from '../components/NotificationItem';
import { MessagesSearch } from './MessagesSearch';

interface NotificationsSearchProps {
  /** Gets the found one as a notification. */
  onPress: (found: MessageSearchResult & Pick<ConversationMessage, 'Title'>) => void;
  onClose: () => void;
}

export const NotificationsSearch = ({ onPress, onClose }: NotificationsSearchProps) => (
  <MessagesSearch
    tab={MessagesTab.notifications}
    onClose={onClose}
    renderItem={(found, query) => (
      <NotificationItem
        title={found.Name}
        message={found.Message}
        date={found.CreatedAtUTC}
        searchQuery={query}
        onPress={() => onPress({ ...found, Title: found.Name })}
      />
    )}
  />
);
