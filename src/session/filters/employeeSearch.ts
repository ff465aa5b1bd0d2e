import { MssPageEnum } from '@/core/codes';
import type { RootState } from '@/core/state';
import type { EmployeeSearchState } from '@/core/state/employeeSearch';
import type { FilterEmployee } from '@/core/state/records';

/** The manager's lists that can be narrowed to one employee, with the `index` of their routes. */
export const searchedPages = {
  [MssPageEnum.attendance]: { suffix: 'Attendance', index: 1 },
  [MssPageEnum.timesheetAuth]: { suffix: 'TimesheetAuth', index: 2 },
  [MssPageEnum.approvals]: { suffix: 'Approvals', index: 3 },
} as const;

export type SearchedPage = keyof typeof searchedPages;

export const allSearchedPages = Object.keys(searchedPages) as SearchedPage[];

export const isSearchedPage = (page: unknown): page is SearchedPage =>
  allSearchedPages.includes(page as SearchedPage);

export interface EmployeeSearch {
  /** The list is narrowed to `employee`. */
  isActive: boolean;
  employee: string;
  text: string;
  found: FilterEmployee[];
}

export const getEmployeeSearch = (
  { employeeSearchReducer: search }: Pick<RootState, 'employeeSearchReducer'>,
  page: SearchedPage,
): EmployeeSearch => {
  const { suffix } = searchedPages[page];
  return {
    isActive: search[`isActive${suffix}Filter`],
    employee: search[`filteredEmployee${suffix}`],
    text: search[`filteredText${suffix}`],
    found: search[`filtedDataIn${suffix}`],
  };
};

/** The slice with changes of one page's search. */
export const changeEmployeeSearch = (
  search: EmployeeSearchState,
  page: SearchedPage,
  changes: Partial<EmployeeSearch>,
): EmployeeSearchState => {
  const { suffix } = searchedPages[page];
  const { isActive, employee, text, found } = {
    ...getEmployeeSearch({ employeeSearchReducer: search }, page),
    ...changes,
  };
  return {
    ...search,
    [`isActive${suffix}Filter`]: isActive,
    [`filteredEmployee${suffix}`]: employee,
    [`filteredText${suffix}`]: text,
    [`filtedDataIn${suffix}`]: found,
  };
};

/** The rows of the employee to whom the page is narrowed, or all. The service knows nothing of it. */
export const narrowToEmployee = <T extends { EmployeeName: string }>(
  { isActive, employee }: Pick<EmployeeSearch, 'isActive' | 'employee'>,
  rows: T[],
): T[] => (isActive ? rows.filter(({ EmployeeName }) => EmployeeName === employee) : rows);
