import { CommonActions, createNavigationContainerRef, type NavigationState } from '@react-navigation/native';

import type { PageContainer } from './pageContainer.types';

export const sceneName = 'page';
export const containerRef = createNavigationContainerRef<{ [sceneName]: undefined }>();

export const toRoutes = (keys: readonly string[]) => keys.map((key) => ({ key, name: sceneName }));

export const pageContainer: PageContainer = {
  isReady: () => containerRef.isReady(),
  getKeys: () => (containerRef.getRootState()?.routes ?? []).map(({ key }) => key),
  setKeys(keys) {
    const state = containerRef.getRootState();
    if (!state) {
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
