import { setErrorSettings } from '@/core/alert';
import { ApiError } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import type { RootState } from '@/core/state';
import type { AppThunk } from '@/core/store';

/** Changes when somebody signs in or out, changes the company or begins another onboarding. */
const ownerOf = ({ userReducer, authorizationReducer }: RootState): string =>
  JSON.stringify([userReducer.sessionToken, authorizationReducer.onboardingCode]);

/** The data of a reply, which may be missing. An answer about somebody who has left in between is dropped. */
export const ask =
  <T>(request: RequestAction<T>): AppThunk<Promise<T | null | undefined>> =>
  async (dispatch, getState) => {
    const owner = ownerOf(getState());
    const { data } = await dispatch(request);
    if (ownerOf(getState()) !== owner) {
      throw new ApiError();
    }
    return data;
  };

/** The service can also refuse with status 200, of which the request pipeline tells nobody. */
export const refuse =
  (data?: unknown): AppThunk =>
  (dispatch) => {
    const alert = setErrorSettings(data);
    dispatch(alert);
    throw new ApiError(alert.text);
  };

const isRefusal = (data: unknown): boolean => {
  const { Success, success } = (data ?? {}) as { Success?: unknown; success?: unknown };
  return Success === false || success === false;
};

export const expectSuccess =
  (data: unknown): AppThunk =>
  (dispatch) => {
    if (isRefusal(data)) {
      dispatch(refuse({ data }));
    }
  };

/** As `ask`, but a refusal rejects. */
export const send =
  <T>(request: RequestAction<T>): AppThunk<Promise<T | null | undefined>> =>
  async (dispatch) => {
    const data = await dispatch(ask(request));
    dispatch(expectSuccess(data));
    return data;
  };

/** As `send`, for answers without which the caller can't go on. */
export const load =
  <T>(request: RequestAction<T>): AppThunk<Promise<T>> =>
  async (dispatch) => {
    const data = await dispatch(send(request));
    if (!data) {
      dispatch(refuse());
    }
    return data!;
  };
