/*
 * Maps two screen names to the components that show them.
 */
import { AttendancePage } from './AttendancePage';
import { AttendanceDetailsPage } from './details/AttendanceDetailsPage';

export const screens = { Attendance: AttendancePage, AttendanceDetails: AttendanceDetailsPage };
