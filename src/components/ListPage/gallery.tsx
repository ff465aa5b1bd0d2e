import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/EmptyState';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Space } from '@/core/theme';

import { ListPage, type ListState } from '.';

interface Shift {
  id: number;
  name: string;
}

const PAGE = 30;
/**
 * Ids count from 0 and names from 1: shifts(30) gives the ids 30 to 59, named "Shift 31" to "Shift
 * 60".
 */
const shifts = (from: number): Shift[] =>
  Array.from({ length: PAGE }, (_, n) => ({ id: from + n, name: `Shift ${from + n + 1}` }));

/**
 * Being wrapped in memo, a row is drawn again only when its item or its press handler is another
 * one.
 */
const Row = memo(function Row({ item, onPress }: { item: Shift; onPress: (item: Shift) => void }) {
  return (
    <Touchable onPress={() => onPress(item)} style={styles.row}>
      <Text>{item.name}</Text>
    </Touchable>
  );
});

/**
 * Does the work after 1.2 seconds and settles right after it, so whoever waits for the promise
 * finds the state already set.
 */
const later = (work: () => void) => new Promise<void>((done) => setTimeout(() => (work(), done()), 1200));

function Lists() {
  const [items, setItems] = useState(() => shifts(0));
  const [pressed, setPressed] = useState('none');
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [isLoadingNextPage, setIsLoadingNextPage] = useState(false);
  // Drives the third sample only; the other two have fixed states.
  const [state, setState] = useState<ListState>('error');

  const refresh = () => {
    setIsRefreshing(true);
    return later(() => {
      setItems(shifts(0));
      setIsRefreshing(false);
    });
  };
  // The sample passes this on only below 120 rows, so the list goes from 30 to 60, 90 and 120 and
  // then has no further page.
  const nextPage = () => {
    setIsLoadingNextPage(true);
    return later(() => {
      // Counts from the rows present when the answer arrives, so the new ids follow on without a
      // gap or a duplicate.
      setItems((current) => [...current, ...shifts(current.length)]);
      setIsLoadingNextPage(false);
    });
  };
  // These functions are new at each render, yet the rows stay as they are: ListPage hands
  // renderRow a press function of its own that does not change.
  const shared = {
    keyExtractor: (item: Shift) => String(item.id),
    renderRow: (item: Shift, onPress: (item: Shift) => void) => <Row item={item} onPress={onPress} />,
    onRowPress: (item: Shift) => setPressed(item.name),
  };
  return (
    <>
      <Sample name={`Ready, with further pages. ${items.length} rows, pressed: ${pressed}`}>
        <View style={styles.screen}>
          <ListPage
            {...shared}
            state="ready"
            items={items}
            onRefresh={refresh}
            isRefreshing={isRefreshing}
            onNextPage={items.length < 4 * PAGE ? nextPage : undefined}
            isLoadingNextPage={isLoadingNextPage}
          />
        </View>
      </Sample>
      <Sample name="Loading">
        <View style={styles.screen}>
          <ListPage {...shared} state="loading" />
        </View>
      </Sample>
      <Sample name="Error: retry brings an empty list">
        <View style={styles.screen}>
          <ListPage
            {...shared}
            state={state}
            onRetry={() => later(() => setState('empty'))}
            empty={<EmptyState image="offers" title="No offers" message="New shifts will show up here." />}
          />
        </View>
      </Sample>
    </>
  );
}

export default { title: 'List page', render: Lists } satisfies GalleryEntry;

/**
 * The list fills its parent, so each sample needs a fixed height to scroll within.
 */
const styles = StyleSheet.create({
  screen: { height: 380 },
  row: { paddingHorizontal: Space.size2x, paddingVertical: Space.size1_5x },
});
