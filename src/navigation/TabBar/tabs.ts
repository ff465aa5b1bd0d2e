/*
 * Works out from the store's state which tabs a person gets. A table ties each automation id to a
 * page, an icon and a label getter that reads the current language's texts. `getTabs` picks ids by
 * role and permission, then looks up each one's page to find its badge and whether it is the open
 * one. It only reads the state, so the same state gives the same tabs.
 */
import { Icon, type IconName } from '@/components/Icon';
import type { RootState } from '@/core/state';
import type { ScreenTexts } from '@/localisation/l';

import type { PageName } from '../pages';

interface Tab {
  page: PageName;
  icon: IconName;
  label: (texts: ScreenTexts) => string;
}

/**
 * One record under two ids, the employee's and the manager's, so a change here reaches both roles.
 */
const messages: Tab = {
  page: 'MessagesPage',
  icon: Icon.kw.messages,
  label: ({ Messages }) => Messages.tab_Messages,
};

/** By automation id. */
export const tabs = {
  'ess-messages-tab': messages,
  'ess-calendar-tab': {
    page: 'CalendarPage',
    icon: Icon.kw.calendar,
    label: ({ Calendar }) => Calendar.tab_Calendar,
  },
  'ess-offers-tab': {
    page: 'OffersPage',
    icon: Icon.kw.offers,
    label: ({ OffersAndBids }) => OffersAndBids.tab_Offers,
  },
  'ess-timesheets-tab': {
    page: 'Timesheets',
    icon: Icon.kw.timesheets,
    label: ({ TimesheetEditor }) => TimesheetEditor.tab_Timesheet,
  },
  'ess-clockin-tab': {
    page: 'ClockingPage',
    icon: Icon.kw.clocking,
    label: ({ Clocking }) => Clocking.tab_Clocking,
  },
  'mss-messages-tab': messages,
  'mss-attendance-tab': {
    page: 'Attendance',
    icon: Icon.kw.attendance,
    label: ({ Attendance }) => Attendance.tab_Attendance,
  },
  'mss-timesheet-auth-tab': {
    page: 'TimesheetAuthorisation',
    icon: Icon.kw.authorisation,
    label: ({ TimesheetAuthorisation }) => TimesheetAuthorisation.tab_Authorisation,
  },
  'mss-approvals-tab': {
    page: 'Approvals',
    icon: Icon.kw.authorise,
    label: ({ LeaveApprovals }) => LeaveApprovals.tab_Approvals,
  },
} satisfies Record<string, Tab>;

/**
 * `satisfies` checks the entries but keeps their literal keys; annotated as `Record<string, Tab>`,
 * this type would widen to `string`.
 */
export type TabName = keyof typeof tabs;

export interface TabsContent {
  id: 'employee-tabs' | 'manager-tabs';
  shown: { name: TabName; badge?: number; isActive: boolean }[];
}

/** The tabs to show; null while the page needs their place for actions on several rows. */
export function getTabs(state: RootState): TabsContent | null {
  // Without a route the title is undefined: no tab is active and neither selection mode below
  // hides the bar.
  const title = state.routerReducer.route?.title;
  const { isManagerRole, attendanceShiftOffersSupported } = state.userReducer;
  const { messagesBadge, isMessagesBulkActionsMode } = state.messagesReducer;
  const can = state.accessLevelPermissionsReducer;
  if (
    (title === 'TimesheetAuthorisation' && state.timesheetAuthorisationReducer.multiselectMode) ||
    (title === 'MessagesPage' && isMessagesBulkActionsMode)
  ) {
    return null;
  }
  // The order here is the order shown. A missing permission leaves false in the id's place, which
  // `flatMap` drops below.
  const names: (TabName | false)[] = isManagerRole
    ? [
        'mss-messages-tab',
        'mss-attendance-tab',
        can.canViewTimesheetAuthorization && 'mss-timesheet-auth-tab',
        can.canViewLeaveAuthorisation && 'mss-approvals-tab',
      ]
    : [
        'ess-messages-tab',
        'ess-calendar-tab',
        attendanceShiftOffersSupported && 'ess-offers-tab',
        can.canViewTimesheets && 'ess-timesheets-tab',
        can.canClockIn && 'ess-clockin-tab',
      ];
  // Keyed by page, not by tab id, so one count serves both messages tabs. Pages not listed get an
  // undefined badge.
  const badges: Partial<Record<PageName, number>> = {
    MessagesPage: messagesBadge,
    OffersPage: state.offersReducer.offersBadge,
  };
  return {
    id: isManagerRole ? 'manager-tabs' : 'employee-tabs',
    shown: names.flatMap((name) => {
      if (!name) {
        return [];
      }
      const page: PageName = tabs[name].page;
      // With `CalendarPage` open only `ess-calendar-tab` is active; on a page without a tab, such
      // as `Dialog`, none is.
      return [{ name, badge: badges[page], isActive: page === title }];
    }),
  };
}
