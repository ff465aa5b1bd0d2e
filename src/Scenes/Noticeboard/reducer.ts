/*
 * Holds the notices of one tab, the state of both kinds of fetch and the paths of downloaded
 * files. A request records its tab, and the answer then fills the list.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { Notice } from '@/core/state/noticeboard';

const { FETCH, FETCH_ATTACHMENT, CACHE_ATTACHMENT } = actionTypes.NOTICEBOARD;

/**
 * Plain entries name just the fields that change; functions are used where the new state depends
 * on the payload or the old state.
 */
export const noticeboardReducer = injectReducer(initialState.noticeboardReducer, {
  [FETCH.REQUEST]: (state, { payload: tab }: { payload: number }) => ({
    ...state,
    isFetchingNoticeboards: true,
    hasNoticeboardsError: false,
    // What stands there stays when it can't be loaded again, but never under the other tab.
    noticeboards: tab === state.tab ? state.noticeboards : [],
    tab,
  }),
  // The answer isn't checked against the tab, so late answers must be dropped before they get
  // here.
  [FETCH.SUCCESS]: (state, { payload }: { payload: Notice[] }) => ({
    ...state,
    isFetchingNoticeboards: false,
    noticeboards: payload,
  }),
  [FETCH.FAILURE]: {
    isFetchingNoticeboards: false,
    hasNoticeboardsError: true,
  },
  [FETCH_ATTACHMENT.REQUEST]: { isFetchingNoticeAttachment: true },
  [FETCH_ATTACHMENT.SUCCESS]: { isFetchingNoticeAttachment: false },
  [FETCH_ATTACHMENT.FAILURE]: { isFetchingNoticeAttachment: false },
  // Without a file the path becomes undefined, which makes the next tap download again.
  [CACHE_ATTACHMENT]: (state, { payload }: { payload: { guidKey: string; file?: string } }) => ({
    ...state,
    cachedAttachments: { ...state.cachedAttachments, [payload.guidKey]: payload.file },
  }),
});
