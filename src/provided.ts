import { provide } from '@/core/late';
import { dictionaries, l } from '@/localisation/l';
import { t } from '@/localisation/t';
import { _navPages } from '@/navigation/pages';
import { changeLanguage } from '@/session/actions/language';
import { logout } from '@/session/actions/logout';
import { ssoClient } from '@/session/sso/client';

/** What the lower modules need of those above them. */
provide({
  l,
  t,
  dictionaries,
  _navPages,
  logout,
  changeLanguage,
  getSsoAccessToken: () => ssoClient.getAccessToken(),
});
