/*
 * State of the employee search and of the employee filters on three pages: attendance, timesheet
 * authorisation and approvals. The search flags and the searched text are shared, while each page
 * has its own active flag, result list and texts, so filtering one page leaves the others as they
 * are.
 */
import type { FilterEmployee } from './records';

export interface EmployeeSearchState {
  searchEmployeesLoaded: boolean;
  searchEmployeesLoading: boolean;
  /** What was searched for last, also when nothing could be had. */
  searchedText: string;
  /**
   * Kept apart from the list, because an empty list alone can't tell a filter without matches from
   * no filter.
   */
  isActiveAttendanceFilter: boolean;
  isActiveTimesheetAuthFilter: boolean;
  isActiveApprovalsFilter: boolean;
  wasPopFromFilteredEmployee: boolean;
  filtedDataInAttendance: FilterEmployee[];
  filtedDataInTimesheetAuth: FilterEmployee[];
  filtedDataInApprovals: FilterEmployee[];
  filteredTextAttendance: string;
  filteredTextTimesheetAuth: string;
  filteredTextApprovals: string;
  filteredEmployeeAttendance: string;
  filteredEmployeeTimesheetAuth: string;
  filteredEmployeeApprovals: string;
}

export const initialEmployeeSearch = (): EmployeeSearchState => ({
  searchEmployeesLoaded: false,
  searchEmployeesLoading: false,
  searchedText: '',
  isActiveAttendanceFilter: false,
  isActiveTimesheetAuthFilter: false,
  isActiveApprovalsFilter: false,
  wasPopFromFilteredEmployee: false,
  filtedDataInAttendance: [],
  filtedDataInTimesheetAuth: [],
  filtedDataInApprovals: [],
  filteredTextAttendance: '',
  filteredTextTimesheetAuth: '',
  filteredTextApprovals: '',
  filteredEmployeeAttendance: '',
  filteredEmployeeTimesheetAuth: '',
  filteredEmployeeApprovals: '',
});
