import { actionTypes } from '@/core/actionTypes';
import { expectSuccess, send } from '@/core/api/answer';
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

/*
 * Changing and resetting a password. All but `changePassword` report through the flags of
 * `authorizationReducer` and never reject.
 */

export const generateForgotPasswordCode =
  (email = ''): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      const response = await dispatch(
        fetchWithRegionCheck(
          (parameters) =>
            dispatch(requests.generateForgotPasswordCode(parameters, { body: { email: parameters.email } })),
          { email },
        ),
      );
      dispatch(expectSuccess(response));
      dispatch({ type: FORGOT.SUCCESS });
    } catch (error) {
      dispatch({ type: FORGOT.FAILURE, error });
    }
  };

export const forgotPassCheck =
  (email: string, validationCode: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      await dispatch(send(requests.forgotPassCheck({ email, validationCode }, { validationCode })));
      dispatch({ type: CHECK_CODE.SUCCESS });
    } catch {
      dispatch({ type: CHECK_CODE.FAILURE });
    }
  };

/** The e-mail address and the code are those of the steps before. */
export const changePassWithCode =
  (passwords: { newPassword?: string; newPasswordConfirm?: string } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { emailForForgotPass, ForgotPassValidationCode } = getState().authorizationReducer;
    try {
      await dispatch(
        send(
          requests.changePassWithCode({
            ...passwords,
            email: emailForForgotPass,
            validationCode: ForgotPassValidationCode,
          }),
        ),
      );
      dispatch({ type: CHANGE_WITH_CODE.SUCCESS });
    } catch {
      dispatch({ type: CHANGE_WITH_CODE.FAILURE });
    }
  };

export const changePass =
  ({ oldPassword, newPassword, newPasswordConfirm }: requests.PasswordChange): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      await dispatch(send(requests.changePass({ oldPassword, newPassword, newPasswordConfirm })));
      dispatch({ type: CHANGE.SUCCESS });
    } catch (error) {
      dispatch({ type: CHANGE.FAILURE, error });
    }
  };

/** For a temporary password. Its caller waits for the outcome: a failure rejects. */
export const changePassword =
  (passwords: requests.PasswordChange): AppThunk<Promise<ApiResponse>> =>
  async (dispatch) => {
    const reply = await dispatch(requests.changePassword(passwords));
    dispatch(expectSuccess(reply));
    return reply;
  };
