import { CommonActions, createNavigationContainerRef, type NavigationState } from '@react-navigation/native';

import type { PageContainer } from './navigator';

export const sceneName = 'page';
export const containerRef = createNavigationContainerRef<{ [sceneName]: undefined }>();

export const toRoutes = (keys: readonly string[]) => keys.map((key) => ({ key, name: sceneName }));

/** React Navigation, which moves the pages of a phone and lets people swipe them away. */
export const pageContainer: PageContainer = {
  getKeys: () => (containerRef.getRootState()?.routes ?? []).map(({ key }) => key),
  setKeys(keys) {
    const state = containerRef.getRootState();
    if (!state || state.routes.map(({ key }) => key).join() === keys.join()) {
      return;
    }
    const known = new Map(state.routes.map((route) => [route.key, route]));
    containerRef.dispatch(
      CommonActions.reset({
        ...state,
        routes: toRoutes(keys).map((route) => known.get(route.key) ?? route),
        index: keys.length - 1,
      } as NavigationState),
    );
  },
};
