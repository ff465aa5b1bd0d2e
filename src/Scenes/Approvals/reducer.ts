import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const approvalsReducer = injectReducer(initialState.approvalsReducer, {});
