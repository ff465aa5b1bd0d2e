/**
 * Two separate flags for the survey: sent, and gone wrong.
 */
export interface CovidSurveyState {
  hasSubmittedSurvey: boolean;
  hasSurveyError: boolean;
}

export const initialCovidSurvey = (): CovidSurveyState => ({
  hasSubmittedSurvey: false,
  hasSurveyError: false,
});
