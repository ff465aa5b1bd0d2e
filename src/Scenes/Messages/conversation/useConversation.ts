import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { quietly } from '@/core/quietly';
import type { ConversationMessage } from '@/core/state/messages';

import { markChatMessagesAsRead } from '../actions';
import type { DialogData } from '../dialog';
import { fetchChatMessages } from './actions';

const FIRST_MESSAGES = 10;

/** Ten more at a time; a long chat grows faster, or its beginning would be hundreds of steps away. */
const nextWindow = (count: number): number => count + Math.max(10, Math.floor(count / 40) * 10);

const none: ConversationMessage[] = [];

interface Conversation {
  /** Oldest first; while they load, the one that the list of chats knows. */
  messages: ConversationMessage[];
  isLoading: boolean;
  /** They came, and may be none. */
  hasLoaded: boolean;
  hasFailed: boolean;
  hasOlder: boolean;
  loadOlder: () => void;
  reload: () => void;
}

/** The messages of the conversation on a page, loaded and marked as read while somebody can see them. */
export function useConversation(
  { chatGuidKey, recipientGuidKey, isSearching = false, messagesOffset = 0 }: DialogData,
  isVisible: boolean,
): Conversation {
  const dispatch = useAppDispatch();
  const key = chatGuidKey ?? recipientGuidKey;
  const held = useAppSelector((state) => state.messagesReducer.chatMessages);
  const latest = useAppSelector(
    (state) => state.messagesReducer.chats.find(({ GuidKey }) => GuidKey === chatGuidKey)?.Messages[0],
  );
  const isLoading = useAppSelector((state) => state.messagesReducer.isFetchingChatMessages);
  const hasFetched = useAppSelector((state) => state.messagesReducer.hasFetchedChatMessages);
  /** Until then the flags above tell of an earlier conversation. */
  const [isAsked, setAsked] = useState(false);
  const [isComplete, setComplete] = useState(false);
  /** How many of the newest to ask for now, and at the next step back. */
  const windows = useRef({ now: messagesOffset || FIRST_MESSAGES, next: messagesOffset + 20 }).current;

  /** The first answer of a search begins with the found message. */
  const isFound = useRef(!isSearching);
  const load = useCallback(async () => {
    if (!chatGuidKey) {
      return;
    }
    setAsked(true);
    const take = windows.now;
    const count = await dispatch(fetchChatMessages(chatGuidKey, take, 0, !isFound.current));
    if (count !== undefined) {
      isFound.current = true;
      setComplete(count < take);
    }
  }, [dispatch, chatGuidKey, windows]);

  const isOnline = useAppSelector((state) => state.appSettingsReducer.hasInternetConnection);
  const look = useEffectEvent(() => {
    if (!isAsked) {
      void load();
    } else if (isOnline) {
      // Nobody asked for it, and what is shown already can wait for the connection.
      dispatch(quietly(load));
    }
  });
  // Also when the page, the app or the connection comes back: meanwhile the conversation went on.
  useEffect(() => {
    if (isVisible) {
      look();
    }
  }, [isVisible, isOnline, load]);

  const messages = useMemo(() => {
    const own = held.filter(({ ConversationGuidKey }) => ConversationGuidKey === key);
    return own.length ? own : latest && !isSearching ? [latest] : none;
  }, [held, key, latest, isSearching]);

  const unread = useMemo(
    () =>
      messages.flatMap(({ GuidKey, ReadAtUTC, IsOwner }) =>
        GuidKey && !ReadAtUTC && !IsOwner ? [GuidKey] : [],
      ),
    [messages],
  );
  const hasLoaded = isAsked && hasFetched;
  const unreadKeys = unread.join();
  useEffect(() => {
    if (isVisible && hasLoaded && unreadKeys) {
      void dispatch(quietly(markChatMessagesAsRead(unreadKeys.split(','))));
    }
  }, [dispatch, isVisible, hasLoaded, unreadKeys]);

  return {
    messages,
    isLoading: isAsked && isLoading,
    hasLoaded,
    hasFailed: isAsked && !isLoading && !hasFetched,
    hasOlder: !!chatGuidKey && !isComplete,
    loadOlder: () => {
      if (!isLoading) {
        windows.now = windows.next;
        windows.next = nextWindow(windows.next);
        void load();
      }
    },
    reload: () => void load(),
  };
}
