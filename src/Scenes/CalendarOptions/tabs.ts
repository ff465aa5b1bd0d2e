import { CalendarOptionsTab } from '@/core/codes';
import type { RootState } from '@/core/state';

type Tab = CalendarOptionsTab;

export const isTabAllowed = (
  { userReducer: user, accessLevelPermissionsReducer: can }: RootState,
  tab: Tab,
): boolean =>
  tab === CalendarOptionsTab.leave
    ? user.addEditLeaveRequestSupported && can.canMakeLeaveRequests
    : user.addEditAvailabilitySupported && can.canMakeAvailabilityChanges;

/** The tab that was asked for, or the first one that the person may use; null when there is none. */
export const resolveTab = (state: RootState, asked: Tab | null): Tab | null =>
  [asked, CalendarOptionsTab.leave, CalendarOptionsTab.availability].find(
    (tab) => tab !== null && isTabAllowed(state, tab),
  ) ?? null;
