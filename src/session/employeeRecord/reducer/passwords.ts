/*
 * Follows the requests for a new password, either by somebody who knows the old session or through
 * a reset, by flags in the slice. The reset goes through three requests: one for the code, one
 * that checks it, and one that sets the password. Each has its own pair of flags for running and
 * succeeded, and a request clears the success of an earlier try.
 */
import { actionTypes } from '@/core/actionTypes';
import type { HandlerTable } from '@/core/reducer';
import type { AuthorizationState } from '@/core/state/authorization';

const {
  POST_AUTHORIZATION_CHANGE_PASSWORD: CHANGE,
  POST_AUTHORIZATION_FORGOT_PASSWORD: FORGOT,
  POST_AUTHORIZATION_CHECK_FORGOT_PASSWORD: CHECK_CODE,
  POST_AUTHORIZATION_CHANGE_FORGOT_PASSWORD: CHANGE_WITH_CODE,
} = actionTypes;

export const passwordHandlers: HandlerTable<AuthorizationState> = {
  [CHANGE.REQUEST]: { changingPassword: true, changedPassword: false, changePasswordError: false },
  [CHANGE.SUCCESS]: { changingPassword: false, changedPassword: true, changePasswordError: false },
  // Keeps the error itself, while the request and success entries put `false` there, so the field
  // also tells whether the last try failed.
  [CHANGE.FAILURE]: (state, { error }) => ({
    ...state,
    changingPassword: false,
    changedPassword: false,
    changePasswordError: error,
  }),

  // The address is noted with the request and neither outcome touches it, so it is still there for
  // the later steps.
  [FORGOT.REQUEST]: (state, { body }) => ({
    ...state,
    forgotPasswordRequest: true,
    forgotPasswordSuccess: false,
    emailForForgotPass: body.email,
  }),
  [FORGOT.SUCCESS]: { forgotPasswordRequest: false, forgotPasswordSuccess: true },
  [FORGOT.FAILURE]: { forgotPasswordRequest: false, forgotPasswordSuccess: false },

  // The code is kept before it is known to be right; only `forgotPasswordCheckSuccess` tells that
  // it was accepted.
  [CHECK_CODE.REQUEST]: (state, { validationCode }) => ({
    ...state,
    forgotPasswordCheckRequest: true,
    forgotPasswordCheckSuccess: false,
    ForgotPassValidationCode: validationCode,
  }),
  [CHECK_CODE.SUCCESS]: { forgotPasswordCheckRequest: false, forgotPasswordCheckSuccess: true },
  [CHECK_CODE.FAILURE]: { forgotPasswordCheckRequest: false, forgotPasswordCheckSuccess: false },

  [CHANGE_WITH_CODE.REQUEST]: { forgotPasswordChangeRequest: true, forgotPasswordChangeSuccess: false },
  [CHANGE_WITH_CODE.SUCCESS]: { forgotPasswordChangeRequest: false, forgotPasswordChangeSuccess: true },
  [CHANGE_WITH_CODE.FAILURE]: { forgotPasswordChangeRequest: false, forgotPasswordChangeSuccess: false },
};
