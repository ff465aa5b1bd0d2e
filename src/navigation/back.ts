import type { AppThunk } from '@/core/store';
import { backButton } from '@/platform/backButton';

import { getPageBelow, navigator } from './navigator';
import { _navPages, type Route } from './pages';
import { setClockOutTab } from './reducer';

/** On these a back press leaves the app. */
const exits: readonly string[] = [
  'LockScreen',
  'LoginPage',
  'ClockingPage',
  'CalendarPage',
  'Timesheets',
  'AfterSplash',
];

type LeaveGuard = (route: Route) => boolean;

let leaveGuard: LeaveGuard | null = null;

/**
 * The guard is asked before a back press closes a page, and answers true when it takes the press over, for
 * example to ask about unsaved changes. Returns the way to take it off.
 */
export function guardLeaving(guard: LeaveGuard): () => void {
  leaveGuard = guard;
  return () => {
    if (leaveGuard === guard) {
      leaveGuard = null;
    }
  };
}

let isStartAwaited = false;

/** Start-up is on its way to a notification that was opened: a back press must not leave the app meanwhile. */
export const awaitStart = () => {
  isStartAwaited = true;
};

export const resetToLoginPage = () => navigator.resetTo({ ..._navPages.LoginPage });

/** Start-up's own page is no place to return to: its sequence is over. */
export const isAboveStart = () => getPageBelow()?.title === _navPages.AfterSplash.title;

/** The hardware back button, and the browser's. Answers whether the press is dealt with. */
export const pressBack = (): AppThunk<boolean> => (dispatch, getState) => {
  const { route, clockOutTab } = getState().routerReducer;
  const title = route?.title;
  if (title === _navPages.ClockingPage.title && clockOutTab) {
    dispatch(setClockOutTab(false));
    return true;
  }
  if (!route || !title || exits.includes(title)) {
    if (isStartAwaited && title === _navPages.AfterSplash.title) {
      return true;
    }
    backButton.leave();
    return true;
  }
  if (leaveGuard?.(route)) {
    return true;
  }
  if (isAboveStart()) {
    resetToLoginPage();
  } else {
    navigator.pop();
  }
  return true;
};
