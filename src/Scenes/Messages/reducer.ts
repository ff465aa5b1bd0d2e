import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const messagesReducer = injectReducer(initialState.messagesReducer, {});
