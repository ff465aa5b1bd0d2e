import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const flexPayReducer = injectReducer(initialState.flexPayReducer, {});
