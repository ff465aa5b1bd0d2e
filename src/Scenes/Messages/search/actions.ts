/*
 * Fetches search results into the messages slice and clears them again. One module-wide tracker,
 * shared by both tabs, decides which request still counts: each search takes a new turn and a
 * reset cancels the current one, so a late answer can't refill a cleared list.
 */
import { actionTypes } from '@/core/actionTypes';
import { asList, load } from '@/core/api/answer';
import type { MessagesTab } from '@/core/codes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';

import { watchDeletions } from '../actions';
import { searchConversationMessages } from '../requests';

const latestSearch = createLatest();

/** Answers whether the search has failed. An earlier search that is answered later counts for nothing. */
export const searchMessages =
  (text: string, tab: MessagesTab): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isLatest = latestSearch.ask();
    // Begun before the request, so that a conversation deleted while the answer is under way is
    // still filtered out of it.
    const isDeleted = dispatch(watchDeletions());
    try {
      const { Results } = await dispatch(load(searchConversationMessages(text, tab)));
      if (isLatest()) {
        const results = asList(Results).filter(({ ConversationGuidKey }) => !isDeleted(ConversationGuidKey));
        dispatch({ type: actionTypes.SEARCH_MESSAGES.SUCCESS, payload: { results, text } });
      }
      return false;
    } catch (error) {
      ErrorExt.log(error);
      // An outdated failure is logged but not dispatched, as it would disturb the newer search.
      if (!isLatest()) {
        return false;
      }
      dispatch({ type: actionTypes.SEARCH_MESSAGES.FAILURE });
      return true;
    }
  };

export const resetSearchResults = (): AppThunk => (dispatch) => {
  latestSearch.cancel();
  dispatch({ type: actionTypes.RESET_SEARCH_MESSAGES });
};
