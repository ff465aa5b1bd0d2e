import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { Notice } from '@/core/state/noticeboard';

const { FETCH, FETCH_ATTACHMENT, CACHE_ATTACHMENT } = actionTypes.NOTICEBOARD;

export const noticeboardReducer = injectReducer(initialState.noticeboardReducer, {
  [FETCH.REQUEST]: (state) => ({ ...state, isFetchingNoticeboards: true, hasNoticeboardsError: false }),
  [FETCH.SUCCESS]: (state, { payload }: { payload: Notice[] }) => ({
    ...state,
    isFetchingNoticeboards: false,
    noticeboards: payload,
  }),
  [FETCH.FAILURE]: (state) => ({
    ...state,
    isFetchingNoticeboards: false,
    hasNoticeboardsError: true,
    noticeboards: [],
  }),
  [FETCH_ATTACHMENT.REQUEST]: (state) => ({ ...state, isFetchingNoticeAttachment: true }),
  [FETCH_ATTACHMENT.SUCCESS]: (state) => ({ ...state, isFetchingNoticeAttachment: false }),
  [FETCH_ATTACHMENT.FAILURE]: (state) => ({ ...state, isFetchingNoticeAttachment: false }),
  [CACHE_ATTACHMENT]: (state, { payload }: { payload: { guidKey: string; file?: string } }) => ({
    ...state,
    cachedAttachments: { ...state.cachedAttachments, [payload.guidKey]: payload.file },
  }),
});
