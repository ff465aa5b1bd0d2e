import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const clockingReducer = injectReducer(initialState.clockingReducer, {});

export const clockingShiftTransferReducer = injectReducer(initialState.clockingShiftTransferReducer, {});
