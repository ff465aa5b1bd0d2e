/*
 * Lists companies and reports the one that is pressed. The selection belongs to the caller: a
 * press only hands the item over, and the mark moves when a new selectedInstance comes back.
 */
import { useCallback } from 'react';
import { FlatList } from 'react-native';

import type { Instance } from '@/core/state/user';

import { InstanceListItem } from './InstanceListItem';

/** Somebody with two jobs in one company has two entries with the same `instanceId`. */
export type InstanceKey = Pick<Instance, 'instanceId' | 'userGuidKey'>;

interface InstanceListProps {
  instances: Instance[];
  onInstanceSelect: (instance: Instance) => void;
  isRadioButtonVisible?: boolean;
  selectedInstance?: Partial<InstanceKey>;
}

/**
 * Both parts are needed, as two jobs in one company share the first: they get "7-a" and "7-b",
 * where "7" twice would be a duplicate key.
 */
const keyOf = ({ instanceId, userGuidKey }: InstanceKey) => `${instanceId}-${userGuidKey}`;
/**
 * One object for all renders: a literal as the default value would be new each time and make
 * useCallback build renderItem anew.
 */
const none = {};

/** The companies of a person, to choose one. */
export function InstanceList({
  instances,
  onInstanceSelect,
  isRadioButtonVisible = false,
  selectedInstance = none,
}: InstanceListProps) {
  // A changed selection has to yield a new function, since the data stays the same and the list
  // would otherwise see no reason to draw its rows again.
  const renderItem = useCallback(
    ({ item }: { item: Instance }) => (
      <InstanceListItem
        name={item.name}
        employeePayCompany={item.employeePayCompanyInfo}
        employeeCode={item.employeeCodeInfo}
        isSelected={
          item.instanceId === selectedInstance.instanceId && item.userGuidKey === selectedInstance.userGuidKey
        }
        isRadioButtonVisible={isRadioButtonVisible}
        onPress={() => onInstanceSelect(item)}
      />
    ),
    [isRadioButtonVisible, onInstanceSelect, selectedInstance],
  );
  return <FlatList testID="root" data={instances} keyExtractor={keyOf} renderItem={renderItem} />;
}
