import { actionTypes } from '@/core/actionTypes';
import { asList, loadFile, loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { timezoneOffset } from '@/core/dates';
import { viewFile } from '@/core/files';
import { FileExt } from '@/core/helpers/FileExt';
import { createLatest } from '@/core/helpers/latest';
import type { Notice, NoticeAttachment } from '@/core/state/noticeboard';
import type { AppThunk } from '@/core/store';
import { screenText } from '@/core/texts';

import * as requests from './requests';

const { FETCH, FETCH_ATTACHMENT, CACHE_ATTACHMENT } = actionTypes.NOTICEBOARD;

const latest = createLatest();

/** Old notices can lack what newer ones always have. */
const complete = (notice: Notice): Notice => ({
  ...notice,
  Content: notice.Content ?? '',
  NoticeBoardAttachments: asList(notice.NoticeBoardAttachments).map((file) => ({
    ...file,
    FileName: file.FileName || screenText('Noticeboard', 'ttl_Notice'),
    FileExtension: file.FileExtension ?? '',
  })),
});

/** Loads all notices of a tab; `type` is one of `TABS`. */
export const fetchNoticeboards = (type: number) =>
  perform(
    FETCH,
    loadList(requests.fetchNoticeboards({ type, timezoneOffset: timezoneOffset(), take: 9999, skip: 0 })),
    (notices: Notice[]) => ({ payload: notices.map(complete) }),
    latest.ask(),
  );

const cacheAttachment = (guidKey: string, file?: string) => ({
  type: CACHE_ATTACHMENT,
  payload: { guidKey, file },
});

/** Opens the file, which is fetched once as long as the person stays with the company. Never rejects. */
export const fetchNoticeAttachment =
  ({ GuidKey, FileName, FileExtension }: NoticeAttachment): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const getPath = () => getState().noticeboardReducer.cachedAttachments[GuidKey];
    if (!getPath()) {
      const request = requests.fetchNoticeAttachment({
        guidKey: GuidKey,
        fileName: FileName + FileExtension,
      });
      await dispatch(
        perform(FETCH_ATTACHMENT, async () => {
          dispatch(cacheAttachment(GuidKey, await dispatch(loadFile(request))));
        }),
      );
    }
    const pathToFile = getPath();
    const mime = FileExt.getMimeType(FileExtension);
    if (pathToFile && !(await dispatch(viewFile({ pathToFile, mime })))) {
      // The person may have removed the file: the next tap fetches it again.
      dispatch(cacheAttachment(GuidKey));
    }
  };
