import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const noticeboardReducer = injectReducer(initialState.noticeboardReducer, {});
