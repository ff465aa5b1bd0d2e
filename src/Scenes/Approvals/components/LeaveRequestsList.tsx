import { useEffect, useMemo, useRef } from 'react';
import { shallowEqual } from 'react-redux';

import { ListPage } from '@/components/ListPage';
import { MssPageEnum } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { LeaveApprovalEntry } from '@/core/state/approvals';
import { getEmployeeSearch, narrowToEmployee } from '@/session/filters/employeeSearch';

import { fetchMoreLeaveRequests, refreshLeaveRequests } from '../actions';
import { getList, getListState } from '../selectors';
import { ApprovalsEmptyState } from './ApprovalsEmptyState';
import { LeaveRequestItem, ROW_HEIGHT } from './LeaveRequestItem';

/** The requests that were loaded, of one employee when one was searched for. */
export function LeaveRequestsList({ onOpen }: { onOpen: (request: LeaveApprovalEntry) => void }) {
  const dispatch = useAppDispatch();
  const list = useAppSelector(getList, shallowEqual);
  const { leaveRequests, statusTab, isRefreshing, isLoadingNextPage, isAllLoaded, hasFailed } = list;
  const search = useAppSelector(({ employeeSearchReducer }) => employeeSearchReducer);
  const { isActive, employee } = getEmployeeSearch({ employeeSearchReducer: search }, MssPageEnum.approvals);
  const rows = useMemo(
    () => narrowToEmployee({ isActive, employee }, leaveRequests),
    [isActive, employee, leaveRequests],
  );

  const loadNextPage = () => dispatch(fetchMoreLeaveRequests(leaveRequests.length));

  // Pages come from the service with everybody in them: it takes as many as it needs until more of the employee show.
  const rowsBefore = useRef(0);
  const isSearching = isActive && !isAllLoaded && !hasFailed && rows.length <= rowsBefore.current;
  useEffect(() => {
    if (isRefreshing) {
      // The list begins anew.
      rowsBefore.current = 0;
    } else if (isSearching && !isLoadingNextPage && leaveRequests.length > 0) {
      void loadNextPage();
    }
  });

  const state = getListState(list, rows.length, isSearching);
  return (
    <ListPage
      testID="list"
      state={state}
      items={rows}
      keyExtractor={getKey}
      renderRow={renderRow}
      onRowPress={onOpen}
      empty={<ApprovalsEmptyState tab={statusTab} />}
      onRefresh={() => dispatch(refreshLeaveRequests())}
      onRetry={leaveRequests.length > 0 ? loadNextPage : undefined}
      isRefreshing={state === 'ready' && isRefreshing}
      onNextPage={
        isAllLoaded && !hasFailed
          ? undefined
          : () => {
              rowsBefore.current = rows.length;
              return loadNextPage();
            }
      }
      isLoadingNextPage={isLoadingNextPage || isSearching}
      hasNextPageFailed={hasFailed}
      skeletonRowHeight={ROW_HEIGHT}
    />
  );
}

/** Somebody may ask for the same leave twice, and a list that changed meanwhile can bring a request again. */
const getKey = (_: LeaveApprovalEntry, position: number) => String(position);

const renderRow = (item: LeaveApprovalEntry, onPress: (item: LeaveApprovalEntry) => void) => (
  <LeaveRequestItem item={item} onPress={onPress} />
);
