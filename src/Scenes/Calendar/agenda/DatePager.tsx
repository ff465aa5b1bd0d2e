import { useCallback, useDeferredValue, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import {
  Platform,
  ScrollView,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ViewStyle,
} from 'react-native';

interface DatePagerProps {
  /** The page to show, from 0 on. */
  page: number;
  count: number;
  /** Of a page; another width needs another pager. */
  width: number;
  height: number;
  renderPage: (page: number) => ReactNode;
  /** The person has swiped to another page. */
  onPage: (page: number) => void;
}

const isWeb = Platform.OS === 'web';

/** In a browser a list that is hidden stands at 0, and may say so late. */
export const isHidden = ({ layoutMeasurement }: NativeScrollEvent) => layoutMeasurement.width === 0;

/** Pages side by side, of which only those near the shown one are drawn. */
export function DatePager(props: DatePagerProps) {
  const { page, count, width, height, renderPage, onPage } = props;
  const scroll = useRef<ScrollView>(null);
  const [start] = useState({ x: page * width, y: 0 });
  /** Where the pages stand, or are on their way to by themselves. */
  const shown = useRef(page);
  const isMovingItself = useRef(false);

  /** Phones take the `contentOffset` below; browsers lose a position that comes while the whole page is hidden. */
  const restore = useCallback(() => {
    if (isWeb) scroll.current?.scrollTo({ x: shown.current * width, animated: false });
  }, [width]);
  useLayoutEffect(restore, [restore]);

  useLayoutEffect(() => {
    if (page !== shown.current) {
      const isNext = Math.abs(page - shown.current) === 1;
      shown.current = page;
      isMovingItself.current = true;
      scroll.current?.scrollTo({ x: page * width, animated: isNext });
    }
  }, [page, width]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isHidden(nativeEvent)) return;
    const next = Math.round(nativeEvent.contentOffset.x / width);
    if (isMovingItself.current) {
      isMovingItself.current = next !== shown.current;
    } else if (next !== shown.current) {
      shown.current = next;
      onPage(next);
    }
  };

  // The neighbours are drawn in pauses, so that no swipe waits for them.
  const middle = useDeferredValue(page);
  const pages = [...new Set([page, middle - 1, middle, middle + 1])].filter((at) => at >= 0 && at < count);

  return (
    <View
      style={{ height }}
      onLayout={restore}
      onTouchStart={() => {
        isMovingItself.current = false;
      }}
    >
      <ScrollView
        ref={scroll}
        horizontal
        // In a browser the pages themselves say where to stop.
        pagingEnabled={!isWeb}
        contentOffset={start}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        scrollsToTop={false}
        onScroll={onScroll}
        style={styles.scroll}
        contentContainerStyle={{ width: count * width, height }}
      >
        {pages.map((at) => (
          <View
            key={at}
            {...(at !== page && outOfReach)}
            style={[styles.page, { left: at * width, width, height }]}
          >
            {renderPage(at)}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/** For what can't be seen: it takes no focus and is not read out. */
export const outOfReach = {
  inert: true,
  'aria-hidden': true,
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
} as object;

const styles = StyleSheet.create({
  scroll: isWeb ? ({ scrollSnapType: 'x mandatory', touchAction: 'pan-x' } as ViewStyle) : {},
  page: {
    position: 'absolute',
    top: 0,
    ...(isWeb && ({ scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle)),
  },
});
