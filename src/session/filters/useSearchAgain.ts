import { useEffect } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setRoute } from '@/navigation/actions';
import { setFilteredEmployeePopFlag } from '@/navigation/featureActions';
import { _navPages } from '@/navigation/pages';

import { searchedPages, type SearchedPage } from './employeeSearch';

/**
 * For the page under the search: when the results close because the field was emptied, the field shows again in
 * the bar and has the focus.
 */
export function useSearchAgain(page: SearchedPage): void {
  const dispatch = useAppDispatch();
  const wasPop = useAppSelector((state) => state.employeeSearchReducer.wasPopFromFilteredEmployee);
  useEffect(() => {
    if (wasPop) {
      const { index } = searchedPages[page];
      dispatch(setRoute({ ..._navPages.EmployeeSearchPage, index, autoFocus: true }));
      dispatch(setFilteredEmployeePopFlag(false));
    }
  }, [dispatch, wasPop, page]);
}
