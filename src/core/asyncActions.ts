import type { Middleware } from 'redux';

import { actionTypes } from '@/core/actionTypes';
import { ApiError } from '@/core/api/errors';
import type { RequestTerms } from '@/core/api/types';
import { quietTerms } from '@/core/quietly';
import { asLate } from '@/core/reducer';
import type { RootState } from '@/core/state';
import { currentStay, follow, hasLeft, type Stay } from '@/core/stay';

/** One run of an asynchronous action. */
interface Run {
  stay: Stay;
  /** The run that started this one. */
  parent?: Run;
  /** Those of `quietly`. */
  terms?: RequestTerms;
}

/**
 * Runs asynchronous actions, each for the stay that it was started in. Once the person has left, what it still
 * dispatches reaches none of the next company's data, and it sends nothing. An action that takes the person
 * elsewhere itself goes along, with those that wait for it.
 */
export const asyncActions: Middleware = (store) => (next) => {
  const getState = store.getState as () => RootState;

  const run = (action: (...args: any[]) => unknown, parent?: Run): unknown => {
    const stay = currentStay(getState(), parent?.stay);
    const own: Run = { stay, parent, terms: quietTerms() ?? parent?.terms };
    return action((inner: any) => dispatchFrom(own, inner), getState);
  };

  const dispatchFrom = (from: Run, action: any): unknown => {
    if (typeof action === 'function') {
      return run(action, from);
    }
    if (hasLeft(from.stay, getState())) {
      // Past the request pipeline, which would lose the mark and ask the next company's service.
      return action.path ? Promise.reject(new ApiError()) : next(asLate(action));
    }
    if (from.terms && action.type === actionTypes.SET_ERROR_SETTINGS) {
      return action;
    }
    const result = store.dispatch(action.path ? { ...action, ...from.terms } : action);
    if (hasLeft(from.stay, getState())) {
      for (let mover: Run | undefined = from; mover; mover = mover.parent) {
        mover.stay = follow(mover.stay, getState());
      }
    }
    return result;
  };

  return (action) =>
    typeof action === 'function' ? run(action as (...args: any[]) => unknown) : next(action);
};
