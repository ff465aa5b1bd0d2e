/*
 * Shows a list of choices without knowing which detail they are for: the opener passes both the
 * loading and the taking of a choice as functions in the route's data. A pressed row reaches
 * onSelect by way of takeChoice.
 */
import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';

import { ListPage, type ListState } from '@/components/ListPage';
import { NoResultsText } from '@/components/NoResultsText';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { CrashReporter } from '@/core/crashReporter';
import { useVisit } from '@/core/hooks';
import type { ReferenceItem } from '@/core/state/records';
import { Space } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';

export interface ShiftDetailsData {
  action: () => Promise<ReferenceItem[]>;
  onSelect: (item: ReferenceItem) => void;
}

/** Loads its choices when it opens, and hands one back to the page that opened it. */
export function ShiftDetails({ navigator, route }: ScreenProps<ShiftDetailsData>) {
  // Throws if the page is pushed without data, so an opener has to pass both functions.
  const { action, onSelect } = route.data!;
  const [items, setItems] = useState<ReferenceItem[]>();
  const takeChoice = useOneChoice({ navigator, route });

  useVisit(() => {
    action().then(setItems, (error) => {
      // The request itself has said what went wrong.
      CrashReporter.notifyDefect(error);
      // Ends the loading: if items stayed undefined, the skeleton would never go away.
      setItems([]);
    });
  });

  // Undefined is not answered yet; an empty array is an answer without choices or a failed
  // request.
  const state: ListState = !items ? 'loading' : items.length === 0 ? 'empty' : 'ready';
  return (
    <ListPage
      state={state}
      items={items}
      empty={<NoResultsText />}
      keyExtractor={({ GuidKey }, index) => GuidKey ?? String(index)}
      onRowPress={(item) => takeChoice(() => onSelect(item))}
      renderRow={(item, onPress) => <Choice item={item} onPress={onPress} />}
      skeletonRowHeight={ROW_HEIGHT}
    />
  );
}

const Choice = memo(function Choice({
  item,
  onPress,
}: {
  item: ReferenceItem;
  onPress: (item: ReferenceItem) => void;
}) {
  return (
    <Touchable onPress={() => onPress(item)} style={styles.row}>
      <Text>{item.Name}</Text>
    </Touchable>
  );
});

/**
 * Shared by the skeleton and the real rows, so that the list doesn't jump when it has loaded. It
 * is a minimum: a long name may make its row higher.
 */
const ROW_HEIGHT = 56;

const styles = StyleSheet.create({
  row: { minHeight: ROW_HEIGHT, paddingHorizontal: Space.size2_5x, paddingVertical: Space.size1_5x },
});
