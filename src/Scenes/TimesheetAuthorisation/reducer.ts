import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const timesheetAuthorisationReducer = injectReducer(initialState.timesheetAuthorisationReducer, {});
