/*
 * Reads the last segment of an action's type to decide its way: a REQUEST or an ABORT gets its
 * defaults filled in and goes to callApi, whose result the dispatcher receives. Functions, other
 * actions and values without a text type pass on unchanged to the next middleware.
 */
import type { Dispatch, Middleware, UnknownAction } from 'redux';

import { apiCallStates } from '@/core/actionTypes';
import type { RootState } from '@/core/state';

import { callApi } from './callApi';
import type { NormalisedRequest, RequestAction } from './types';

/** The pipeline's view of the store. */
export interface ApiStore {
  dispatch: Dispatch & ((action: any) => any);
  getState: () => RootState;
}

/** Sends request actions to the service and hands everything else on. The first middleware of the store. */
export const apiMiddleware: Middleware = (store) => (next) => (action) => {
  if (typeof action === 'function') {
    return next(action);
  }
  const type = (action as UnknownAction | undefined)?.type;
  // 'CLOCKING.GET_STATUS.REQUEST' gives 'REQUEST'. Without a dot, lastIndexOf gives -1, so the
  // slice starts at 0 and keeps the whole type.
  const state = typeof type === 'string' ? type.slice(type.lastIndexOf('.') + 1) : undefined;
  if (state === apiCallStates.REQUEST || state === apiCallStates.ABORT) {
    return callApi(store as ApiStore, next, normalise(action as RequestAction), state);
  }
  return next(action);
};

/**
 * Path, server and method get no default, because callApi treats a request that lacks one of them
 * as a plain action.
 */
function normalise(action: RequestAction): NormalisedRequest {
  return {
    type: action.type,
    method: action.method,
    server: action.server,
    path: action.path,
    body: action.body,
    fileName: action.fileName,
    reducerData: action.reducerData ?? {},
    isSilent: action.isSilent ?? false,
    isBLOB: action.isBLOB ?? false,
    isTemporary: action.isTemporary ?? false,
    isMultipart: action.isMultipart ?? false,
    timeoutMs: action.timeoutMs,
    keepsSession: action.keepsSession,
    credentials: action.credentials,
    shouldSkipTimezone: action.shouldSkipTimezone ?? false,
  };
}
