/*
 * Employees grouped for an alphabetical list; before a load the record is empty, so any letter
 * reads undefined.
 */
import type { FilterEmployee } from './records';

export interface EmployeesState {
  isEmployeesDataLoading: boolean;
  isEmployeesDataLoaded: boolean;
  /** By the first letter of the name. */
  employeesData: Record<string, FilterEmployee[]>;
}

export const initialEmployees = (): EmployeesState => ({
  isEmployeesDataLoading: false,
  isEmployeesDataLoaded: false,
  employeesData: {},
});
