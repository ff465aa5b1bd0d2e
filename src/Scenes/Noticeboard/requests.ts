/*
 * Describes the calls for a list of notices and for one attachment as plain action objects;
 * nothing is sent here, so both functions are free of side effects.
 */
import { actionTypes } from '@/core/actionTypes';
import type { DownloadAction, RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import type { Notice } from '@/core/state/noticeboard';

const { FETCH, FETCH_ATTACHMENT } = actionTypes.NOTICEBOARD;

interface NoticesQuery {
  /** One of `TABS`. */
  type: number;
  timezoneOffset: number;
  take: number;
  skip: number;
}

/**
 * `type` goes out twice: in the query for the service, and in `reducerData` beside the answer.
 */
export const fetchNoticeboards = ({
  type,
  timezoneOffset,
  take,
  skip,
}: NoticesQuery): RequestAction<Notice[]> => ({
  type: FETCH.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/NoticeBoard?noticeBoardType=${type}&timezoneOffset=${timezoneOffset}&take=${take}&skip=${skip}`,
  reducerData: { payload: type },
});

export const fetchNoticeAttachment = ({
  guidKey,
  fileName,
}: {
  /**
   * Encoded for the path, so a key like `a/b` becomes `a%2Fb` and stays one segment.
   */
  guidKey: string;
  fileName: string;
}): DownloadAction => ({
  type: FETCH_ATTACHMENT.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/NoticeBoard/GetAttachment/${encodeURIComponent(guidKey)}`,
  isMultipart: true,
  isBLOB: true,
  fileName,
});
