import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { MssPageEnum } from '@/core/codes';
import { createLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';

import { searchEmployees, type EmployeeQuery } from './requests';

const { GET_EMPLOYEES } = actionTypes.MSS_FILTER;

const latestSearch = createLatest();

/** Lists the employees whose name or code contains `searchKey`. Never rejects: after a failure the last list stays. */
export const getEmployees =
  ({
    searchKey = '',
    pageType = MssPageEnum.attendance,
    take = 9999,
    skip = 0,
  }: Partial<EmployeeQuery> = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isLatest = latestSearch.ask();
    try {
      const payload = await dispatch(loadList(searchEmployees({ pageType, take, skip, searchKey })));
      if (isLatest()) {
        dispatch({ type: GET_EMPLOYEES.SUCCESS, payload });
      }
    } catch (error) {
      if (isLatest()) {
        dispatch({ type: GET_EMPLOYEES.FAILURE, error });
      }
    }
  };
