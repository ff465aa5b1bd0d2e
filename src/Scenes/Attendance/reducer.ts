import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const attendanceReducer = injectReducer(initialState.attendanceReducer, {});
