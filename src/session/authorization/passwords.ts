/*
 * Turns the actions of four password requests into flags of the authorization state: a change with
 * the old password, the request for a reset code, its check, and the change with it. For each of
 * them REQUEST raises the busy flag and clears the success, and SUCCESS or FAILURE lowers the busy
 * flag and settles the success.
 */
import { actionTypes } from '@/core/actionTypes';
import type { HandlerTable } from '@/core/reducer';
import type { AuthorizationState } from '@/core/state/authorization';

import { set } from './set';

const {
  POST_AUTHORIZATION_CHANGE_PASSWORD: CHANGE,
  POST_AUTHORIZATION_FORGOT_PASSWORD: FORGOT,
  POST_AUTHORIZATION_CHECK_FORGOT_PASSWORD: CHECK_CODE,
  POST_AUTHORIZATION_CHANGE_FORGOT_PASSWORD: CHANGE_WITH_CODE,
} = actionTypes;

export const passwordHandlers: HandlerTable<AuthorizationState> = {
  [CHANGE.REQUEST]: set({ changingPassword: true, changedPassword: false, changePasswordError: false }),
  [CHANGE.SUCCESS]: set({ changingPassword: false, changedPassword: true, changePasswordError: false }),
  // Keeps the error itself and not just `true`; the next REQUEST puts `false` back.
  [CHANGE.FAILURE]: (state, { error }) => ({
    ...state,
    changingPassword: false,
    changedPassword: false,
    changePasswordError: error,
  }),

  // The address is taken from the request, so it is there before the answer and stays after a
  // failure.
  [FORGOT.REQUEST]: (state, { body }) => ({
    ...state,
    forgotPasswordRequest: true,
    forgotPasswordSuccess: false,
    emailForForgotPass: body.email,
  }),
  [FORGOT.SUCCESS]: set({ forgotPasswordRequest: false, forgotPasswordSuccess: true }),
  [FORGOT.FAILURE]: set({ forgotPasswordRequest: false, forgotPasswordSuccess: false }),

  // Even a refused code is kept here.
  [CHECK_CODE.REQUEST]: (state, { validationCode }) => ({
    ...state,
    forgotPasswordCheckRequest: true,
    forgotPasswordCheckSuccess: false,
    ForgotPassValidationCode: validationCode,
  }),
  [CHECK_CODE.SUCCESS]: set({ forgotPasswordCheckRequest: false, forgotPasswordCheckSuccess: true }),
  [CHECK_CODE.FAILURE]: set({ forgotPasswordCheckRequest: false, forgotPasswordCheckSuccess: false }),

  [CHANGE_WITH_CODE.REQUEST]: set({ forgotPasswordChangeRequest: true, forgotPasswordChangeSuccess: false }),
  [CHANGE_WITH_CODE.SUCCESS]: set({ forgotPasswordChangeRequest: false, forgotPasswordChangeSuccess: true }),
  [CHANGE_WITH_CODE.FAILURE]: set({ forgotPasswordChangeRequest: false, forgotPasswordChangeSuccess: false }),
};
