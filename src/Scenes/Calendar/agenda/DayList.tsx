import {
  memo,
  useCallback,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactElement,
  type Ref,
} from 'react';
import {
  FlatList,
  Platform,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import { toDayNumber } from '@/core/dates';
import { Color, Space } from '@/core/theme';

import type { ItemsByDay } from '../selectors';
import { isHidden } from './DatePager';

export interface DayListHandle {
  /** Brings the day to the top. */
  show: (day: number) => void;
}

interface DayListProps {
  /** The days that can be reached. */
  first: number;
  last: number;
  /** At the top when the list comes on screen. */
  initialDay: number;
  items: ItemsByDay;
  /** Draws a day, in exactly the height that `getHeight` gives for it. */
  renderDay: (day: number) => ReactElement;
  getHeight: (events: ItemsByDay[string] | undefined) => number;
  /** The person has scrolled another day to the top. */
  onDay: (day: number) => void;
  ref?: Ref<DayListHandle>;
}

/** Where each day lies, and for whose heights that was worked out. */
interface Layout {
  items: ItemsByDay;
  getHeight: DayListProps['getHeight'];
  heights: number[];
  tops: number[];
}

/** Empty room above the first day. It takes up what the days above the shown one gain and lose in height. */
const ROOM_ABOVE = 250_000;

function layOut(
  { first, last, items, getHeight }: DayListProps,
  still?: { at: number; top: number },
): Layout {
  const heights = new Array<number>(last - first + 1).fill(getHeight(undefined));
  for (const [day, events] of Object.entries(items)) {
    const at = toDayNumber(day) - first;
    if (at in heights) {
      heights[at] = getHeight(events);
    }
  }
  const above = still ? heights.slice(0, still.at).reduce((sum, height) => sum + height, 0) : 0;
  let top = still ? still.top - above : ROOM_ABOVE;
  const tops = heights.map((height) => {
    top += height;
    return top - height;
  });
  return { items, getHeight, heights, tops };
}

/** The last one of the ascending numbers that is not above `limit`. */
function findLast(numbers: readonly number[], limit: number): number {
  let [from, to] = [0, numbers.length - 1];
  while (from < to) {
    const middle = Math.ceil((from + to) / 2);
    if (numbers[middle]! <= limit) from = middle;
    else to = middle - 1;
  }
  return from;
}

/** A browser would carry on from the new place with the swing of the last swipe. Phones stop by themselves. */
function stopGliding(node?: HTMLElement): void {
  if (!node) return;
  node.style.overflowY = 'hidden';
  // It takes a drawn frame to take effect.
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      node.style.overflowY = '';
    }),
  );
}

/**
 * Day under day, in both directions. All heights are known beforehand, so it opens at any day at once. When events
 * arrive, the day at the top stays where it is, and what lies above it moves up.
 */
export const DayList = memo(function DayList(props: DayListProps) {
  const { first, last, initialDay, items, renderDay, getHeight, onDay, ref } = props;
  const list = useRef<FlatList<number>>(null);
  const top = useRef(initialDay - first);
  const [days] = useState(() => Array.from({ length: last - first + 1 }, (_, at) => first + at));
  const [layout, setLayout] = useState(() => layOut(props));
  let { heights, tops } = layout;
  if (layout.items !== items || layout.getHeight !== getHeight) {
    const next = layOut(props, { at: top.current, top: tops[top.current]! });
    ({ heights, tops } = next);
    setLayout(next);
  }
  const [start] = useState({ index: top.current, offset: { x: 0, y: tops[top.current]! } });
  const offset = useRef(start.offset.y);

  const scrollTo = useCallback((next: number) => {
    offset.current = next;
    if (Platform.OS === 'web') stopGliding(list.current?.getScrollableNode());
    list.current?.scrollToOffset({ offset: next, animated: false });
  }, []);

  /** Phones take the `contentOffset` below; browsers lose a position that comes while the whole page is hidden. */
  const restore = useCallback(() => {
    if (Platform.OS === 'web') scrollTo(offset.current);
  }, [scrollTo]);
  useLayoutEffect(restore, [restore]);

  useImperativeHandle(
    ref,
    () => ({
      show(day) {
        top.current = day - first;
        scrollTo(tops[top.current]!);
      },
    }),
    [first, scrollTo, tops],
  );

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isHidden(nativeEvent)) return;
    offset.current = nativeEvent.contentOffset.y;
    // A day of which only the lower edge is left no longer counts.
    const at = findLast(tops, offset.current + Space.size4x);
    if (at !== top.current) {
      top.current = at;
      onDay(first + at);
    }
  };

  return (
    <FlatList
      ref={list}
      testID="calendar-agenda"
      data={days}
      keyExtractor={String}
      renderItem={({ item }) => renderDay(item)}
      extraData={renderDay}
      getItemLayout={(_, index) => ({ index, length: heights[index]!, offset: tops[index]! })}
      initialScrollIndex={start.index}
      contentOffset={start.offset}
      ListHeaderComponent={<View style={{ height: tops[0] }} />}
      initialNumToRender={8}
      windowSize={3}
      onLayout={restore}
      onScroll={onScroll}
      scrollEventThrottle={16}
      scrollsToTop={false}
      showsVerticalScrollIndicator={false}
      style={styles.list}
    />
  );
});

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: Color.lightestGrey } });
