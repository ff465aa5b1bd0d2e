import type { FilterEmployee } from './records';

export interface EmployeeSearchState {
  searchEmployeesLoaded: boolean;
  searchEmployeesLoading: boolean;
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
