/*
 * Lists the employees found for a search text and lets one be picked as the filter of the page
 * that asked. Results live in the store, so an earlier pick can be shown again without asking the
 * service. A visit searches only when no search is active for that page, and picking closes this
 * page before the filter is set. What the list shows, from loading to empty, is worked out from
 * the store on each render.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { EmptySearchResults } from '@/components/EmptySearchResults';
import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { ListPage, type ListState } from '@/components/ListPage';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { StringExt } from '@/core/helpers/StringExt';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { FilterEmployee } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';
import { getEmployeeSearch, isSearchedPage } from '@/session/filters/employeeSearch';

import { resetSearchEmployees, searchEmpoyees, setFilterByEmployee } from './actions';

/**
 * Kept outside the component so that each render hands the list the same empty array.
 */
const nobody: FilterEmployee[] = [];

/** The employees found for the text in the bar. The one who is picked is all that the manager's list shows then. */
export function FilteredEmployeesPage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { inputText = '', pageEnumeration: page = null } = route;
  const search = useAppSelector((state) => state.employeeSearchReducer);
  const guidKey = useAppSelector((state) => state.userReducer.guidKey);
  // A page that is not searched has neither an active search nor results. The slice is wrapped
  // again because getEmployeeSearch reads it from an object shaped like the whole state.
  const { isActive, found } = isSearchedPage(page)
    ? getEmployeeSearch({ employeeSearchReducer: search }, page)
    : { isActive: false, found: nobody };

  // Who was picked before is still there, alone. The field in the bar asks for what is typed later.
  useVisit(() => {
    if (!isActive) {
      void dispatch(searchEmpoyees(inputText, page));
    }
  });

  // The filter goes by the employee's name, while the reset gets the whole record, which remains
  // as the only one found.
  const pick = (employee: FilterEmployee) => {
    navigator.popPage(route);
    dispatch(setFilterByEmployee(page, guidKey, true, employee.EmployeeName));
    dispatch(resetSearchEmployees(page, employee));
  };

  // The order of the checks matters. Loading comes first, so an old result or error does not show
  // during a new search. An active search is no error even when nothing is loaded: with one
  // employee picked before, it gives 'ready'.
  const getState = (): ListState => {
    if (search.searchEmployeesLoading) {
      return 'loading';
    }
    if (!search.searchEmployeesLoaded && !isActive) {
      return 'error';
    }
    return found.length > 0 ? 'ready' : 'empty';
  };
  // A retry repeats the text last searched, from the store; the one in the route may be older than
  // what was typed since.
  return (
    <KeyboardInsetView>
      <ListPage
        state={getState()}
        items={found}
        keyExtractor={getKey}
        renderRow={renderRow}
        onRowPress={pick}
        empty={<EmptySearchResults />}
        onRetry={() => dispatch(searchEmpoyees(search.searchedText, page))}
        skeletonRowHeight={100}
      />
    </KeyboardInsetView>
  );
}

const getKey = ({ EmployeeGuidKey }: FilterEmployee) => EmployeeGuidKey;

interface SearchedEmployeeRowProps {
  item: FilterEmployee;
  onPress: (item: FilterEmployee) => void;
}

/**
 * With memo a row is drawn again only when its item or onPress is a different object than before.
 */
const SearchedEmployeeRow = memo(function SearchedEmployeeRow({ item, onPress }: SearchedEmployeeRowProps) {
  return (
    <Touchable testID="searched-employee" onPress={() => onPress(item)} style={styles.row}>
      <EmployeeAvatar employee={item} />
      <Text style={styles.name}>{StringExt.withDetail(item.EmployeeName, item.EmployeeCode)}</Text>
    </Touchable>
  );
});

/**
 * Defined outside the component, like getKey, so the list gets the same function on each render.
 */
const renderRow = (item: FilterEmployee, onPress: SearchedEmployeeRowProps['onPress']) => (
  <SearchedEmployeeRow item={item} onPress={onPress} />
);

/**
 * The row height equals the skeletonRowHeight given to the list. Change both together, or the rows
 * will jump when loading ends.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size2x,
    height: 100,
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
  },
  name: { flex: 1 },
});
