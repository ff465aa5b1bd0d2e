import { useEffect, useRef } from 'react';
import { View, StyleSheet } from 'react-native';
import { DrawerLayout } from 'react-native-gesture-handler';

import { Color } from '@/core/theme';

import type { DrawerComponent } from './Drawer.types';

/** How far from the edge of the screen a finger may take hold of the closed menu. */
const EDGE = 32;

export const Drawer: DrawerComponent = function Drawer(props) {
  const { isOpen, onMove, onOpened, canSwipe, width, menu, children } = props;
  const layout = useRef<DrawerLayout>(null);
  /** Where the menu is, or is on its way to. */
  const isShown = useRef(false);

  useEffect(() => {
    if (isOpen !== isShown.current) {
      isShown.current = isOpen;
      if (isOpen) {
        layout.current?.openDrawer();
      } else {
        layout.current?.closeDrawer();
      }
    }
  }, [isOpen]);

  return (
    <DrawerLayout
      ref={layout}
      drawerWidth={width}
      edgeWidth={EDGE}
      overlayColor={Color.semiTransparentBlack}
      drawerBackgroundColor={Color.white}
      drawerLockMode={canSwipe ? 'unlocked' : 'locked-closed'}
      onDrawerStateChanged={(state, willShow) => {
        if (state === 'Settling' && willShow !== isShown.current) {
          isShown.current = willShow;
          onMove(willShow);
        }
      }}
      onDrawerOpen={onOpened}
      renderNavigationView={() => (
        // A closed menu lies beside the screen, where no screen reader may wander.
        <View
          style={styles.menu}
          accessibilityElementsHidden={!isOpen}
          importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
        >
          {menu}
        </View>
      )}
    >
      {children}
    </DrawerLayout>
  );
};

const styles = StyleSheet.create({ menu: { flex: 1 } });
