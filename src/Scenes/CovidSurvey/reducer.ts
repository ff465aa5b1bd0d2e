/*
 * Keeps how the sending of the survey went. Success and failure each set both flags, so nothing of
 * an earlier outcome stays beside the new one.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import { initialCovidSurvey } from '@/core/state/covidSurvey';

const { SUBMIT, RESET } = actionTypes.COVID_SURVEY;

export const covidSurveyReducer = injectReducer(initialState.covidSurveyReducer, {
  [SUBMIT.REQUEST]: initialCovidSurvey,
  [SUBMIT.SUCCESS]: { hasSubmittedSurvey: true, hasSurveyError: false },
  [SUBMIT.FAILURE]: { hasSubmittedSurvey: false, hasSurveyError: true },
  [RESET]: initialCovidSurvey,
});
