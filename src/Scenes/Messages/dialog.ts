import { quietly } from '@/core/quietly';
import type { Route } from '@/core/state/router';
import type { AppThunk } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { fetchChats } from './actions';
import { findChatWith } from './merge';

/** What the page of a conversation is opened with. */
export interface DialogData {
  recipientName: string;
  /** Needed only to write the first message. */
  recipientGuidKey?: string;
  /** Null while there is no conversation. */
  chatGuidKey: string | null;
  /** The page opens at a found message, which is so many messages from the newest. */
  isSearching?: boolean;
  messagesOffset?: number;
}

export const toDialog = (data: DialogData): Route<DialogData> => ({
  ..._navPages.Dialog,
  navTitle: data.recipientName,
  data,
});

/** Opens the conversation with a colleague, or the page on which the first message makes one. */
export const redirectToDialog =
  ({ EmployeeName, EmployeeGuidKey }: { EmployeeName: string; EmployeeGuidKey: string }): AppThunk =>
  (dispatch, getState) => {
    const chatGuidKey = findChatWith(getState().messagesReducer.chats, EmployeeGuidKey);
    if (!chatGuidKey) {
      // Who comes from another page may not have asked for the chats yet. The open page follows them.
      void dispatch(quietly(fetchChats()));
    }
    navigator.push(toDialog({ recipientName: EmployeeName, recipientGuidKey: EmployeeGuidKey, chatGuidKey }));
  };
