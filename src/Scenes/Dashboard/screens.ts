/*
 * Collects the dashboard's pages under their component names in one object.
 */
import { AttendanceSummaryPage } from './attendanceSummary/AttendanceSummaryPage';
import { MSSDashboardPage } from './MSSDashboardPage';

export const screens = { MSSDashboardPage, AttendanceSummaryPage };
