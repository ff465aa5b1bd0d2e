import { AttendanceResponseStatus } from '@/core/codes';
import { now, parse } from '@/core/dates';
import type { RootState } from '@/core/state';
import type { AttendanceShift } from '@/core/state/attendance';

const { unknown, waitingForStart, noStart, manuallyAdded } = AttendanceResponseStatus;
const replaceable: readonly number[] = [unknown, waitingForStart, noStart, manuallyAdded];

/** Whether the manager may offer the shift to others: it is planned, nobody works it, and it isn't over. */
export const isShiftReplaceable = (
  { userReducer, accessLevelPermissionsReducer }: RootState,
  { RosterItemGuidKey, Status, DTREnd }: AttendanceShift,
): boolean =>
  userReducer.attendanceShiftOffersSupported &&
  accessLevelPermissionsReducer.canSendOffer &&
  Boolean(RosterItemGuidKey) &&
  replaceable.includes(Status) &&
  parse(DTREnd).isAfter(now());
