import { setErrorSettings } from '@/core/alert';
import { ApiError } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import type { RootState } from '@/core/state';
import type { AppThunk } from '@/core/store';

/** An onboarding has no session by which the request pipeline could tell that another one has begun. */
const onboardingOf = ({ authorizationReducer }: RootState) => authorizationReducer.onboardingCode;

/** The data of a reply, which may be missing. An answer about a new employee who has left since is dropped. */
export const ask =
  <T>(request: RequestAction<T>): AppThunk<Promise<T | null | undefined>> =>
  async (dispatch, getState) => {
    const onboarding = onboardingOf(getState());
    const { data } = await dispatch(request);
    if (onboardingOf(getState()) !== onboarding) {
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
