import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '@/core/hooks';
import type { SceneConfig } from '@/core/state/router';
import { Color } from '@/core/theme';
import { recoverFocus } from '@/platform/browserFocus';
import { screenReader } from '@/platform/screenReader';
import { windowTitle } from '@/platform/windowTitle';

import { getScene, getShownKeys, onStackChange, pagesDrawn } from './navigator';
import { Scene } from './Scene';
import { sceneConfigs } from './sceneConfigs';

const DURATION = 250;

interface Stack {
  keys: readonly string[];
  /** The pages of a running transition: the one that moves lies over the one that stays. */
  moving?: { key: string; isLeaving: boolean; over: string; transition: 'pushFromRight' | 'floatFromBottom' };
}

const transitionOf = (key: string): SceneConfig['transition'] =>
  (getScene(key)?.route.sceneConfig ?? sceneConfigs.NONE).transition;

function change({ keys: before }: Stack, keys: readonly string[]): Stack {
  const previous = before.at(-1);
  const next = keys.at(-1);
  if (!previous || !next || previous === next) {
    return { keys };
  }
  const isLeaving = before.includes(next) && !keys.includes(previous);
  const [key, over] = isLeaving ? [previous, next] : [next, previous];
  const transition = transitionOf(key);
  return transition === 'none' ? { keys } : { keys, moving: { key, isLeaving, over, transition } };
}

/**
 * The browser's own stack of pages. It moves them by CSS alone, so that the first page needs neither the
 * navigation library nor an animation in script.
 */
export function PageStack() {
  const keys = useSyncExternalStore(onStackChange, getShownKeys);
  const [stack, setStack] = useState<Stack>({ keys });
  if (stack.keys !== keys) {
    setStack(change(stack, keys));
  }

  useEffect(pagesDrawn, [keys]);

  const { moving } = stack;
  useEffect(() => {
    const timer = moving && setTimeout(() => setStack((current) => ({ keys: current.keys })), DURATION);
    return () => clearTimeout(timer);
  }, [moving]);

  // A page on its way out stays until it is gone; so does one that another has replaced, below it.
  const ghost = moving && (moving.isLeaving ? moving.key : moving.over);
  // In one order for good: an element that changes its place would lose how far it was scrolled.
  const drawn = [...new Set(ghost ? [...keys, ghost] : keys)].sort();
  const top = keys.at(-1);

  const shownPage = useRef<View>(null);
  /** By page: what had the focus when another page came over it. */
  const left = useRef(new Map<string, Element | null>());
  useLayoutEffect(() => {
    const focused = left.current;
    // To take the focus makes the browser lay the page out at once, which would hold its first drawing up.
    const timer = setTimeout(() => recoverFocus(focused.get(top!), shownPage.current as unknown as Element));
    const open = getShownKeys();
    [...focused.keys()].filter((key) => !open.includes(key)).forEach((key) => focused.delete(key));
    return () => {
      clearTimeout(timer);
      focused.set(top!, document.activeElement);
    };
  }, [top]);

  return (
    <View style={[styles.stack, moving && styles.unselectable]}>
      <PageName />
      {drawn.map((key) => {
        const isMoving = key === moving?.key;
        return (
          <View
            key={key}
            ref={key === top ? shownPage : undefined}
            tabIndex={-1}
            {...(key !== top && outOfReach)}
            style={[
              styles.page,
              // A second tap must not press the page that is on its way out.
              key !== top && styles.untouchable,
              key !== top && !isMoving && key !== moving?.over && styles.hidden,
              isMoving && styles.moving,
              isMoving && styles[moving.transition],
              isMoving && moving.isLeaving && styles.leaving,
            ]}
          >
            <Scene id={key} />
          </View>
        );
      })}
    </View>
  );
}

/** Browsers name a page by themselves only when they load one. Draws nothing, so that no title draws the pages again. */
function PageName() {
  const visit = useAppSelector((state) => state.routerReducer.route?.visit);
  const name = useAppSelector((state) => state.routerReducer.route?.navTitle ?? '');
  const last = useRef<string>(undefined);
  useEffect(() => {
    const called = windowTitle.setPage(name);
    const isNews = last.current !== undefined && (name !== '' || called !== last.current);
    last.current = called;
    // Some pages give themselves a name as they open.
    const timer = setTimeout(() => isNews && screenReader.read(called));
    return () => clearTimeout(timer);
  }, [visit, name]);
  return null;
}

/** A page that is still seen while another moves takes no second press, and is not read out. */
const outOfReach = { inert: true, 'aria-hidden': true } as object;

/** A page takes the focus only for the keyboard to go on from there. */
const unmarked = { outlineStyle: 'none' } as object;

const slideIn = (from: string) =>
  ({
    animationKeyframes: [{ from: { transform: from }, to: { transform: 'none' } }],
    animationDuration: `${DURATION}ms`,
    animationTimingFunction: 'ease-out',
    animationFillMode: 'both',
  }) as ViewStyle;

const styles = StyleSheet.create({
  // Not hidden: that could be scrolled, to a field with the focus on a page that is still on its way.
  stack: { flex: 1, overflow: 'clip' } as object,
  page: { ...StyleSheet.absoluteFill, backgroundColor: Color.white, ...unmarked },
  // Two quick taps would mark text instead, and the next tap would only unmark it.
  unselectable: { userSelect: 'none' } as ViewStyle,
  untouchable: { pointerEvents: 'none' },
  hidden: { display: 'none' },
  moving: { zIndex: 1 },
  pushFromRight: slideIn('translateX(100%)'),
  floatFromBottom: slideIn('translateY(100%)'),
  leaving: { animationDirection: 'reverse' } as ViewStyle,
});
