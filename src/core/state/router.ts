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

  /** `LeaveDetails` */
  LeaveRequestGuidKeys?: string[];

  /** `FilteredEmployeesPage` */
  inputText?: string;
  needInitialFetch?: boolean;
  pageEnumeration?: MssPageEnum | null;

  /** The pickers of the onboarding forms: the field that they fill, and the keys that lead to its record. */
  field?: string;
  path?: string[];
  /** `TFNOptions` */
  defaultChoices?: string[];
  dropDownTitle?: string;
}

export interface RouterState {
  /** The page that shows. */
  route: Route | null;
  /** The app's stack navigator (`@/navigation/navigator`), once it has drawn its first page. */
  navigator: any;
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
