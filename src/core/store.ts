import { applyMiddleware, legacy_createStore as createStore, type Middleware, type Store } from 'redux';

import type { ActionType } from '@/core/actionTypes';
import { apiMiddleware } from '@/core/api/apiMiddleware';
import type { RequestDispatch } from '@/core/api/types';
import { rootReducer } from '@/core/reducer';
import { initialState, type RootState } from '@/core/state';

/** An asynchronous action: dispatching it gives what it returns. */
export type AppThunk<R = void> = (dispatch: AppDispatch, getState: () => RootState) => R;

type PlainType = Exclude<ActionType, `${string}.REQUEST` | `${string}.ABORT`>;

export interface AppDispatch extends RequestDispatch {
  <R>(action: AppThunk<R>): R;
  <A extends { type: PlainType }>(action: A): A;
}

const runAsyncActions: Middleware =
  ({ dispatch, getState }) =>
  (next) =>
  (action) =>
    typeof action === 'function' ? action(dispatch, getState) : next(action);

/** The one store. Features bring their reducers with `registerSlices` (`src/slices.ts`). */
export const store = createStore(
  rootReducer,
  initialState,
  applyMiddleware(apiMiddleware, runAsyncActions),
) as unknown as { dispatch: AppDispatch } & Store<RootState>;
