/*
 * Checks which tabs getTabs derives from a plain state object, without rendering or a store. Each
 * case adjusts a fresh state, names the page in front and lists the expected tabs as short texts.
 */
import { freshInitialState } from '@/core/state';

import { _navPages, type PageName } from '../pages';
import { getTabs } from './tabs';

type Setup = (state: ReturnType<typeof freshInitialState>) => void;

/**
 * The four permissions are switched off before set runs, so a case grants just what it needs and
 * its changes win.
 */
const shownFor = (set: Setup, title: PageName) => {
  const state = freshInitialState();
  state.routerReducer.route = { ..._navPages[title] };
  state.accessLevelPermissionsReducer.canViewTimesheets = false;
  state.accessLevelPermissionsReducer.canClockIn = false;
  state.accessLevelPermissionsReducer.canViewTimesheetAuthorization = false;
  state.accessLevelPermissionsReducer.canViewLeaveAuthorisation = false;
  set(state);
  // Gives name, badge and a star for the active tab. A badge of 0 is kept, as in "ess-messages-tab
  // 0*", while a missing one leaves the space: "ess-calendar-tab ".
  return getTabs(state)?.shown.map(
    ({ name, badge, isActive }) => `${name} ${badge ?? ''}${isActive ? '*' : ''}`,
  );
};

const asManager: Setup = (state) => {
  state.userReducer.isManagerRole = true;
};

// A case without a fourth value runs on MessagesPage. An expected undefined means no tab bar at
// all.
test.each<[string, Setup, string[] | undefined, PageName?]>([
  ['an employee with no further rights', () => {}, ['ess-messages-tab 0*', 'ess-calendar-tab ']],
  [
    'an employee with all of them',
    (state) => {
      state.userReducer.attendanceShiftOffersSupported = true;
      state.accessLevelPermissionsReducer.canViewTimesheets = true;
      state.accessLevelPermissionsReducer.canClockIn = true;
      state.offersReducer.offersBadge = 2;
      state.messagesReducer.messagesBadge = 120;
    },
    [
      'ess-messages-tab 120',
      'ess-calendar-tab ',
      'ess-offers-tab 2',
      'ess-timesheets-tab ',
      'ess-clockin-tab *',
    ],
    'ClockingPage',
  ],
  ['a manager with no further rights', asManager, ['mss-messages-tab 0*', 'mss-attendance-tab ']],
  ['a manager who searches', asManager, ['mss-messages-tab 0', 'mss-attendance-tab '], 'EmployeeSearchPage'],
  [
    'selected messages',
    (state) => {
      state.messagesReducer.isMessagesBulkActionsMode = true;
    },
    undefined,
  ],
  [
    'another page while timesheets stay selected',
    (state) => {
      // Called as a function to combine the manager role with a selection. The selection belongs
      // to timesheets, so on Attendance the bar must stay.
      asManager(state);
      state.timesheetAuthorisationReducer.multiselectMode = true;
    },
    ['mss-messages-tab 0', 'mss-attendance-tab *'],
    'Attendance',
  ],
])('tabs of %s', (_name, set, expected, title = 'MessagesPage') => {
  expect(shownFor(set, title)).toEqual(expected);
});
