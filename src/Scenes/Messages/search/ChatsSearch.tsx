/*
 * Searches the chats tab by filling in MessagesSearch, which holds the typed text and sends the
 * request. Each result becomes a chat row that gets the text for its own use, and a press hands
 * the whole result back to the owner.
 */
import { MessagesTab } from '@/core/codes';
import type { MessageSearchResult } from '@/core/state/messages';

import { ChatListItem } from '../components/ChatListItem';
import { MessagesSearch } from './MessagesSearch';

interface ChatsSearchProps {
  onChatPress: (found: MessageSearchResult) => void;
  onClose: () => void;
}

export const ChatsSearch = ({ onChatPress, onClose }: ChatsSearchProps) => (
  <MessagesSearch
    tab={MessagesTab.chats}
    onClose={onClose}
    renderItem={(found, query) => (
      <ChatListItem
        title={found.Name}
        message={found.Message}
        date={found.CreatedAtUTC}
        searchQuery={query}
        onPress={() => onChatPress(found)}
      />
    )}
  />
);
