import { provide } from '@/core/parts';
import { dictionaries, l, screenTexts } from '@/localisation/l';
import { t } from '@/localisation/t';
import { _navPages } from '@/navigation/pages';
import { changeLanguage } from '@/session/actions/language';
import { logout } from '@/session/actions/logout';
import { ssoClient } from '@/session/sso/client';

/** What the lower modules need of those above them. */
provide({
  l,
  screenTexts,
  t,
  dictionaries,
  _navPages,
  logout,
  changeLanguage,
  getSsoAccessToken: () => ssoClient.getAccessToken(),
  requestNps: (trigger) => async (dispatch) =>
    dispatch((await import('@/Scenes/NPS/actions')).requestNps(trigger)),
  prepareNpsForTest: () => async (dispatch) =>
    dispatch((await import('@/Scenes/NPS/actions')).prepareNpsForTest()),
  searchEmpoyees: (text, pageEnumeration) => async (dispatch) =>
    dispatch((await import('@/Scenes/Filters/actions')).searchEmpoyees(text, pageEnumeration)),
  fetchChats: () => async (dispatch) => dispatch((await import('@/Scenes/Messages/actions')).fetchChats()),
  fetchNotifications: () => async (dispatch) =>
    dispatch((await import('@/Scenes/Messages/actions')).fetchNotifications()),
  markNotificationsAsRead: (keys) => async (dispatch) =>
    dispatch((await import('@/Scenes/Messages/actions')).markNotificationsAsRead(keys)),
  redirectToDialog: (employee) => async (dispatch) =>
    dispatch((await import('@/Scenes/Messages/dialog')).redirectToDialog(employee)),
  getDashboardData: () => async (dispatch) =>
    dispatch((await import('@/Scenes/Dashboard/actions')).getDashboardData()),
  getEmployees: (query) => async (dispatch) =>
    dispatch((await import('@/Scenes/Timesheets/employees/actions')).getEmployees(query)),
  getApprovalsData: () => async (dispatch) =>
    dispatch((await import('@/Scenes/Approvals/actions')).getApprovalsData()),
  reloadAuthorisedDay: () => async (dispatch) =>
    dispatch((await import('@/Scenes/TimesheetAuthorisation/actions')).reloadDay()),
  getOffers: () => async (dispatch) => dispatch((await import('@/Scenes/Offers/actions')).getOffers()),
});
