import { actionTypes } from '@/core/actionTypes';
import { expectSuccess, isRefused, send } from '@/core/api/answer';
import { lookUp, mayBeDone, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { CrashReporter } from '@/core/crashReporter';
import { CustomStorage } from '@/core/storage';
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
    dispatch(
      expectSuccess(await dispatch(fetchWithRegionCheck(requests.generateForgotPasswordCode, { email }))),
    );
  });

export const forgotPassCheck = (email: string, validationCode: string) =>
  perform(CHECK_CODE, send(requests.forgotPassCheck({ email, validationCode }, { validationCode })));

/** A wish for a new password, and what the person proves their right to it with: the old one, or the e-mailed code. */
interface Wish {
  email: string;
  proof: string;
  newPassword: string;
}

/**
 * The last change whose answer was lost. If it was made, its proof is worth nothing any more, and the next press is
 * refused although the person has their new password.
 */
let lost: Wish | undefined;

/** Whether the wished password opens the account; nobody is signed in by asking. Never rejects. */
const isInForce =
  ({ email, newPassword }: Wish): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const { uniqueDeviceId } = getState().appSettingsReducer;
    const request = requests.validatePassword(email, newPassword, uniqueDeviceId);
    return dispatch(lookUp(send(request))).then(() => true, CrashReporter.notifyDefect);
  };

const fulfil =
  (wish: Wish, toRequest: (proof: string) => RequestAction): AppThunk<Promise<unknown>> =>
  async (dispatch) => {
    try {
      const answer = await dispatch(send({ ...toRequest(wish.proof), isSilent: true }));
      lost = undefined;
      return answer;
    } catch (error) {
      const before = lost;
      if (mayBeDone(error)) {
        lost = wish;
      } else if (isRefused(error) && before?.email === wish.email && before.proof === wish.proof) {
        // Asked once: wrong passwords lock the account, and a right one can cost an SMS.
        lost = undefined;
        if (await dispatch(isInForce(before))) {
          const isDone = before.newPassword === wish.newPassword;
          return isDone || dispatch(fulfil({ ...wish, proof: before.newPassword }, toRequest));
        }
      }
      throw error;
    }
  };

const change =
  (
    { oldPassword, newPassword, newPasswordConfirm }: requests.PasswordChange,
    toRequest: (passwords: requests.PasswordChange) => RequestAction,
  ): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    // After a change of company only the storage has the address.
    const email =
      getState().userReducer.email.trim() || (await CustomStorage.getItem(CustomStorage.userEmail)) || '';
    const request = (current: string) => toRequest({ oldPassword: current, newPassword, newPasswordConfirm });
    return dispatch(tellAtEnd(fulfil({ email, proof: oldPassword, newPassword }, request)));
  };

/** The e-mail address and the code are those of the steps before. */
export const changePassWithCode = (passwords: { newPassword?: string; newPasswordConfirm?: string } = {}) =>
  perform(CHANGE_WITH_CODE, (dispatch, getState) => {
    const { emailForForgotPass: email, ForgotPassValidationCode: validationCode } =
      getState().authorizationReducer;
    const wish = { email, proof: validationCode, newPassword: passwords.newPassword ?? '' };
    const request = requests.changePassWithCode({ ...passwords, email, validationCode });
    return dispatch(tellAtEnd(fulfil(wish, () => request)));
  });

export const changePass = (passwords: requests.PasswordChange) =>
  perform(CHANGE, change(passwords, requests.changePass));

/** For a temporary password. Its caller waits for the outcome: a failure rejects. */
export const changePassword = (passwords: requests.PasswordChange): AppThunk<Promise<unknown>> =>
  change(passwords, requests.changePassword);
