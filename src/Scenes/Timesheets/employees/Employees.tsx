/*
 * Shows employees in an alphabetical list and passes the chosen one to `onEmployeeSelect`. Each
 * visit dispatches a load for the given `pageType`, and the result is read from
 * `employeesReducer`, not from the call. Until there is something to list, a failed load is
 * answered with an error and a retry, which uses the same `load`.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';

import { AlphabetSectionList } from '@/components/AlphabetSectionList';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { ListError } from '@/components/ListPage';
import { LoadingContainer } from '@/components/LoadingContainer';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import type { MssPageEnum } from '@/core/codes';
import { sameNames } from '@/core/helpers/sameNames';
import { StringExt } from '@/core/helpers/StringExt';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { FilterEmployee } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';

import { getEmployees } from './actions';

export interface EmployeesProps {
  pageType: MssPageEnum;
  onEmployeeSelect: (employee: FilterEmployee) => void;
}

const nameOf = ({ EmployeeName }: FilterEmployee) => EmployeeName;
const withCode = ({ EmployeeName, EmployeeCode }: FilterEmployee) =>
  StringExt.withDetail(EmployeeName, EmployeeCode);

/** Hands one of the manager's employees to the page that opened it. The bar above has the search. */
export function Employees({ pageType, onEmployeeSelect, navigator, route }: EmployeesProps & ScreenProps) {
  const dispatch = useAppDispatch();
  const { isEmployeesDataLoading, isEmployeesDataLoaded, employeesData } = useAppSelector(
    (state) => state.employeesReducer,
  );
  const takeChoice = useOneChoice({ navigator, route });
  // Needs both conditions: a list that loaded empty is no error, and groups already in the state
  // stay on show when a later load does not succeed.
  const hasNothing = !isEmployeesDataLoaded && Object.keys(employeesData).length === 0;

  // Names are compared across all groups. Where two people share one, both rows get their code as
  // well, so they can be told apart. The work is repeated only when `employeesData` is replaced,
  // not with each draw.
  const alike = useMemo(
    () => sameNames(Object.values(employeesData).flatMap((group) => group.map(nameOf))),
    [employeesData],
  );

  const load = () => dispatch(getEmployees({ pageType }));
  useVisit(() => void load());

  return (
    <KeyboardInsetView style={styles.page}>
      <LoadingContainer isLoading={isEmployeesDataLoading}>
        {hasNothing ? (
          <ListError onRetry={load} />
        ) : (
          <AlphabetSectionList
            data={employeesData}
            keyExtractor={({ EmployeeGuidKey }) => EmployeeGuidKey}
            renderItem={({ item }) => (
              <Employee
                item={item}
                name={alike.has(nameOf(item)) ? withCode(item) : nameOf(item)}
                onPress={() => takeChoice(() => onEmployeeSelect(item))}
              />
            )}
          />
        )}
      </LoadingContainer>
    </KeyboardInsetView>
  );
}

/**
 * The name comes ready for display, because only the whole list can tell whether it needs the
 * code.
 */
interface EmployeeProps {
  item: FilterEmployee;
  name: string;
  onPress: () => void;
}

const Employee = ({ item, name, onPress }: EmployeeProps) => (
  <Touchable testID="employees-item" onPress={onPress} style={styles.row}>
    <EmployeeAvatar employee={item} />
    <Text style={styles.name}>{name}</Text>
  </Touchable>
);

/**
 * `flex: 1` gives the name the width that the avatar leaves, so a long one wraps within the row
 * instead of running past its edge.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  row: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    alignItems: 'center',
    gap: Space.size1_5x,
    paddingHorizontal: Space.size2x,
  },
  name: { flex: 1 },
});
