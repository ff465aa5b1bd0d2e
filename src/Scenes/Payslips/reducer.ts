import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const payslipsReducer = injectReducer(initialState.payslipsReducer, {});
