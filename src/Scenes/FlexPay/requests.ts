/*
 * Describes the request that stores somebody's answer to the pay question.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type WagestreamInterestChoice } from '@/core/codes';

/**
 * The choice sits inside payload, beside a type that names the question: declining sends 'No' as
 * payload.choice.
 */
export const submitFeedback = (choice: WagestreamInterestChoice): RequestAction => ({
  type: actionTypes.FLEX_PAY.SUBMIT.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/saveuserchoice',
  body: { type: 'wagestreamInterest', payload: { choice } },
  shouldSkipTimezone: true,
  isSilent: true,
});
