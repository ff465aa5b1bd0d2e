import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

const { SEND, RESET } = actionTypes.NPS;

export const npsReducer = injectReducer(initialState.npsReducer, {
  [SEND.REQUEST]: (state) => ({ ...state, hasSentNpsResults: false }),
  [SEND.SUCCESS]: (state) => ({ ...state, hasSentNpsResults: true }),
  [SEND.FAILURE]: (state) => ({ ...state, hasSentNpsResults: false }),
  [RESET]: () => initialState.npsReducer,
});
