import { setErrorSettings } from '@/core/alert';
import { HttpCode } from '@/core/codes';
import type { AppThunk } from '@/core/store';

import { ApiError } from './errors';
import type { ApiResponse, DownloadAction, RequestAction } from './types';

/** The service can refuse with status 200 too. Only an exact false counts: many answers have no such field. */
const isRefusal = (data: unknown): boolean => {
  const { Success, success } = (data ?? {}) as { Success?: unknown; success?: unknown };
  return Success === false || success === false;
};

/**
 * Whether the service said no to a request: whoever gives a reason has. What other failures mean is in `outcome.ts`.
 */
export const isRefused = (error: unknown): boolean => {
  const { status, answered = status ?? 0, data } = (error ?? {}) as ApiError;
  // The service has not waited for the rest of the request, or something on the way to it says so.
  const isNo = answered >= 400 && answered < 500 && answered !== HttpCode.requestTimeout;
  const hasReason = answered === HttpCode.internalError && Boolean(data?.message || data?.Message);
  return isNo || hasReason || isRefusal(data);
};

/** Fails the caller, after telling the person in the words of the answer, or in general ones. */
export const refuse =
  (data?: unknown, isSilent?: boolean): AppThunk<never> =>
  (dispatch) => {
    const alert = setErrorSettings({ data });
    if (!isSilent) {
      dispatch(alert);
    }
    const error = new ApiError(alert.text);
    error.data = data;
    throw error;
  };

/** Rejects an answer that refuses, and one that is no answer, such as the sign-in page of a hotel's network. */
export const expectSuccess =
  <T>({ data, isUnreadable }: ApiResponse<T>, isSilent?: boolean): AppThunk<T | null | undefined> =>
  (dispatch) =>
    isUnreadable || isRefusal(data) ? dispatch(refuse(data, isSilent)) : data;

/** As `expectSuccess`, for answers without which the caller can't go on. */
export const expectData =
  <T>(response: ApiResponse<T>, isSilent?: boolean): AppThunk<T> =>
  (dispatch) => {
    const data = dispatch(expectSuccess(response, isSilent));
    if (response.isAborted) {
      throw new ApiError();
    }
    return data ?? dispatch(refuse(data, isSilent));
  };

/** Sends a change. It is made when this resolves; otherwise it rejects, and the person has been told. */
export const send =
  <T>(request: RequestAction<T>): AppThunk<Promise<T | null | undefined>> =>
  async (dispatch) =>
    dispatch(expectSuccess(await dispatch(request), request.isSilent));

/** Asks for data. Rejects when none came, and the person has been told. */
export const load =
  <T>(request: RequestAction<T>): AppThunk<Promise<T>> =>
  async (dispatch) =>
    dispatch(expectData(await dispatch(request), request.isSilent));

/** As `load`, for records of which every field may be missing: one that the service leaves out is empty. */
export const loadRecord =
  <T extends object>(request: RequestAction<T>): AppThunk<Promise<Partial<T>>> =>
  async (dispatch) => {
    const response = await dispatch(request);
    const isLeftOut = response.data === null && !response.isUnreadable;
    return isLeftOut ? {} : dispatch(expectData(response, request.isSilent));
  };

/** As `load`, for lists: one that the service leaves out is empty, and anything else in its place is a failure. */
export const loadList =
  <T>(request: RequestAction<T[]>): AppThunk<Promise<T[]>> =>
  async (dispatch) => {
    const response = await dispatch(request);
    const data = dispatch(expectSuccess(response, request.isSilent)) ?? [];
    if (response.isAborted) {
      throw new ApiError();
    }
    return Array.isArray(data) ? data : dispatch(refuse(data, request.isSilent));
  };

/** Downloads a file and gives its path. Rejects when it can't be had, also without access to the phone's storage. */
export const loadFile =
  (request: DownloadAction): AppThunk<Promise<string>> =>
  async (dispatch) => {
    const path = (await dispatch(request))?.data;
    if (!path) {
      throw new ApiError();
    }
    return path;
  };

/** A list within an answer: the service leaves an empty one out at times, or sends null. */
export const asList = <T>(list: readonly T[] | null | undefined): T[] => (Array.isArray(list) ? list : []);
