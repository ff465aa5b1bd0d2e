import type { ListState } from '@/components/ListPage';
import { isMissing } from '@/core/attendance/shifts';
import type { AttendanceDepartment, AttendanceShift, AttendanceState } from '@/core/state/attendance';

import { TABS } from './tabs';

const nobody: never[] = [];

export const getShownDepartments = ({
  attendanceList,
  chosenDay,
  activeScreen,
}: AttendanceState): AttendanceDepartment[] => attendanceList[chosenDay]?.[activeScreen] ?? nobody;

/** How many are missing on the chosen day, by department. */
export const getMissing = ({ attendanceList, chosenDay }: AttendanceState): ReadonlyMap<string, number> =>
  new Map(
    (attendanceList[chosenDay]?.[TABS.NO_START] ?? nobody).map(({ DepartmentGuidKey, EmployeeCount }) => [
      DepartmentGuidKey,
      EmployeeCount,
    ]),
  );

/** Undefined until the shifts of the open department were asked for. */
export const getOpenShifts = ({
  departments,
  departmentKey,
}: AttendanceState): AttendanceShift[] | undefined =>
  departmentKey ? departments[departmentKey] : undefined;

/** Who is missing comes first; otherwise the order of the service stays. */
export const missingFirst = (shifts: AttendanceShift[]): AttendanceShift[] => [
  ...shifts.filter(isMissing),
  ...shifts.filter((shift) => !isMissing(shift)),
];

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
