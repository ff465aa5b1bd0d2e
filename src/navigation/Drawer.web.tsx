/*
 * The browser's drawer: page, shade and menu are always mounted, and isOpen only switches their
 * styles and which of them can be reached. The shade and the Escape key ask the owner to close
 * through onMove; nothing moves until isOpen itself changes. An effect tied to isOpen lends the
 * focus to the menu and gives it back.
 */
import { useEffect, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';

import { Color } from '@/core/theme';
import { recoverFocus } from '@/platform/browserFocus';

import type { DrawerComponent } from './Drawer.types';

/**
 * The CSS transition and the timer that reports the open menu share this value, so they end
 * together.
 */
const DURATION = 300;

export const Drawer: DrawerComponent = function Drawer(props) {
  const { isOpen, onMove, onOpened, width, menu, children } = props;
  const menuView = useRef<View>(null);
  // Holds the callbacks of the last render, so that the effect below can depend on isOpen alone.
  // With the callbacks as dependencies, each new function from the owner would restart the timer
  // and move the focus.
  const latest = useRef({ onOpened, onMove });
  useEffect(() => {
    latest.current = { onOpened, onMove };
  });
  useLayoutEffect(() => {
    if (!isOpen) {
      return undefined;
    }
    // Must be read before the timer moves the focus into the menu, or there would be nothing to
    // return to.
    const opener = document.activeElement;
    const timer = setTimeout(() => {
      // What still moves can't take the focus.
      recoverFocus(menuView.current as unknown as Element);
      latest.current.onOpened();
    }, DURATION);
    const closeOnEscape = (event: KeyboardEvent) => event.key === 'Escape' && latest.current.onMove(false);
    document.addEventListener('keydown', closeOnEscape);
    // Runs on closing and on unmounting. A menu closed within the 300 ms never reports that it was
    // opened.
    return () => {
      clearTimeout(timer);
      document.removeEventListener('keydown', closeOnEscape);
      recoverFocus(opener);
    };
  }, [isOpen]);

  return (
    <View style={styles.frame}>
      <View style={styles.screen} {...(isOpen && outOfReach)}>
        {children}
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close menu"
        aria-hidden={!isOpen}
        onPress={() => onMove(false)}
        style={[styles.shade, isOpen ? styles.open : styles.closed]}
      />
      <View
        ref={menuView}
        tabIndex={-1}
        {...(!isOpen && outOfReach)}
        style={[styles.menu, { width }, isOpen ? styles.open : [styles.closed, styles.aside]]}
      >
        {menu}
      </View>
    </View>
  );
};

/** Neither the keyboard nor a screen reader may wander into it. */
const outOfReach = { inert: true, 'aria-hidden': true } as object;

/**
 * Visibility is in the list because CSS keeps it visible until the end of a change to hidden;
 * without it the menu would vanish at once instead of sliding out.
 */
const moving = (property: string) =>
  ({ transitionProperty: `${property}, visibility`, transitionDuration: `${DURATION}ms` }) as ViewStyle;

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  screen: { flex: 1 },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: Color.semiTransparentBlack, ...moving('opacity') },
  menu: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    maxWidth: '100%',
    backgroundColor: Color.white,
    outlineStyle: 'none',
    ...moving('transform'),
  } as ViewStyle,
  open: { opacity: 1 },
  // It stays visible while it moves.
  closed: { visibility: 'hidden' } as ViewStyle,
  aside: { transform: 'translateX(-100%)' },
});
