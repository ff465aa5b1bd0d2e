/*
 * Loads the summary of hours and sends the confirmation, each through perform with its own action
 * type. A summary without a period goes to refuse and is not returned as the payload.
 */
import { actionTypes } from '@/core/actionTypes';
import { load, refuse, send } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { createLatest } from '@/core/helpers/latest';

import * as requests from './requests';
import type { AnnualWageSummary } from './types';

const { FETCH_SUMMARY, CONFIRM_HOURS } = actionTypes.ANNUAL_WAGE;

/**
 * Shared by all calls of fetchSummary, so it has to live outside the function. Its ask() runs when
 * the action is made, before any answer arrives.
 */
const latestSummary = createLatest();

export const fetchSummary = (confirmationGuidKey: string) =>
  perform(
    FETCH_SUMMARY,
    async (dispatch) => {
      const summary = await dispatch(load(requests.fetchSummary(confirmationGuidKey)));
      // Nobody can confirm hours without knowing of when they are.
      return summary.Period ? summary : dispatch(refuse(summary));
    },
    (payload: AnnualWageSummary) => ({ payload }),
    latestSummary.ask(),
  );

export const confirmHours = (confirmationGuidKey: string) =>
  perform(CONFIRM_HOURS, send(requests.confirmHours(confirmationGuidKey)));
