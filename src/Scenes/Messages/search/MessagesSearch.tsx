/*
 * Runs a search while somebody types and shows the outcome as a list. The typed text lives here,
 * but the results and the busy flag come from the messages slice, so one effect ties the two
 * together: a change of text, tab or turn either clears the slice or starts a delayed request. The
 * caller decides only which tab is asked and how a row looks.
 */
import { useEffect, useState, type ReactElement } from 'react';

import { EmptySearchResults } from '@/components/EmptySearchResults';
import { ListPage, type ListState } from '@/components/ListPage';
import type { MessagesTab } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { MessageSearchResult } from '@/core/state/messages';

import { ROW_HEIGHT } from '../components/MessageRow';
import { resetSearchResults, searchMessages } from './actions';
import { SearchModal } from './SearchModal';

/** How long a pause in typing starts the search. */
const PAUSE = 300;

interface MessagesSearchProps {
  tab: MessagesTab;
  renderItem: (found: MessageSearchResult, query: string) => ReactElement;
  onClose: () => void;
}

/** Asks the service for messages with the typed words. What was found last stays for the page that it opens. */
export function MessagesSearch({ tab, renderItem, onClose }: MessagesSearchProps) {
  const dispatch = useAppDispatch();
  const isSearching = useAppSelector((state) => state.messagesReducer.isSearchingMessages);
  const results = useAppSelector((state) => state.messagesReducer.searchedMessages);
  const [query, setQuery] = useState('');
  const [hasSearched, setHasSearched] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const [turn, setTurn] = useState(0);
  // Two characters are enough, and spaces count: "a" clears the results, "ab" starts the timer.
  const isWorth = query.length > 1;

  useEffect(() => {
    setHasFailed(false);
    if (!isWorth) {
      // At the first opening this clears what an earlier search has left.
      dispatch(resetSearchResults());
      return undefined;
    }
    const timer = setTimeout(async () => {
      // Nothing sets this back, so after the first search the list stays up even when the text
      // gets too short again.
      setHasSearched(true);
      setHasFailed(!(await dispatch(searchMessages(query, tab))));
    }, PAUSE);
    // Each further key drops the waiting timer, so typing "abc" quickly sends one request and not
    // two.
    return () => clearTimeout(timer);
  }, [dispatch, isWorth, query, tab, turn]);

  // A pressed row doesn't come through here, which is why its results outlive the press.
  const close = () => {
    dispatch(resetSearchResults());
    onClose();
  };

  return (
    <SearchModal query={query} onChange={setQuery} onClose={close}>
      {hasSearched && (
        <ListPage
          state={toState(isSearching, hasFailed, results)}
          items={results}
          keyExtractor={({ ConversationMessageGuidKey }) => ConversationMessageGuidKey}
          renderRow={(found) => renderItem(found, query)}
          onRetry={() => setTurn(turn + 1)}
          skeletonRowHeight={ROW_HEIGHT}
          empty={<EmptySearchResults testID="stub" />}
        />
      )}
    </SearchModal>
  );
}

/**
 * The order matters: a running search hides both an old failure and old rows. With both flags off,
 * 3 results give 'ready' and 0 give 'empty'.
 */
function toState(isSearching: boolean, hasFailed: boolean, results: unknown[]): ListState {
  if (isSearching) {
    return 'loading';
  }
  if (hasFailed) {
    return 'error';
  }
  return results.length ? 'ready' : 'empty';
}
