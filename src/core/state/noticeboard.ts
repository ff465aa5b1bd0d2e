export interface NoticeAttachment {
  GuidKey: string;
  FileName: string;
  /** With its dot. */
  FileExtension: string;
}

export interface Notice {
  GuidKey: string;
  Title?: string | null;
  /** A whole HTML document. */
  Content: string;
  DateStart: string;
  DateEnd?: string | null;
  AllLocations: boolean;
  Locations?: string[] | null;
  AllDepartments: boolean;
  Departments?: string[] | null;
  NoticeBoardAttachments: NoticeAttachment[];
}

export interface NoticeboardState {
  isFetchingNoticeboards: boolean;
  hasNoticeboardsError: boolean;
  isFetchingNoticeAttachment: boolean;
  noticeboards: Notice[];
  /** The tab that they belong to. */
  tab: number | null;
  /** Local path of each file downloaded so far, by its key. */
  cachedAttachments: Record<string, string | undefined>;
}

export const initialNoticeboard = (): NoticeboardState => ({
  isFetchingNoticeboards: false,
  hasNoticeboardsError: false,
  isFetchingNoticeAttachment: false,
  noticeboards: [],
  tab: null,
  cachedAttachments: {},
});
