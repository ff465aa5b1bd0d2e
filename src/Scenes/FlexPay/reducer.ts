/*
 * Keeps two flags about the pay answer: whether it is on its way, and whether it has arrived.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

const { SUBMIT } = actionTypes.FLEX_PAY;

/**
 * Each stage sets both flags, so they are never true together. A new request also withdraws an
 * earlier success until its own answer is in.
 */
export const flexPayReducer = injectReducer(initialState.flexPayReducer, {
  [SUBMIT.REQUEST]: { isSubmittingFeedback: true, hasSubmittedFeedback: false },
  [SUBMIT.SUCCESS]: { isSubmittingFeedback: false, hasSubmittedFeedback: true },
  [SUBMIT.FAILURE]: { isSubmittingFeedback: false, hasSubmittedFeedback: false },
});
