import type { Navigator } from './navigator';
import { _navPages, type Route } from './pages';

/**
 * The navigator as a page gets it for one visit. On a phone a page still takes touches while another slides over
 * it or while it slides away itself, so the second of two taps finds its work done.
 */
export function toPageNavigator(navigator: Navigator, route: Route): Navigator {
  let opened: Route | undefined;
  return {
    ...navigator,
    push(next) {
      const isSecondTap = opened?.title === next.title && navigator.isOpen(opened);
      if (!isSecondTap || navigator.isPresented(route)) {
        opened = next;
        navigator.push(next);
      }
    },
    pop() {
      // The lock lies over the pages, where a plain `pop` doesn't reach it.
      if (route.title === _navPages.LockScreen.title) {
        navigator.popPage(route);
      } else if (navigator.isOpen(route)) {
        navigator.pop();
      }
    },
  };
}
