import { NoticeBoardPeriod } from '@/core/codes';

/** Also what the service takes as the type of notices. */
export const TABS = { ACTIVE: 0, PAST: 1 };

/** For analytics. */
export const getNoticeboardPeriod = (tab: number): NoticeBoardPeriod =>
  tab === TABS.ACTIVE ? NoticeBoardPeriod.active : NoticeBoardPeriod.past;
