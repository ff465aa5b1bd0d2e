import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const MSSFilterReducer = injectReducer(initialState.MSSFilterReducer, {});

export const employeeSearchReducer = injectReducer(initialState.employeeSearchReducer, {});
