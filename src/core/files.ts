import { setErrorSettings } from '@/core/alert';
import { ApiError } from '@/core/api/errors';
import { c } from '@/core/constants';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { requestStorage } from '@/core/permissions';
import type { AppThunk } from '@/core/store';
import { files } from '@/platform/files';
import type { LocalFile } from '@/platform/files.types';

export interface StoredFile {
  pathToFile: string;
  mime: string;
}

/**
 * Opens a stored file in the system's viewer; does nothing when storage access is refused. Answers false when the
 * viewer fails, and the person has been told.
 */
export const viewFile =
  ({ pathToFile, mime }: StoredFile): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    try {
      if (await dispatch(requestStorage())) {
        await files.open(pathToFile, mime);
      }
      return true;
    } catch (error) {
      ErrorExt.log(error);
      dispatch(setErrorSettings());
      return false;
    }
  };

/**
 * The body of an upload: the file is read as the request goes out. Without `data` it holds the file alone.
 */
export const toUploadForm =
  ({ uri, type, name }: LocalFile, data: string | null = '') =>
  async (): Promise<FormData> => {
    const form = new FormData();
    await files.appendToForm(form, 'fileupload', { uri, type, name });
    if (data !== null) {
      form.append('data', data);
    }
    return form;
  };

export interface Download {
  method: string;
  url: string;
  headers: Record<string, string>;
  /** As the service gave it, and often as another person typed it. */
  name: string;
  body?: string | FormData;
  timeoutMs?: number;
  isTemporary?: boolean;
}

export interface DownloadResponse {
  status: number;
  /** Where the file is. */
  data: string;
}

/** Resolves with nothing when storage access is refused; an answer outside 200 to 299 is an `ApiError`. */
export const downloadFile =
  ({
    method,
    url,
    headers,
    name,
    body,
    timeoutMs = c.TIMEOUT,
    isTemporary,
  }: Download): AppThunk<Promise<DownloadResponse | undefined>> =>
  async (dispatch) => {
    if (!(await dispatch(requestStorage()))) {
      return undefined;
    }
    const { status, path, errorBody } = await files.download(url, {
      method,
      headers,
      ...(typeof body === 'string' && { body }),
      timeoutMs,
      name: toFileName(name),
      ...(isTemporary && { isTemporary }),
    });
    if (path === undefined) {
      const data = ObjectExt.parse(errorBody);
      throw ApiError.from({ status, data, json: async () => data });
    }
    return { status, data: path };
  };

const FALLBACK_NAME = 'file';
const MAX_LENGTH = 120;
/** Control characters, and those that turn the direction of reading and so hide an ending. */
const INVISIBLE = /[\u0000-\u001f\u007f-\u009f\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** The last piece of `name`, so that it can't lead out of the folder that it is stored in. */
export function toFileName(name: string | null | undefined): string {
  const piece = (name ?? '').replace(INVISIBLE, '').split(/[/\\]/).pop()!.trim();
  if (/^\.*$/.test(piece)) {
    return FALLBACK_NAME;
  }
  if (piece.length <= MAX_LENGTH) {
    return piece;
  }
  const ending = /\.\w{1,10}$/.exec(piece)?.[0] ?? '';
  return piece.slice(0, MAX_LENGTH - ending.length) + ending;
}
