import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const MSSDashboardReducer = injectReducer(initialState.MSSDashboardReducer, {});
