import type { AppThunk } from '@/core/store';
import { isDashboardAvailable } from '@/session/selectors';

import { navigator } from './navigator';
import { _navPages } from './pages';
import { setRoute } from './reducer';

export { setClockingTab, setClockOutTab, setMessagesTab, setNavigator, setRoute } from './reducer';

/** Changes the title in the navigation bar; the page in the stack stays as it is. */
export const setNavigationTitle =
  (navTitle = ''): AppThunk =>
  (dispatch, getState) => {
    dispatch(setRoute({ ...getState().routerReducer.route, navTitle }));
  };

/** Where a session begins: the dashboard for a manager who has one, else the messages. */
export const navigateToDefaultScreen = (): AppThunk => (_dispatch, getState) => {
  const state = getState();
  const hasDashboard = state.userReducer.isManagerRole && isDashboardAvailable(state);
  navigator.resetTo({ ...(hasDashboard ? _navPages.MSSDashboardPage : _navPages.MessagesPage) });
};
