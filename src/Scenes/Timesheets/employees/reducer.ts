import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { FilterEmployee } from '@/core/state/records';

const { GET_EMPLOYEES } = actionTypes.MSS_FILTER;

/** By the first letter of the name. A record lists keys that are digits first, in rising order, as wanted here. */
function groupByLetter(employees: FilterEmployee[]): Record<string, FilterEmployee[]> {
  const groups: Record<string, FilterEmployee[]> = {};
  for (const employee of employees) {
    const [letter = ''] = employee.EmployeeName ?? '';
    (groups[letter.toUpperCase()] ??= []).push(employee);
  }
  return groups;
}

/** The employees that a manager can choose from. */
export const employeesReducer = injectReducer(initialState.employeesReducer, {
  [GET_EMPLOYEES.REQUEST]: {
    isEmployeesDataLoading: true,
    isEmployeesDataLoaded: false,
  },
  [GET_EMPLOYEES.SUCCESS]: (_state, { payload }: { payload: FilterEmployee[] }) => ({
    isEmployeesDataLoading: false,
    isEmployeesDataLoaded: true,
    employeesData: groupByLetter(payload),
  }),
  [GET_EMPLOYEES.FAILURE]: {
    isEmployeesDataLoading: false,
    isEmployeesDataLoaded: false,
  },
});
