/*
 * Keeps whether the survey's answer has arrived: true after a successful send, and false again
 * when a send starts, fails or the survey is reset.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

const { SEND, RESET } = actionTypes.NPS;

export const npsReducer = injectReducer(initialState.npsReducer, {
  [SEND.REQUEST]: { hasSentNpsResults: false },
  [SEND.SUCCESS]: { hasSentNpsResults: true },
  [SEND.FAILURE]: { hasSentNpsResults: false },
  [RESET]: initialState.npsReducer,
});
