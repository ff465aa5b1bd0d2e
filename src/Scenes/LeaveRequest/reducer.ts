/*
 * Holds the leave request state at its initial values, without handlers.
 */
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const leaveRequestReducer = injectReducer(initialState.leaveRequestReducer, {});
