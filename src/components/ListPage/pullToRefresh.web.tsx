import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';
import { Touchable } from '@/components/Touchable';
import { Color, Shadow, Space } from '@/core/theme';

import type { PullToRefresh, PullToRefreshProps } from './pullToRefresh.types';

const ENOUGH = 56;
/** A wheel has no end of its own. */
const WHEEL_PAUSE = 200;

interface PullAreaProps extends PullToRefreshProps {
  /** Given by the scroll view, as is the scroll view itself. */
  style?: ViewStyle;
  children?: ReactNode;
}

/**
 * Browsers have no such control: this one follows a finger that pulls the list down from its top, or a mouse's wheel
 * that turns back there.
 */
function PullArea({ isRefreshing, onRefresh, style, children }: PullAreaProps) {
  const area = useRef<View>(null);
  const [pull, setPull] = useState(0);
  const [isFocused, setIsFocused] = useState(false);
  const refresh = useRef(onRefresh);
  useEffect(() => {
    refresh.current = onRefresh;
  });

  useEffect(() => {
    const node = area.current as unknown as HTMLElement;
    const isAtTop = () => (node.lastElementChild?.scrollTop ?? 0) <= 0;
    let start: number | null = null;
    let distance = 0;
    const follow = (way: number) => {
      distance = Math.max(0, way / 2);
      setPull(Math.min(distance, ENOUGH + 16));
    };
    const move = (event: TouchEvent) => {
      if (start !== null) follow((event.touches[0]?.clientY ?? start) - start);
    };
    const begin = (event: TouchEvent) => {
      start = isAtTop() ? (event.touches[0]?.clientY ?? null) : null;
      distance = 0;
    };
    const end = () => {
      if (start !== null && distance >= ENOUGH) refresh.current();
      start = null;
      setPull(0);
    };

    let pause: ReturnType<typeof setTimeout> | undefined;
    const turn = (event: WheelEvent) => {
      if (!pause) {
        // A turn that brought the list to its top ends there.
        start = isAtTop() ? 0 : null;
        distance = 0;
      }
      clearTimeout(pause);
      pause = setTimeout(() => {
        pause = undefined;
        end();
      }, WHEEL_PAUSE);
      if (event.deltaY > 0 || event.ctrlKey) start = null;
      // A single notch is a slip; somebody who means it turns on.
      follow(start === null ? 0 : 2 * distance - event.deltaY / 2);
    };
    node.addEventListener('touchstart', begin, { passive: true });
    node.addEventListener('touchmove', move, { passive: true });
    node.addEventListener('touchend', end);
    node.addEventListener('touchcancel', end);
    node.addEventListener('wheel', turn, { passive: true });
    return () => {
      clearTimeout(pause);
      node.removeEventListener('touchstart', begin);
      node.removeEventListener('touchmove', move);
      node.removeEventListener('touchend', end);
      node.removeEventListener('touchcancel', end);
      node.removeEventListener('wheel', turn);
    };
  }, []);

  const offset = isRefreshing || isFocused ? ENOUGH : pull;
  return (
    <View ref={area} style={[style, styles.area]}>
      <View
        pointerEvents={isFocused ? 'auto' : 'none'}
        style={[
          styles.indicator,
          { opacity: Math.min(offset / ENOUGH, 1), transform: [{ translateY: offset - 44 }] },
        ]}
      >
        {/* Without a finger, the keyboard and screen readers find it as a button. */}
        <Touchable
          accessibilityLabel="Refresh"
          accessibilityState={{ busy: isRefreshing }}
          onPress={onRefresh}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={styles.disc}
        >
          {isRefreshing ? (
            <ActivityIndicator color={Color.darkGrey} size="small" />
          ) : (
            <Icon name={Icon.ion.mdRefresh} size={20} color={Color.darkGrey} />
          )}
        </Touchable>
      </View>
      {children}
    </View>
  );
}

export const pullToRefresh: PullToRefresh = (props) => (<PullArea {...props} />) as ReturnType<PullToRefresh>;

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  indicator: { position: 'absolute', top: 0, alignSelf: 'center', zIndex: 1 },
  disc: {
    width: 44,
    height: 44,
    padding: Space.size1x,
    borderRadius: 22,
    alignItems: 'center',
    backgroundColor: Color.white,
    ...Shadow.floating,
  },
});
