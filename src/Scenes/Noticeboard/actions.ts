import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { timezoneOffset } from '@/core/dates';
import { viewFile } from '@/core/files';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { FileExt } from '@/core/helpers/FileExt';
import { createLatest } from '@/core/helpers/latest';
import type { Notice, NoticeAttachment } from '@/core/state/noticeboard';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { FETCH, FETCH_ATTACHMENT, CACHE_ATTACHMENT } = actionTypes.NOTICEBOARD;

const latest = createLatest();

/** Old notices can lack what newer ones always have. */
const complete = (notice: Notice): Notice => ({
  ...notice,
  Content: notice.Content ?? '',
  NoticeBoardAttachments: notice.NoticeBoardAttachments ?? [],
});

/** Loads all notices of a tab; `type` is one of `TABS`. */
export const fetchNoticeboards =
  (type: number): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isLatest = latest.ask();
    const query = { type, timezoneOffset: timezoneOffset(), take: 9999, skip: 0 };
    try {
      const notices = await dispatch(loadList(requests.fetchNoticeboards(query)));
      if (isLatest()) dispatch({ type: FETCH.SUCCESS, payload: notices.map(complete) });
    } catch (error) {
      if (isLatest()) dispatch({ type: FETCH.FAILURE });
      ErrorExt.log(error);
    }
  };

const cacheAttachment = (guidKey: string, file?: string) => ({
  type: CACHE_ATTACHMENT,
  payload: { guidKey, file },
});

/** Gives the path of the file, or nothing when it could not be fetched. */
const download =
  ({ GuidKey, FileName, FileExtension }: NoticeAttachment): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    const request = requests.fetchNoticeAttachment({ guidKey: GuidKey, fileName: FileName + FileExtension });
    try {
      const path = (await dispatch(request))?.data;
      if (!path) throw new Error('The phone gave no access to its storage.');
      dispatch({ type: FETCH_ATTACHMENT.SUCCESS });
      dispatch(cacheAttachment(GuidKey, path));
      return path;
    } catch (error) {
      dispatch({ type: FETCH_ATTACHMENT.FAILURE, error });
      ErrorExt.log(error);
      return undefined;
    }
  };

/** Opens the file, which is fetched once as long as the person stays with the company. */
export const fetchNoticeAttachment =
  (attachment: NoticeAttachment): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { GuidKey, FileExtension } = attachment;
    const pathToFile =
      getState().noticeboardReducer.cachedAttachments[GuidKey] ?? (await dispatch(download(attachment)));
    const mime = FileExt.getMimeType(FileExtension);
    if (pathToFile && !(await dispatch(viewFile({ pathToFile, mime })))) {
      // The person may have removed the file: the next tap fetches it again.
      dispatch(cacheAttachment(GuidKey));
    }
  };
