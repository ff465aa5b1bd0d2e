import { memo, useEffect, useRef, useState } from 'react';

import { MssPageEnum } from '@/core/codes';
import { useAppDispatch, useVisit } from '@/core/hooks';
import { useParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';

import { resetSearchEmployees, setFilterByEmployee, setFilteredEmployeePopFlag } from '../featureActions';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { SearchInput } from './SearchInput';

const checkEvery = 500;
const shortestSearch = 3;

const testIds = {
  [MssPageEnum.attendance]: ['attendance-employee-search-field', 'attendance-clear-button'],
  [MssPageEnum.timesheetAuth]: ['timesheet-auth-employee-search-field', 'timesheet-auth-clear-button'],
  [MssPageEnum.approvals]: ['approvals-employee-search-field', 'approvals-clear-button'],
  other: ['employee-search-field', 'employee-search-clear-button'],
};

interface EmployeeSearchFieldProps {
  pageEnumeration: MssPageEnum | null;
  placeholder: string;
  /** What the field starts with. */
  inputText: string;
  /** The page with the employees found shows; else the field lies over the manager's own list. */
  isOnResults: boolean;
  autoFocus: boolean;
}

const openResults =
  (inputText: string, pageEnumeration: MssPageEnum | null): AppThunk =>
  (_dispatch, getState) => {
    navigator.push({
      ..._navPages.FilteredEmployeesPage,
      index: getState().routerReducer.route?.index ?? _navPages.FilteredEmployeesPage.index,
      tabBarLockMode: true,
      inputText,
      needInitialFetch: true,
      pageEnumeration,
    });
  };

const endFilter =
  (pageEnumeration: MssPageEnum | null): AppThunk =>
  (dispatch, getState) => {
    dispatch(setFilterByEmployee(pageEnumeration, getState().userReducer.guidKey, false));
  };

/**
 * Finds an employee for one of the manager's lists. It stays the same field, with its text and focus, when
 * the page with the results opens under it.
 */
export const EmployeeSearchField = memo(function EmployeeSearchField({
  pageEnumeration,
  placeholder,
  inputText,
  isOnResults,
  autoFocus,
}: EmployeeSearchFieldProps) {
  const dispatch = useAppDispatch();
  const { searchEmpoyees } = useParts();
  const [text, setText] = useState(inputText);
  const [hasFocus, setFocus] = useState(false);

  const show = (wanted: string) => {
    if (!isOnResults) {
      dispatch(openResults(wanted, pageEnumeration));
    } else if (searchEmpoyees) {
      dispatch(searchEmpoyees(wanted, pageEnumeration));
    }
  };

  const previous = useRef(text);
  const check = useRef(() => {});
  check.current = () => {
    const wanted = text.trim();
    if (wanted.length >= shortestSearch && (!isOnResults || wanted !== previous.current.trim())) {
      show(wanted);
    }
    previous.current = text;
  };
  useEffect(() => {
    if (!hasFocus) {
      return undefined;
    }
    const timer = setInterval(() => check.current(), checkEvery);
    return () => clearInterval(timer);
  }, [hasFocus]);

  // Only what the field starts with opens the page by itself.
  useVisit(() => {
    // On the results page the field is drawn anew after the lock screen: the page is open already.
    if (inputText && !isOnResults) {
      dispatch(openResults(inputText, pageEnumeration));
    }
  });

  const leaveResults = () => {
    dispatch(setFilteredEmployeePopFlag(true));
    navigator.pop();
  };
  const change = (next: string) => {
    setText(next);
    if (!next && isOnResults) {
      dispatch(endFilter(pageEnumeration));
      leaveResults();
    }
  };
  const clear = () => {
    setText('');
    dispatch(endFilter(pageEnumeration));
    if (isOnResults) {
      dispatch(resetSearchEmployees(pageEnumeration));
      leaveResults();
    }
  };

  const [testID, clearTestID] = testIds[pageEnumeration as keyof typeof testIds] ?? testIds.other;
  return (
    <SearchInput
      testID={testID}
      clearTestID={clearTestID}
      placeholder={placeholder}
      autoFocus={autoFocus}
      value={text}
      onChangeText={change}
      onFocus={() => {
        previous.current = text;
        setFocus(true);
      }}
      onBlur={() => setFocus(false)}
      onSubmitEditing={() => {
        if (text.trim()) {
          show(text);
        }
      }}
      onClear={clear}
    />
  );
});
