import { actionTypes } from '@/core/actionTypes';
import { expectSuccess, isRefused, send } from '@/core/api/answer';
import { createTries, LOOK_UP, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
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

/** A wish for a new password, and what the person proves their right to it with: the old one, or the e-mailed code. */
interface Wish {
  email: string;
  proof: string;
  newPassword: string;
}

/**
 * A change whose answer was lost makes the proof worthless: the next press would be told that the current password is
 * wrong. With the same proof, the person goes on from what the service has made of the last press.
 */
const wishes = createTries<Wish>(
  (earlier, next) => earlier.email === next.email && earlier.proof === next.proof,
);

/**
 * Which of these passwords opens the account; nobody is signed in by asking. The old one comes first: a service that
 * locks an account after many wrong passwords counts anew after a right one.
 */
const findInForce =
  (email: string, candidates: string[]): AppThunk<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    for (const password of candidates) {
      const request = requests.validatePassword(
        email,
        password,
        getState().appSettingsReducer.uniqueDeviceId,
      );
      try {
        await dispatch(send({ ...request, ...LOOK_UP }));
        return password;
      } catch (error) {
        if (!isRefused(error)) throw error;
      }
    }
    return undefined;
  };

/** Gives the person the password that they wish for. `toRequest` gets the old one that is in force by now. */
const fulfil = (
  wish: Wish,
  oldPassword: string | undefined,
  toRequest: (oldPassword: string) => RequestAction,
): AppThunk<Promise<unknown>> =>
  tellAtEnd(
    wishes.once(wish, (earlier) => async (dispatch) => {
      const { email, newPassword } = wish;
      const find = (passwords: string[]) =>
        dispatch(findInForce(email, [...(oldPassword ? [oldPassword] : []), ...passwords]));

      const current = earlier.length ? await find(earlier.map((one) => one.newPassword)) : undefined;
      if (current === newPassword) {
        return true;
      }
      const request = toRequest(current ?? oldPassword ?? '');
      return dispatch(
        orFindOut(send({ ...request, isSilent: true }), async () =>
          (await find([newPassword])) === newPassword ? true : undefined,
        ),
      );
    }),
  );

const change =
  (
    { oldPassword, newPassword, newPasswordConfirm }: requests.PasswordChange,
    toRequest: (passwords: requests.PasswordChange) => RequestAction,
  ): AppThunk<Promise<unknown>> =>
  (dispatch, getState) =>
    dispatch(
      fulfil(
        { email: getState().userReducer.email.trim(), proof: oldPassword, newPassword },
        oldPassword,
        (current) => toRequest({ oldPassword: current, newPassword, newPasswordConfirm }),
      ),
    );

/** The e-mail address and the code are those of the steps before. */
export const changePassWithCode = (passwords: { newPassword?: string; newPasswordConfirm?: string } = {}) =>
  perform(CHANGE_WITH_CODE, (dispatch, getState) => {
    const { emailForForgotPass: email, ForgotPassValidationCode: validationCode } =
      getState().authorizationReducer;
    const wish = { email, proof: validationCode, newPassword: passwords.newPassword ?? '' };
    return dispatch(
      fulfil(wish, undefined, () => requests.changePassWithCode({ ...passwords, email, validationCode })),
    );
  });

export const changePass = (passwords: requests.PasswordChange) =>
  perform(CHANGE, change(passwords, requests.changePass));

/** For a temporary password. Its caller waits for the outcome: a failure rejects. */
export const changePassword = (passwords: requests.PasswordChange): AppThunk<Promise<unknown>> =>
  change(passwords, requests.changePassword);
