import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const npsReducer = injectReducer(initialState.npsReducer, {});
