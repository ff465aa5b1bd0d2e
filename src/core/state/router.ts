import type { StyleProp, ViewStyle } from 'react-native';

import type { MssPageEnum } from '@/core/codes';

import type { AttendanceShift } from './attendance';

/** How a page enters and leaves the stack. A page without one shows at once. */
export interface SceneConfig {
  transition: 'pushFromRight' | 'floatFromBottom' | 'none';
  /** null: no swipe back. */
  gestures?: null;
}

/** A page of the app: what its bars, its lock and its transition are. */
export interface NavPage<Data = any> {
  /** The page's name: key of the page registry, and what identifies the page everywhere. */
  title: string;
  navTitle: string;
  /** The app area; only the employee search reads it: 1 attendance, 2 authorisation, 3 leave approvals. */
  index: number;
  drawerLockMode: boolean;
  tabBarLockMode: boolean;
  navBarLockMode?: boolean;
  /** Whether the lock screen may cover this page. */
  isProtected: boolean;
  navBarLeftIcon?: string;
  navBarRightIcon?: string;
  sceneConfig?: SceneConfig;
  data?: Data;
}

/**
 * One visit of a page: a copy of its record with the arguments of the visit. Most pages take them in `data` or
 * `pageProps`; what a few take as fields of their own is named here, so that a misspelt one doesn't compile.
 */
export interface Route<Data = any> extends NavPage<Data> {
  /** Names the visit; set by the navigator, and kept by every copy of the route. */
  visit?: string;
  /** Handed to the screen as inputs of its own. */
  pageProps?: Record<string, any>;
  /** Of the navigation bar. */
  style?: StyleProp<ViewStyle>;
  /** The search field of the bar takes the focus. */
  autoFocus?: boolean;
  /** Runs instead of the navigation bar's own left action. */
  navBarLeftCallback?: () => void;

  /** `AttendanceDetails` */
  shift?: AttendanceShift;
  isLate?: boolean;
  /** Opened from the dashboard's list, which has filters of its own. */
  isFromDashboard?: boolean;

  /** `LeaveDetails` */
  LeaveRequestGuidKeys?: string[];

  /** `FilteredEmployeesPage` */
  inputText?: string;
  needInitialFetch?: boolean;
  pageEnumeration?: MssPageEnum | null;

  /** The pickers of the onboarding forms: the field that they fill, and the keys that lead to its record. */
  field?: string;
  path?: readonly string[];
}

/** The one stack of pages. Every operation works at once, also while pages move. */
export interface Navigator {
  /** Shows a page above the presented one. */
  push: (route: Route) => void;
  /** Closes the presented page; on the first page it does nothing. After an answer use `popPage`. */
  pop: () => void;
  /** Closes this very visit, wherever it lies, and does nothing when it is gone. */
  popPage: (route: Route) => void;
  resetTo: (route: Route) => void;
  replace: (route: Route) => void;
  replacePreviousAndPop: (route: Route) => void;
  popToRoute: (route: Route) => void;
  /** Presents a page of the stack; those above it stay until the next push or pop. */
  jumpTo: (route: Route) => void;
  /** Routes taken from `getCurrentRoutes`, copies of them included, keep their screens. */
  immediatelyResetRouteStack: (routes: Route[]) => void;
  /** The routes of the stack, first page first, a showing lock last. */
  getCurrentRoutes: () => Route[];
  /** Changes the title or the arguments of this very visit, also while it is covered; the page itself stays as it is. */
  update: (route: Route, changes: Partial<Route>) => void;
  /** Whether this very visit is still in the stack. */
  isOpen: (route: Route) => boolean;
  /** Whether it is the one that is presented; a lock above it doesn't count. */
  isPresented: (route: Route) => boolean;
  /** One callback for the whole app, called after each page has come into focus. */
  onFocus: (callback: () => void) => () => void;
}

export interface RouterState {
  /** What the bars and the lock go by: the route of the page that shows, as the navigator gives it. */
  route: Route | null;
  /** Once it has drawn its first page. */
  navigator: Navigator | null;
  clockingTab: boolean;
  clockOutTab: boolean;
  /** See `MessagesTab`. */
  messagesTab: number;
}

export const initialRouter = (): RouterState => ({
  route: null,
  navigator: null,
  clockingTab: false,
  clockOutTab: false,
  messagesTab: 0,
});
