import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const calendarReducer = injectReducer(initialState.calendarReducer, {});
