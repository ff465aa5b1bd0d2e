/*
 * Gallery page that tries the swipe list on 5000 rows. The page owns the items and passes them
 * down; accepting, declining or tapping a row reports back through `last`, which the heading
 * shows. One button shuts swiping off, the other closes the open row through the list's handle.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

import { SwipeList, type SwipeListHandle } from '.';

interface Shift {
  id: number;
  name: string;
}

/**
 * Built once when the module loads, and used as the starting state. Declining filters into a new
 * array, so this one stays whole and a fresh mount starts with 5000 rows again.
 */
const all: Shift[] = Array.from({ length: 5000 }, (_, n) => ({ id: n, name: `Shift ${n + 1}` }));

/**
 * `memo` compares `item` and `onPress` by identity. An item must therefore be replaced, not
 * changed in place, for its row to show the change.
 */
const Row = memo(function Row({ item, onPress }: { item: Shift; onPress: (item: Shift) => void }) {
  return (
    <Touchable onPress={() => onPress(item)} style={styles.row}>
      <Text>{item.name}</Text>
    </Touchable>
  );
});

function Lists() {
  const { colors } = useThemeColors();
  // Empty until the list has mounted, hence the `?.` where the button uses it.
  const list = useRef<SwipeListHandle>(null);
  const [items, setItems] = useState(all);
  const [isSwipeDisabled, setIsSwipeDisabled] = useState(false);
  const [last, setLast] = useState('nothing yet');

  return (
    <Sample name={`${items.length} rows. Swipe one to the left: ${last}`}>
      <Button
        isBordered
        text={isSwipeDisabled ? 'Let rows open' : 'Keep rows shut'}
        onPress={() => setIsSwipeDisabled(!isSwipeDisabled)}
      />
      <Button isBordered text="Close the open row" onPress={() => list.current?.closeRow()} />
      <View style={styles.screen}>
        <SwipeList
          ref={list}
          state="ready"
          items={items}
          keyExtractor={(item) => String(item.id)}
          renderRow={(item, onPress) => <Row item={item} onPress={onPress} />}
          onRowPress={(item) => setLast(`opened ${item.name}`)}
          isSwipeDisabled={isSwipeDisabled}
          getRowName={({ name }) => name}
          getActions={(item) => [
            {
              text: 'Accept',
              icon: Icon.ion.mdCheckmark,
              backgroundColor: colors.GREEN,
              // Returns nothing, so the list doesn't mark the row as busy and it can be accepted
              // again straight away.
              onPress: () => setLast(`accepted ${item.name}`),
            },
            {
              text: 'Decline',
              icon: Icon.ion.mdClose,
              // Without `staysOpen` the list closes the row before it calls this, so the row is no
              // longer held as the open one when its item disappears.
              onPress: () => {
                setLast(`declined ${item.name}`);
                // The function form works on the newest list, so two declines in quick succession
                // both count. Comparing by identity works because filtering keeps the same item
                // objects.
                setItems((current) => current.filter((one) => one !== item));
              },
            },
          ]}
        />
      </View>
    </Sample>
  );
}

export default { title: 'List whose rows swipe open', render: Lists } satisfies GalleryEntry;

const styles = StyleSheet.create({
  screen: { height: 380 },
  row: { paddingHorizontal: Space.size2x, paddingVertical: Space.size1_5x, backgroundColor: Color.white },
});
