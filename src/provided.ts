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
  getEmployees: (query) => async (dispatch) =>
    dispatch((await import('@/Scenes/Timesheets/employees/actions')).getEmployees(query)),
  searchEmpoyees: (text, pageEnumeration) => async (dispatch) =>
    dispatch((await import('@/Scenes/Filters/actions')).searchEmpoyees(text, pageEnumeration)),
  reloadAuthorisedDay: () => async (dispatch) =>
    dispatch((await import('@/Scenes/TimesheetAuthorisation/actions')).reloadDay()),
  getOffers: () => async (dispatch) => dispatch((await import('@/Scenes/Offers/actions')).getOffers()),
});
