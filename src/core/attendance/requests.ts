import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import type { AttendanceShift, AttendanceShiftDetails } from '@/core/state/attendance';

/** The keys by which the service finds a shift; those that it lacks stay out. */
export type ShiftKeys = Pick<AttendanceShift, 'CheckInGuidKey' | 'RosterItemGuidKey' | 'TimesheetGuidKey'>;

export const getAttendanceDetails = ({
  CheckInGuidKey,
  RosterItemGuidKey,
  TimesheetGuidKey,
}: ShiftKeys): RequestAction<AttendanceShiftDetails> => ({
  type: actionTypes.GET_ATTENDANCE_DETAILS.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Attendance/Details',
  body: { TimesheetGuidKey, CheckInGuidKey, RosterItemGuidKey },
});
