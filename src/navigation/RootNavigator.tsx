import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Drawer } from 'react-native-drawer-layout';
import { SafeAreaView } from 'react-native-safe-area-context';

import { setDrawerOpenedTimestamp } from '@/core/appActions';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color } from '@/core/theme';
import { backButton } from '@/platform/backButton';

import { AppStatusBar } from './AppStatusBar';
import { pressBack } from './back';
import { NavBar } from './navBar';
import {
  adoptSwipes,
  announceShown,
  didFocus,
  getShownKeys,
  navigator,
  onWillFocus,
  syncContainer,
} from './navigator';
import type { Route } from './pages';
import { PageStack } from './PageStack';
import { setNavigator } from './reducer';
import { SideMenu } from './SideMenu';
import { TabBar } from './TabBar';

/** Everything pages are shown in: the side menu, the bars and the stack of pages. */
export function RootNavigator() {
  const dispatch = useAppDispatch();
  const route = useAppSelector((state) => state.routerReducer.route) as Route | null;
  const { width } = useWindowDimensions();
  const [isDrawerOpen, setDrawerOpen] = useState(false);
  const drawerOpen = useRef(false);
  drawerOpen.current = isDrawerOpen;
  const openDrawer = useCallback(() => setDrawerOpen(true), []);
  const closeDrawer = useCallback(() => setDrawerOpen(false), []);

  useLayoutEffect(() => {
    dispatch(setNavigator(navigator));
    announceShown();
    return onWillFocus(closeDrawer);
  }, [dispatch, closeDrawer]);

  useEffect(
    () =>
      backButton.listen(() => {
        if (drawerOpen.current) {
          closeDrawer();
          return true;
        }
        return dispatch(pressBack());
      }),
    [dispatch, closeDrawer],
  );

  const focused = useRef('');
  const onStateChange = () => {
    adoptSwipes();
    const key = getShownKeys().at(-1) ?? '';
    if (key !== focused.current) {
      focused.current = key;
      didFocus();
    }
  };

  const hasNavBar = !!route && !route.navBarLockMode;
  // A browser window can be far wider than any phone.
  const drawerWidth = Platform.OS === 'web' ? Math.min(width * 0.9, 400) : width * 0.9;

  return (
    <Drawer
      open={isDrawerOpen}
      onOpen={openDrawer}
      onClose={closeDrawer}
      onTransitionEnd={(closing) => {
        if (!closing) {
          dispatch(setDrawerOpenedTimestamp());
        }
      }}
      drawerPosition="left"
      drawerType="front"
      swipeEnabled={!route?.drawerLockMode}
      drawerStyle={[styles.drawer, { width: drawerWidth }]}
      renderDrawerContent={() => (
        // A closed menu lies beside the screen; neither keyboard nor screen reader may wander into it.
        <View
          style={[styles.menu, isDrawerOpen ? null : styles.closedMenu]}
          accessibilityElementsHidden={!isDrawerOpen}
          importantForAccessibility={isDrawerOpen ? 'auto' : 'no-hide-descendants'}
        >
          <SideMenu navigator={navigator} />
        </View>
      )}
    >
      <SafeAreaView style={[styles.shell, hasNavBar && styles.shellWithBar]}>
        <AppStatusBar />
        {hasNavBar ? <NavBar {...route} navigator={navigator} openDrawer={openDrawer} /> : null}
        <View style={styles.pages}>
          <PageStack
            onReady={() => {
              syncContainer();
              onStateChange();
            }}
            onChange={onStateChange}
          />
        </View>
        {route && !route.tabBarLockMode ? <TabBar /> : null}
      </SafeAreaView>
    </Drawer>
  );
}

const styles = StyleSheet.create({
  drawer: { backgroundColor: Color.white },
  menu: { flex: 1 },
  // In a browser it stays visible while it slides out.
  closedMenu: Platform.select({
    web: { visibility: 'hidden', transitionProperty: 'visibility', transitionDelay: '300ms' } as ViewStyle,
    default: {},
  }),
  shell: { flex: 1, backgroundColor: Color.white },
  shellWithBar: { backgroundColor: Color.lightestGrey },
  pages: { flex: 1 },
});
