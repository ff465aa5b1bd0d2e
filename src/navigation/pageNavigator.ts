import type { Navigator } from './navigator';
import { _navPages, type Route } from './pages';

/** The navigator as a page gets it for one visit. */
export function toPageNavigator(navigator: Navigator, route: Route): Navigator {
  let opened: Route | undefined;
  return {
    ...navigator,
    push(next) {
      // On a phone a page still takes touches while the one that it opened slides in: a double tap opens one.
      const isSecondTap = opened?.title === next.title && navigator.isOpen(opened);
      if (!isSecondTap || navigator.isPresented(route)) {
        opened = next;
        navigator.push(next);
      }
    },
    // The lock lies over the pages, where a plain `pop` doesn't reach it.
    ...(route.title === _navPages.LockScreen.title && { pop: () => navigator.popPage(route) }),
  };
}
