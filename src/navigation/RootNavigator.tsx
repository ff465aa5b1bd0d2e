import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { setDrawerOpenedTimestamp } from '@/core/appActions';
import { c } from '@/core/constants';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, MaxPageWidth } from '@/core/theme';
import { backButton } from '@/platform/backButton';

import { AppStatusBar } from './AppStatusBar';
import { pressBack } from './back';
import { useBars } from './bars';
import { Drawer } from './Drawer';
import { hasSwipeBack, onStackChange } from './navigator';
import { PageStack } from './PageStack';

/** Everything pages are shown in: the side menu, the bars and the stack of pages. */
export function RootNavigator() {
  const dispatch = useAppDispatch();
  const route = useAppSelector((state) => state.routerReducer.route);
  const { width, scale } = useWindowDimensions();
  const [isDrawerOpen, setDrawerOpen] = useState(false);
  const drawerOpen = useRef(false);
  drawerOpen.current = isDrawerOpen;
  const openDrawer = useCallback(() => setDrawerOpen(true), []);
  const closeDrawer = useCallback(() => setDrawerOpen(false), []);

  useLayoutEffect(() => onStackChange((isPresenting) => isPresenting && closeDrawer()), [closeDrawer]);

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

  // Android draws the app under its own bars, and then leaves the room for the keyboard to the app as well.
  const keyboardRoom = useAppSelector((state) =>
    c.IS_ANDROID ? state.appSettingsReducer.keyboardIndent : 0,
  );

  const hasNavBar = !!route && !route.navBarLockMode;
  const hasTabBar = !!route && !route.tabBarLockMode;
  const bars = useBars(hasNavBar || hasTabBar);
  // A browser window can be far wider than any phone.
  const drawerWidth = Platform.OS === 'web' ? Math.min(width * 0.9, 400) : width * 0.9;

  // Somebody who changes the display size of an Android phone would keep texts and icons of the old one. Drawn anew, a
  // form would lose what was typed: it waits for the next main page.
  const drawnScale = useRef(scale);
  if (!route?.tabBarLockMode) drawnScale.current = scale;

  return (
    <View key={Platform.OS === 'web' ? undefined : drawnScale.current} style={styles.window}>
      <View style={styles.column}>
        <Drawer
          isOpen={isDrawerOpen}
          onMove={setDrawerOpen}
          onOpened={() => dispatch(setDrawerOpenedTimestamp())}
          // From the same edge an iPhone goes back.
          canSwipe={!route?.drawerLockMode && !(c.IS_IOS && hasSwipeBack(route?.visit))}
          width={drawerWidth}
          menu={bars ? <bars.SideMenu /> : null}
        >
          {/* Pages lie within the safe area and leave no room of their own. */}
          <SafeAreaView style={[styles.shell, hasNavBar && styles.shellWithBar]}>
            <AppStatusBar />
            {bars && hasNavBar ? <bars.NavBar style={route.style} openDrawer={openDrawer} /> : null}
            <View role="main" testID="pages" style={[styles.pages, { marginBottom: keyboardRoom }]}>
              <PageStack />
            </View>
            {bars && hasTabBar ? <bars.TabBar /> : null}
          </SafeAreaView>
        </Drawer>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: Color.border },
  column: { flex: 1, width: '100%', maxWidth: MaxPageWidth },
  shell: { flex: 1, backgroundColor: Color.white },
  shellWithBar: { backgroundColor: Color.lightestGrey },
  pages: { flex: 1 },
});
