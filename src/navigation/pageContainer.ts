import { CommonActions, createNavigationContainerRef, type NavigationState } from '@react-navigation/native';

import type { PageContainer } from './navigator';

export const sceneName = 'page';
export const containerRef = createNavigationContainerRef<{ [sceneName]: undefined }>();

export const toRoutes = (keys: readonly string[]) => keys.map((key) => ({ key, name: sceneName }));

/** Asked for by a page that opens another as it appears: nothing reaches the container before all is drawn. */
let waiting: readonly string[] | undefined;

/** React Navigation, which moves the pages of a phone and lets people swipe them away. */
export const pageContainer: PageContainer = {
  getKeys: () => waiting ?? containerRef.current?.getRootState()?.routes.map(({ key }) => key),
  setKeys(keys) {
    waiting = containerRef.current ? undefined : keys;
    if (waiting) {
      queueMicrotask(applyWaiting);
      return;
    }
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

function applyWaiting() {
  const keys = waiting;
  waiting = undefined;
  // Without a container by now, the next one begins with the newest pages.
  if (keys && containerRef.current) {
    pageContainer.setKeys(keys);
  }
}
