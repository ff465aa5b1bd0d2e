import * as answer from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import type { RootState } from '@/core/state';
import type { AppThunk } from '@/core/store';

/** An onboarding has no session by which the request pipeline could tell that another one has begun. */
const onboardingOf = ({ authorizationReducer }: RootState) => authorizationReducer.onboardingCode;

/** An answer about a new employee who has left since is dropped. */
const withinOnboarding =
  <T>(question: AppThunk<Promise<T>>): AppThunk<Promise<T>> =>
  async (dispatch, getState) => {
    const onboarding = onboardingOf(getState());
    const data = await dispatch(question);
    if (onboardingOf(getState()) !== onboarding) {
      throw new ApiError();
    }
    return data;
  };

/** For answers of which a refusal tells something too. */
export const ask = <T>(request: RequestAction<T>): AppThunk<Promise<T | null | undefined>> =>
  withinOnboarding(async (dispatch) => (await dispatch(request)).data);

export const send = <T>(request: RequestAction<T>) => withinOnboarding(answer.send(request));

export const load = <T>(request: RequestAction<T>) => withinOnboarding(answer.load(request));
