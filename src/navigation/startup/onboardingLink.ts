import type { AppThunk } from '@/core/store';
import { logout } from '@/session/actions/logout';
import { isLoggedIn } from '@/session/selectors';

import { navigator } from '../navigator';
import { _navPages } from '../pages';

/** The last non-empty value of a query field, as it stands in the address. */
const valueOf = (pieces: string[], name: string) =>
  pieces
    .filter((piece) => piece.startsWith(`${name}=`) && piece.length > name.length + 1)
    .map((piece) => piece.slice(name.length + 1))
    .at(-1) ?? '';

export function parseOnboardingLink(url = ''): { email: string; code: string } {
  const pieces = (url.split('?')[1] ?? '').split('&');
  return { email: valueOf(pieces, 'email'), code: valueOf(pieces, 'code') };
}

/** Opens the onboarding of a link. Answers false when it is no onboarding link. */
export const proceedToOnboardingWithLink =
  (url: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { email, code } = parseOnboardingLink(url);
    if (!getState().appSettingsReducer.regionId || !email || !code) {
      return false;
    }
    if (isLoggedIn(getState())) {
      await dispatch(logout());
    }
    navigator.immediatelyResetRouteStack([
      { ..._navPages.LoginPage },
      { ..._navPages.EnterOnboardingCode, pageProps: { email, code } },
    ]);
    return true;
  };
