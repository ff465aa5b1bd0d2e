/*
 * Holds the navigation state that other code reads from the store: the navigator, the current
 * route and the chosen tabs. Each action replaces a single field and leaves the others as they
 * are.
 */
import { actionTypes } from '@/core/actionTypes';
import type { MessagesTab } from '@/core/codes';
import { injectReducer } from '@/core/reducer';
import { initialState, type RootState } from '@/core/state';
import type { Navigator, Route } from '@/core/state/router';

type RouterState = RootState['routerReducer'];
/**
 * The field name must match the one that setClockingTab and setClockOutTab put into their actions.
 */
type Flagged = { boolean: boolean };

export const setNavigator = (navigator: Navigator) => ({ type: actionTypes.SET_NAVIGATOR, navigator });

/** Only for the navigator, whose list tells the current page; others use `setRoute` of `./actions`. */
export const showRoute = (route: Route) => ({ type: actionTypes.SET_ROUTE, route });

export const setClockingTab = (boolean: boolean) => ({ type: actionTypes.SET_CLOCKING_TAB, boolean });

export const setClockOutTab = (boolean: boolean) => ({ type: actionTypes.SET_CLOCK_OUT_TAB, boolean });

/**
 * Sets the tab only and opens no page; callers move the navigator themselves.
 */
export const setMessagesTab = (page: MessagesTab) => ({ type: actionTypes.SET_MESSAGES_TAB, page });

export const routerReducer = injectReducer(initialState.routerReducer, {
  [actionTypes.SET_NAVIGATOR]: (state: RouterState, { navigator }: { navigator: Navigator }) => ({
    ...state,
    navigator,
  }),
  // The route is replaced whole, not merged, so no data of the page before remains. Push handling
  // compares its title and data to tell which chat is open.
  [actionTypes.SET_ROUTE]: (state: RouterState, { route }: { route: Route }) => ({ ...state, route }),
  [actionTypes.SET_CLOCKING_TAB]: (state: RouterState, { boolean }: Flagged) => ({
    ...state,
    clockingTab: boolean,
  }),
  [actionTypes.SET_CLOCK_OUT_TAB]: (state: RouterState, { boolean }: Flagged) => ({
    ...state,
    clockOutTab: boolean,
  }),
  [actionTypes.SET_MESSAGES_TAB]: (state: RouterState, { page }: { page: MessagesTab }) => ({
    ...state,
    messagesTab: page,
  }),
});
