import type { ListState } from '@/components/ListPage';
import { LeaveApprovalsStatusTab } from '@/core/codes';
import { now, parse } from '@/core/dates';
import type { RootState } from '@/core/state';
import type { ApprovalsState, LeaveDetailsRecord, LeaveRequestsQuery } from '@/core/state/approvals';

type State = ApprovalsState;

export const showByMonth = 0;
export const showAll = 1;

/** What the page is to show, as it stands now. */
export const buildLeaveRequestsQuery = ({
  statusTab,
  showTab,
  selectedDate: { month, year },
  isUsingDashboardFilters,
}: State): LeaveRequestsQuery => ({
  isProcessed: statusTab !== LeaveApprovalsStatusTab.unprocessed,
  ...(showTab === showByMonth && { month: month + 1, year }),
  isFromDashboard: isUsingDashboardFilters,
});

export const isSameQuery = (a: LeaveRequestsQuery | null, b: LeaveRequestsQuery | null): boolean =>
  a?.isProcessed === b?.isProcessed &&
  a?.month === b?.month &&
  a?.year === b?.year &&
  a?.isFromDashboard === b?.isFromDashboard;

/** What the list shows, without the request that is open above it. */
export const getList = ({ approvalsReducer: approvals }: RootState) => ({
  leaveRequests: approvals.leaveRequests,
  statusTab: approvals.statusTab,
  isRefreshing: approvals.isRefreshingLeaveRequests,
  isLoadingNextPage: approvals.isFetchingMoreLeaveRequests,
  isAllLoaded: approvals.isAllLeaveRequestsLoaded,
  hasFailed: approvals.hasLeaveRequestsError,
});

/** Of the list, of which so many rows show; `isSearching` while more are loaded because none fits. */
export function getListState(
  { isRefreshing, hasFailed }: Pick<ReturnType<typeof getList>, 'isRefreshing' | 'hasFailed'>,
  rows: number,
  isSearching: boolean,
): ListState {
  if (rows > 0) {
    return 'ready';
  }
  if (isRefreshing || isSearching) {
    return 'loading';
  }
  return hasFailed ? 'error' : 'empty';
}

type Details = Partial<LeaveDetailsRecord>;

/** Older services have one comment, which employee and manager share. */
export const isManagerCommentsSupported = (details: Details): boolean =>
  details.ManagerComments !== undefined;

/** What the manager says with a decision. */
export const getDecisionComment = (details: Details): string | null =>
  (isManagerCommentsSupported(details) ? details.ManagerComments : details.Comments) ?? null;

/** Leave that is over can be taken back only by those who have the right to. */
export const verifyProcessedButtonPermissions = (
  { accessLevelPermissionsReducer: can }: Pick<RootState, 'accessLevelPermissionsReducer'>,
  { DateTimeEnd }: Details,
): boolean => can.canUnauthoriseOrDeleteLeaveInThePast || parse(DateTimeEnd).isAfter(now());
