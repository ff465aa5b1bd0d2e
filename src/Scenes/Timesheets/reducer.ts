import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const timesheetsReducer = injectReducer(initialState.timesheetsReducer, {});

export const employeesReducer = injectReducer(initialState.employeesReducer, {});
