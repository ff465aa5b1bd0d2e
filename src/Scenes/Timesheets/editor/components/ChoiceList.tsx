import { useState, type ReactElement } from 'react';

import { ListPage, type ListState } from '@/components/ListPage';
import { NoResultsText } from '@/components/NoResultsText';
import { RadioRow } from '@/components/RadioRow';
import { useVisit } from '@/core/hooks';

interface ChoiceListProps<T> {
  /** Resolves with whether the items are there. */
  load: () => Promise<boolean>;
  isLoading: boolean;
  items: readonly T[];
  getKey: (item: T) => string;
  getName: (item: T) => string;
  selectedKey?: string;
  onSelect: (item: T) => void;
  /** What stands there when there is nothing to choose from. */
  empty?: ReactElement;
}

/** Asks for its items each time it opens: they depend on what was chosen before. */
export function ChoiceList<T>({
  load,
  isLoading,
  items,
  getKey,
  getName,
  selectedKey,
  onSelect,
  empty = <NoResultsText />,
}: ChoiceListProps<T>) {
  const [hasFailed, setFailed] = useState(false);
  const ask = async () => {
    setFailed(false);
    setFailed(!(await load()));
  };
  useVisit(() => void ask());

  const state: ListState = isLoading
    ? 'loading'
    : hasFailed
      ? 'error'
      : items.length === 0
        ? 'empty'
        : 'ready';
  return (
    <ListPage
      state={state}
      items={items}
      keyExtractor={getKey}
      onRowPress={onSelect}
      renderRow={(item, onPress) => (
        <RadioRow
          label={getName(item)}
          isChecked={getKey(item) === selectedKey}
          onPress={() => onPress(item)}
        />
      )}
      empty={empty}
      onRetry={ask}
      withoutSeparators
      skeletonRowHeight={60}
    />
  );
}
