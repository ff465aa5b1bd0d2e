import { applyMiddleware, legacy_createStore as createStore, type Middleware } from 'redux';

import { apiMiddleware } from '@/core/api/apiMiddleware';
import { asyncActions } from '@/core/asyncActions';
import { rootReducer } from '@/core/reducer';
import { freshInitialState, type RootState } from '@/core/state';
import type { AppDispatch } from '@/core/store';

type Changes = { [K in keyof RootState]?: Partial<RootState[K]> };

/** A store of its own for a test, with the app's reducers and middleware and a record of what reached the slices. */
export function makeTestStore(changes: Changes = {}) {
  const state = freshInitialState();
  for (const [slice, fields] of Object.entries(changes)) {
    Object.assign(state[slice as keyof RootState], fields);
  }
  const actions: any[] = [];
  const record: Middleware = () => (next) => (action) => {
    actions.push(action);
    return next(action);
  };
  const store = createStore(
    rootReducer as any,
    state as any,
    applyMiddleware(apiMiddleware, asyncActions, record),
  ) as unknown as { dispatch: AppDispatch; getState(): RootState };
  return { ...store, actions };
}
