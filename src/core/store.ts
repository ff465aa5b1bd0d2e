import { applyMiddleware, legacy_createStore as createStore, type Store } from 'redux';

import type { ActionType } from '@/core/actionTypes';
import { apiMiddleware } from '@/core/api/apiMiddleware';
import type { RequestDispatch } from '@/core/api/types';
import { asyncActions } from '@/core/asyncActions';
import { rootReducer } from '@/core/reducer';
import { initialState, type RootState } from '@/core/state';

/** An asynchronous action: dispatching it gives what it returns. */
export type AppThunk<R = void> = (dispatch: AppDispatch, getState: () => RootState) => R;

/** A ".REQUEST" action without a path sends nothing: it only tells the slices. */
interface PlainAction {
  type: ActionType;
  path?: undefined;
}

export interface AppDispatch extends RequestDispatch {
  <R>(action: AppThunk<R>): R;
  <A extends PlainAction>(action: A): A;
}

/** The one store. Features bring their reducers with `registerSlices` (`src/slices.ts`). */
export const store = createStore(
  rootReducer,
  initialState,
  applyMiddleware(apiMiddleware, asyncActions),
) as unknown as { dispatch: AppDispatch } & Store<RootState>;
