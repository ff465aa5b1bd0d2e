import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { passFocusOn, recoverFocus } from './browserFocus';
import type { SwipeRowProps } from './SwipeRow.types';

/** What had the focus last of all rows: a dialog may have it now. */
let visited: { row: HTMLElement; control: HTMLElement } | null = null;

/** Points that a finger may tremble before it moves the row. */
const SLOP = 10;

/**
 * Follows a finger or the mouse by itself, without drawing the row again. The keyboard reaches what lies behind
 * the row too: the row opens as soon as the focus gets there.
 */
export function SwipeRow({ openValue, isDisabled, hidden, onOpening, testID, children }: SwipeRowProps) {
  const area = useRef<View>(null);
  const latest = useRef({ openValue, onOpening });
  useEffect(() => {
    latest.current = { openValue, onOpening };
  });

  useLayoutEffect(() => {
    const root = area.current as unknown as HTMLElement;
    const visit = ({ target }: FocusEvent) => {
      visited = { row: root, control: target as HTMLElement };
    };
    root.addEventListener('focusin', visit);
    return () => {
      root.removeEventListener('focusin', visit);
      // Before the row is gone: afterwards nobody knows any more where it was.
      if (visited?.row === root) {
        visited = null;
        passFocusOn(root.parentElement!);
      }
    };
  }, []);
  // An action that is done may give way to another one.
  useEffect(() => {
    const root = area.current as unknown as HTMLElement;
    if (visited?.row === root && !visited.control.isConnected) {
      recoverFocus(root.querySelector('[tabindex]'));
    }
  });

  useEffect(() => {
    if (isDisabled) return undefined;
    const root = area.current as unknown as HTMLElement;
    const [row, behind] = Array.from(root.children) as [HTMLElement, HTMLElement];
    let start: { x: number; y: number; from: number } | null = null;
    let isDragged = false;
    let offset = 0;

    const place = (to: number, duration: number) => {
      offset = to;
      row.style.transition = `transform ${duration}ms ease-out`;
      row.style.transform = to ? `translateX(${to}px)` : '';
      behind.style.transition = `opacity 0s ${to ? 0 : duration}ms`;
      behind.style.opacity = to ? '1' : '0';
    };
    const close = () => place(0, 200);
    const open = () => {
      latest.current.onOpening(close);
      place(-latest.current.openValue, 200);
    };

    // A drag that the browser took for a scroll would swallow a tap that follows at once.
    const keepFromScrolling = (event: TouchEvent) => {
      if (isDragged && event.cancelable) event.preventDefault();
    };
    const begin = (event: PointerEvent) => {
      isDragged = false;
      if (event.isPrimary && event.button === 0) {
        start = { x: event.clientX, y: event.clientY, from: offset };
      }
    };
    const move = (event: PointerEvent) => {
      if (!start) return;
      const [x, y] = [event.clientX - start.x, event.clientY - start.y];
      if (!isDragged) {
        if (Math.abs(y) > SLOP && Math.abs(y) > Math.abs(x)) start = null;
        if (!start || Math.abs(x) < SLOP || (x > 0 && !start.from)) return;
        isDragged = true;
        root.setPointerCapture(event.pointerId);
        if (!start.from) latest.current.onOpening(close);
      }
      place(Math.min(0, Math.max(-latest.current.openValue, start.from + x)), 0);
    };
    const end = (event: PointerEvent) => {
      if (start && isDragged) {
        const isFar = event.type === 'pointerup' && -offset > latest.current.openValue / 2;
        place(isFar ? -latest.current.openValue : 0, 200);
      }
      start = null;
    };
    // The click that ends a drag is no press, and one on an open row only closes it.
    const click = (event: MouseEvent) => {
      const isByKeyboard = event.detail === 0;
      const isOnOpenRow = offset < 0 && row.contains(event.target as Node);
      if (isByKeyboard || !(isDragged || isOnOpenRow)) return;
      event.stopPropagation();
      event.preventDefault();
      if (!isDragged) close();
      isDragged = false;
    };
    const leave = (event: FocusEvent) => {
      if (!behind.contains(event.relatedTarget as Node | null)) close();
    };
    const reach = (event: FocusEvent) => {
      if (!offset && (event.target as HTMLElement).matches(':focus-visible')) open();
    };

    root.addEventListener('pointerdown', begin);
    root.addEventListener('pointermove', move);
    root.addEventListener('touchmove', keepFromScrolling, { passive: false });
    root.addEventListener('pointerup', end);
    root.addEventListener('pointercancel', end);
    root.addEventListener('click', click, true);
    behind.addEventListener('focusin', reach);
    behind.addEventListener('focusout', leave);
    return () => {
      root.removeEventListener('pointerdown', begin);
      root.removeEventListener('pointermove', move);
      root.removeEventListener('touchmove', keepFromScrolling);
      root.removeEventListener('pointerup', end);
      root.removeEventListener('pointercancel', end);
      root.removeEventListener('click', click, true);
      behind.removeEventListener('focusin', reach);
      behind.removeEventListener('focusout', leave);
      close();
    };
  }, [isDisabled]);

  return (
    <View ref={area} testID={testID} style={[styles.area, !isDisabled && styles.swiped]}>
      <View style={styles.row}>{children}</View>
      {/* Keyboards and screen readers come to a row first, and then to what can be done with it. */}
      <View style={[styles.hidden, { width: openValue }]}>{!isDisabled && hidden}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { overflow: 'hidden' },
  // The browser keeps scrolling up and down for itself.
  swiped: { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle,
  row: { zIndex: 1 },
  hidden: { position: 'absolute', top: 0, bottom: 0, right: 0, flexDirection: 'row', opacity: 0 },
});
