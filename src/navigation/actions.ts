import type { AppThunk } from '@/core/store';
import { isDashboardAvailable } from '@/session/selectors';

import { getPresentedRoute, navigator, setBar } from './navigator';
import { _navPages, type Route } from './pages';

export { setClockingTab, setClockOutTab, setMessagesTab, setNavigator } from './reducer';

/**
 * Changes the bars and leaves the pages alone: a copy of the page's own route retitles it, another record stands
 * in for it, as the employee search does over a manager's list.
 */
export const setRoute =
  (route: Route): AppThunk =>
  () =>
    setBar(route);

/** Changes the title of the page that shows. A page that may be covered by then uses `navigator.update`. */
export const setNavigationTitle =
  (navTitle = ''): AppThunk =>
  () =>
    navigator.update(getPresentedRoute(), { navTitle });

/** Where a session begins: the dashboard for a manager who has one, else the messages. */
export const navigateToDefaultScreen = (): AppThunk => (_dispatch, getState) => {
  const state = getState();
  const hasDashboard = state.userReducer.isManagerRole && isDashboardAvailable(state);
  navigator.resetTo({ ...(hasDashboard ? _navPages.MSSDashboardPage : _navPages.MessagesPage) });
};
