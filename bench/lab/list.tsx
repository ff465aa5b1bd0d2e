/*
 * Mounts one generated list alone in the page and measures it: `open` draws and times it, `scroll`
 * moves through it and counts rows, `close` takes it down. They share one React root, so `close`
 * belongs between two calls of `open`. Rows are found in the DOM by their test ids, whichever list
 * stands there.
 */
import '@/slices';

import { memo } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { flushSync } from 'react-dom';
import { Provider } from 'react-redux';

import { ListPage } from '@/components/ListPage';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { store } from '@/core/store';
import { MessageList } from '@/Scenes/Messages/conversation/MessageList';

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

const listOf = (count: number) => (
  <ListPage
    testID="list"
    state="ready"
    items={Array.from({ length: count }, (_, index) => ({ id: `${index}`, name: `Row ${index}` }))}
    keyExtractor={({ id }) => id}
    renderRow={(item, onPress) => <Row item={item} onPress={onPress} />}
  />
);

/**
 * Texts repeat once, twice and three times in turn, so the rows differ in height; the messages lie
 * an hour apart, oldest first.
 */
const chatOf = (count: number) => (
  <MessageList
    recipientName="Mia Novak"
    isAtFound={false}
    messages={Array.from({ length: count }, (_, index) => ({
      GuidKey: `${index}`,
      Message: 'Shall we meet at the pier? '.repeat((index % 3) + 1),
      CreatedAtUTC: new Date(1_700_000_000_000 + index * 3_600_000).toISOString(),
      IsOwner: index % 2 === 0,
    }))}
    isLoading={false}
    hasLoaded
    hasFailed={false}
    hasOlder={false}
    loadOlder={() => {}}
    reload={() => {}}
  />
);

const lists = { list: listOf, chat: chatOf };
const rows = () => document.querySelectorAll('[data-testid=row], [data-testid$=-message]');

let root: Root | undefined;

/** Draws a list of `count` rows; gives the milliseconds until the first ones stand. */
export function open(kind: keyof typeof lists, count: number): number {
  // The entries are made before the clock starts, so their making doesn't count.
  const list = lists[kind](count);
  root = createRoot(document.getElementById('root')!);
  const begin = performance.now();
  // Without `flushSync` the drawing would only be scheduled, and the next line would find no row.
  flushSync(() => root!.render(<Provider store={store}>{list}</Provider>));
  // Asking for the height forces the layout, which thus counts in the time.
  if (!rows()[0]?.getBoundingClientRect().height) throw new Error('The list shows no row.');
  return performance.now() - begin;
}

/** Scrolls on, a screen a frame, at most to the end; gives the most rows that stood at once. */
export async function scroll(screens: number): Promise<number> {
  const list = document.querySelector('[data-testid=list], [data-testid=chat-messages]')!;
  let most = 0;
  // Twenty frames in a row without movement end it early; any movement starts that count again,
  // which leaves time for rows that come late.
  for (let screen = 0, still = 0; screen < screens && still < 20; screen++) {
    const before = list.scrollTop;
    list.scrollTop += list.clientHeight;
    // The timeout lets the frame's own work finish before the rows are counted.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    most = Math.max(most, rows().length);
    still = list.scrollTop === before ? still + 1 : 0;
  }
  return most;
}

export function close(): void {
  root?.unmount();
  root = undefined;
}
