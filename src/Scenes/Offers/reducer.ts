import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const offersReducer = injectReducer(initialState.offersReducer, {});

export const bidsReducer = injectReducer(initialState.bidsReducer, {});

export const rosterReducer = injectReducer(initialState.rosterReducer, {});
