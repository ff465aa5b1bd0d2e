import { actionTypes } from '@/core/actionTypes';
import { asList, load } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import type { MessagesTab } from '@/core/codes';
import { createLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';

import { watchDeletions } from '../actions';
import { searchConversationMessages } from '../requests';

const latestSearch = createLatest();

/** Resolves with whether it is done; one that a newer search has overtaken has nothing left to do. */
export const searchMessages =
  (text: string, tab: MessagesTab): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestSearch.ask();
    const isDeleted = dispatch(watchDeletions());
    const isFound = await dispatch(
      perform(
        actionTypes.SEARCH_MESSAGES,
        load(searchConversationMessages(text, tab)),
        ({ Results }) => ({
          payload: {
            results: asList(Results).filter(({ ConversationGuidKey }) => !isDeleted(ConversationGuidKey)),
            text,
          },
        }),
        isLatest,
      ),
    );
    return isFound || !isLatest();
  };

export const resetSearchResults = (): AppThunk => (dispatch) => {
  latestSearch.cancel();
  dispatch({ type: actionTypes.RESET_SEARCH_MESSAGES });
};
