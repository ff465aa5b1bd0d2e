import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const annualisedWageReducer = injectReducer(initialState.annualisedWageReducer, {});
