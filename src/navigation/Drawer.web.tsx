import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';

import { Color } from '@/core/theme';

import type { DrawerComponent } from './Drawer.types';

const DURATION = 300;

export const Drawer: DrawerComponent = function Drawer(props) {
  const { isOpen, onMove, onOpened, width, menu, children } = props;
  const latest = useRef(onOpened);
  useEffect(() => {
    latest.current = onOpened;
  });
  useEffect(() => {
    const timer = isOpen ? setTimeout(() => latest.current(), DURATION) : undefined;
    return () => clearTimeout(timer);
  }, [isOpen]);

  return (
    <View style={styles.frame}>
      <View style={styles.screen} aria-hidden={isOpen}>
        {children}
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close menu"
        aria-hidden={!isOpen}
        onPress={() => onMove(false)}
        style={[styles.shade, isOpen ? styles.open : styles.closed]}
      />
      <View style={[styles.menu, { width }, isOpen ? styles.open : [styles.closed, styles.aside]]}>
        {menu}
      </View>
    </View>
  );
};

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
    ...moving('transform'),
  },
  open: { opacity: 1 },
  // Neither keyboard nor screen reader may wander into it; it stays visible while it moves.
  closed: { visibility: 'hidden' } as ViewStyle,
  aside: { transform: 'translateX(-100%)' },
});
