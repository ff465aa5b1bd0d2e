import { memo } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { flushSync } from 'react-dom';

import { ListPage } from '@/components/ListPage';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';

interface Item {
  id: string;
  name: string;
}

const Row = memo(function Row({ item, onPress }: { item: Item; onPress: (item: Item) => void }) {
  return (
    <Touchable
      testID="row"
      accessibilityLabel={item.name}
      onPress={() => onPress(item)}
      style={{ height: 60 }}
    >
      <Text>{item.name}</Text>
      <Text variant="small">{item.id}</Text>
    </Touchable>
  );
});

let root: Root | undefined;

/** Draws a list of `count` rows; gives the milliseconds until the first ones stand. */
export function open(count: number): number {
  const items = Array.from({ length: count }, (_, index) => ({ id: `${index}`, name: `Row ${index}` }));
  root = createRoot(document.getElementById('root')!);
  const begin = performance.now();
  flushSync(() =>
    root!.render(
      <ListPage
        testID="list"
        state="ready"
        items={items}
        keyExtractor={({ id }) => id}
        renderRow={(item, onPress) => <Row item={item} onPress={onPress} />}
      />,
    ),
  );
  const first = document.querySelector('[data-testid=row]');
  if (!first?.getBoundingClientRect().height) throw new Error('The list shows no row.');
  return performance.now() - begin;
}

export const countRows = () => document.querySelectorAll('[data-testid=row]').length;

/** Scrolls to the end, a page a frame; gives the most rows that stood at once. */
export async function scrollToEnd(): Promise<number> {
  const list = document.querySelector('[data-testid=list]')!;
  let most = 0;
  for (let still = 0; still < 20;) {
    const before = list.scrollTop;
    list.scrollTop += list.clientHeight;
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    most = Math.max(most, countRows());
    still = list.scrollTop === before ? still + 1 : 0;
  }
  return most;
}

export function close(): void {
  root?.unmount();
  root = undefined;
}
