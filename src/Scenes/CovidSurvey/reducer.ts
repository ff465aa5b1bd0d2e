import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

export const covidSurveyReducer = injectReducer(initialState.covidSurveyReducer, {});
