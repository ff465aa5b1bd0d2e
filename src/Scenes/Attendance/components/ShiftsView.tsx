/*
 * Draws the shifts of the open department from the store, narrowed to one employee if the search
 * holds one. Rows, keys, header count and list state all derive from the narrowed list, so they
 * agree with each other.
 */
import { useMemo } from 'react';

import { AttendanceShiftItem } from '@/components/AttendanceShiftItem';
import { ListPage } from '@/components/ListPage';
import { getRowKeys } from '@/core/attendance/shifts';
import { MssPageEnum } from '@/core/codes';
import { useAppSelector } from '@/core/hooks';
import type { AttendanceShift } from '@/core/state/attendance';
import { getEmployeeSearch, narrowToEmployee } from '@/session/filters/employeeSearch';

import { getListState, getOpenShifts } from '../selectors';
import { AttendanceEmptyState } from './AttendanceEmptyState';
import { DepartmentHeader } from './departments';

interface ShiftsViewProps {
  onRefresh: () => void;
  onOpen: (shift: AttendanceShift, isLate: boolean) => void;
}

/** The shifts of the open department, of one employee when one was searched for. */
export function ShiftsView({ onRefresh, onOpen }: ShiftsViewProps) {
  const attendance = useAppSelector(({ attendanceReducer }) => attendanceReducer);
  const timeFormat = useAppSelector(({ appSettingsReducer }) => appSettingsReducer.momentTimeFormat);
  const search = useAppSelector((state) => state.employeeSearchReducer);
  // May be undefined, in which case the header is left out and the list is treated as empty.
  const loaded = getOpenShifts(attendance);

  const shifts = useMemo(() => {
    // Wraps the one slice that is needed, so the memo depends on `search` and not on the whole
    // state.
    const employee = getEmployeeSearch({ employeeSearchReducer: search }, MssPageEnum.attendance);
    return narrowToEmployee(employee, loaded ?? []);
  }, [loaded, search]);
  // Keys are looked up by position, so they must come from this very array, in its order; the `!`
  // below relies on that.
  const keys = useMemo(() => getRowKeys(shifts), [shifts]);

  const state = getListState(attendance, shifts.length);
  return (
    <ListPage
      testID="list"
      state={state}
      items={shifts}
      keyExtractor={(_, position) => keys[position]!}
      renderRow={(shift) => <AttendanceShiftItem shift={shift} timeFormat={timeFormat} onPress={onOpen} />}
      header={loaded && <DepartmentHeader name={attendance.departmentName} count={shifts.length} />}
      empty={<AttendanceEmptyState tab={attendance.activeScreen} />}
      onRefresh={onRefresh}
      isRefreshing={state === 'ready' && attendance.gettingAttendanceByDepartment}
      skeletonRowHeight={134}
    />
  );
}
