/*
 * Keeps the personal-data lists and two filter texts in the store; each handler replaces one field
 * and leaves the rest. `getDictionary` in `actions.ts` reads its lists back from here and takes an
 * empty one as not yet held.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

const { COMMON } = actionTypes;

export const commonReducer = injectReducer(initialState.commonReducer, {
  [COMMON.GET_NATIONALITIES.SUCCESS]: (state, { payload }) => ({ ...state, nationalities: payload }),
  [COMMON.FILTER_NATIONALITIES]: (state, { payload }) => ({ ...state, nationalitiesFilter: payload }),
  [COMMON.GET_COUNTRIES.SUCCESS]: (state, { payload }) => ({ ...state, countries: payload }),
  [COMMON.FILTER_COUNTRIES]: (state, { payload }) => ({ ...state, countriesFilter: payload }),
  [COMMON.GET_STATES.SUCCESS]: (state, { payload }) => ({ ...state, states: payload }),
  [COMMON.GET_GENDERS.SUCCESS]: (state, { payload }) => ({ ...state, genders: payload }),
  [COMMON.GET_TITLES.SUCCESS]: (state, { payload }) => ({ ...state, titles: payload }),
  // This action carries its list as `visaTypes`, not as `payload`.
  [COMMON.GET_VISA_TYPES.SUCCESS]: (state, { visaTypes }) => ({ ...state, visaTypes }),
});
