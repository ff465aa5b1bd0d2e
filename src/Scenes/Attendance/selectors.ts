import type { ListState } from '@/components/ListPage';
import type { AttendanceDepartment, AttendanceShift, AttendanceState } from '@/core/state/attendance';

const nobody: never[] = [];

export const getShownDepartments = ({
  attendanceList,
  chosenDay,
  activeScreen,
}: AttendanceState): AttendanceDepartment[] => attendanceList[chosenDay]?.[activeScreen] ?? nobody;

/** Undefined until the shifts of the open department were asked for. */
export const getOpenShifts = ({
  departments,
  departmentKey,
}: AttendanceState): AttendanceShift[] | undefined =>
  departmentKey ? departments[departmentKey] : undefined;

/** Of the list that shows, which has so many rows. */
export function getListState(attendance: AttendanceState, rows: number): ListState {
  if (rows > 0) {
    return 'ready';
  }
  if (attendance.hasAttendanceError) {
    return 'error';
  }
  const isLoading = attendance.departmentKey
    ? attendance.gettingAttendanceByDepartment || !attendance.gotAttendanceByDepartment
    : attendance.gettingAttendance;
  return isLoading ? 'loading' : 'empty';
}
