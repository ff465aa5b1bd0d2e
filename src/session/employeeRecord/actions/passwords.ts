import { actionTypes } from '@/core/actionTypes';
import { expectSuccess, send } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import type { ApiResponse } from '@/core/api/types';
import type { AppThunk } from '@/core/store';

import { fetchWithRegionCheck } from '../../actions/regions';
import * as requests from '../requests';

const {
  POST_AUTHORIZATION_CHANGE_PASSWORD: CHANGE,
  POST_AUTHORIZATION_FORGOT_PASSWORD: FORGOT,
  POST_AUTHORIZATION_CHECK_FORGOT_PASSWORD: CHECK_CODE,
  POST_AUTHORIZATION_CHANGE_FORGOT_PASSWORD: CHANGE_WITH_CODE,
} = actionTypes;

/* Changing and resetting a password. None but `changePassword` rejects. */

export const generateForgotPasswordCode = (email = '') =>
  perform(FORGOT, async (dispatch) => {
    const response = await dispatch(
      fetchWithRegionCheck(
        (parameters) =>
          dispatch(requests.generateForgotPasswordCode(parameters, { body: { email: parameters.email } })),
        { email },
      ),
    );
    dispatch(expectSuccess(response));
  });

export const forgotPassCheck = (email: string, validationCode: string) =>
  perform(CHECK_CODE, send(requests.forgotPassCheck({ email, validationCode }, { validationCode })));

/** The e-mail address and the code are those of the steps before. */
export const changePassWithCode = (passwords: { newPassword?: string; newPasswordConfirm?: string } = {}) =>
  perform(CHANGE_WITH_CODE, (dispatch, getState) => {
    const { emailForForgotPass: email, ForgotPassValidationCode: validationCode } =
      getState().authorizationReducer;
    return dispatch(send(requests.changePassWithCode({ ...passwords, email, validationCode })));
  });

export const changePass = ({ oldPassword, newPassword, newPasswordConfirm }: requests.PasswordChange) =>
  perform(CHANGE, send(requests.changePass({ oldPassword, newPassword, newPasswordConfirm })));

/** For a temporary password. Its caller waits for the outcome: a failure rejects. */
export const changePassword =
  (passwords: requests.PasswordChange): AppThunk<Promise<ApiResponse>> =>
  async (dispatch) => {
    const reply = await dispatch(requests.changePassword(passwords));
    dispatch(expectSuccess(reply));
    return reply;
  };
