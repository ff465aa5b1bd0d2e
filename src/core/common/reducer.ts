import { actionTypes } from '@/core/actionTypes';
import { type Handler, injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { CommonState } from '@/core/state/common';

const { COMMON } = actionTypes;

const set =
  (field: keyof CommonState, from = 'payload'): Handler<CommonState> =>
  (state, action) => ({ ...state, [field]: action[from] });

export const commonReducer = injectReducer(initialState.commonReducer, {
  [COMMON.GET_NATIONALITIES.SUCCESS]: set('nationalities'),
  [COMMON.FILTER_NATIONALITIES]: set('nationalitiesFilter'),
  [COMMON.GET_COUNTRIES.SUCCESS]: set('countries'),
  [COMMON.FILTER_COUNTRIES]: set('countriesFilter'),
  [COMMON.GET_STATES.SUCCESS]: set('states'),
  [COMMON.GET_GENDERS.SUCCESS]: set('genders'),
  [COMMON.GET_TITLES.SUCCESS]: set('titles'),
  [COMMON.GET_VISA_TYPES.SUCCESS]: set('visaTypes', 'visaTypes'),
});
