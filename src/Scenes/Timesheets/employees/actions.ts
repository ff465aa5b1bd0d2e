import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { MssPageEnum } from '@/core/codes';
import { createLatest } from '@/core/helpers/latest';

import { searchEmployees, type EmployeeQuery } from './requests';

const { GET_EMPLOYEES } = actionTypes.MSS_FILTER;

const latestSearch = createLatest();

/** Lists the employees whose name or code contains `searchKey`; after a failure the last list stays. */
export const getEmployees = ({
  searchKey = '',
  pageType = MssPageEnum.attendance,
  take = 9999,
  skip = 0,
}: Partial<EmployeeQuery> = {}) =>
  perform(
    GET_EMPLOYEES,
    loadList(searchEmployees({ pageType, take, skip, searchKey })),
    (payload) => ({ payload }),
    latestSearch.ask(),
  );
