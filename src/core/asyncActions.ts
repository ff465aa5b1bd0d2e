import type { Middleware } from 'redux';

import { ApiError } from '@/core/api/errors';
import { Server } from '@/core/codes';
import { asLate } from '@/core/reducer';
import type { RootState } from '@/core/state';

/** One run of an asynchronous action. */
interface Run {
  /** The session of the company that it works in; null for what began before any company was entered. */
  company: string | null;
  /** The run that started this one. */
  parent?: Run;
}

/**
 * Runs asynchronous actions, each within the company that it was started in. Once the person has left that
 * company, what it still dispatches reaches none of the next company's data, and it sends nothing to the next
 * company's service. An action that changes the company itself goes along, with those that wait for it.
 */
export const asyncActions: Middleware = (store) => {
  const currentCompany = (): string | null =>
    (store.getState() as RootState).userReducer.sessionToken || null;

  const run = (action: (...args: any[]) => unknown, parent?: Run): unknown => {
    const own: Run = { company: parent?.company ?? currentCompany(), parent };
    return action((inner: any) => dispatchFrom(own, inner), store.getState);
  };

  const dispatchFrom = (from: Run, action: any): unknown => {
    if (typeof action === 'function') {
      return run(action, from);
    }
    const company = currentCompany();
    const isLate = from.company !== null && from.company !== company;
    if (isLate && action.server === Server.kw) {
      return Promise.reject(new ApiError());
    }
    const result = store.dispatch(isLate ? asLate(action) : action);
    const entered = currentCompany();
    for (let mover: Run | undefined = from; mover && entered !== company; mover = mover.parent) {
      mover.company &&= entered;
    }
    return result;
  };

  return (next) => (action) =>
    typeof action === 'function' ? run(action as (...args: any[]) => unknown) : next(action);
};
