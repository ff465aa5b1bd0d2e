import { createLatest } from '@/core/helpers/latest';
import type { RootState } from '@/core/state';
import { store, type AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import { showAlert } from '@/platform/alert';
import { logout, whileLoggingOut } from '@/session/actions/logout';
import { isLoggedIn } from '@/session/selectors';

import { isLocked } from '../LockLayer';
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

export const isOnboardingLink = (url: string): boolean => {
  const { email, code } = parseOnboardingLink(url);
  return Boolean(email && code);
};

/** Mail programs escape the "@". A plus sign stays one: addresses may have it. */
const toPlain = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

export const openOnboarding = (url: string): void => {
  const { email, code } = parseOnboardingLink(url);
  navigator.immediatelyResetRouteStack([
    { ..._navPages.LoginPage },
    { ..._navPages.EnterOnboardingCode, pageProps: { email: toPlain(email), code: toPlain(code) } },
  ]);
};

const links = createLatest();

/** The app may still be on its way to the front, and the lock comes up as it gets there. */
const isInFront = (state: RootState): boolean =>
  !isLocked(state) && !['background', 'inactive'].includes(state.appSettingsReducer.appState ?? '');

const untilInFront = (): Promise<void> =>
  new Promise((resolve) => {
    const check = () => {
      if (isInFront(store.getState())) {
        stop();
        resolve();
      }
    };
    const stop = store.subscribe(check);
    check();
  });

/** Anybody can send a link, so it ends no session unasked. */
const mayEndSession = async (): Promise<boolean> => {
  const { Account, Common, Navigation } = screenTexts;
  const pressed = await showAlert(Account.ttl_LeaveForOnboarding, Account.msg_LeaveForOnboarding, [
    { text: Common.btn_Cancel, isCancel: true },
    { text: Navigation.menu_Logout },
  ]);
  return pressed === 1;
};

/**
 * Opens the onboarding of a link, after a question when somebody is signed in. Answers false when it is no
 * onboarding link.
 */
export const proceedToOnboardingWithLink =
  (url: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!getState().appSettingsReducer.regionId || !isOnboardingLink(url)) {
      return false;
    }
    const isNewest = links.ask();
    if (isLoggedIn(getState())) {
      await untilInFront();
      if (!isNewest() || (isLoggedIn(getState()) && !(await mayEndSession()))) {
        return true;
      }
      await dispatch(logout());
    }
    // A session that has just been refused may still be on its way to the login page.
    await whileLoggingOut();
    openOnboarding(url);
    return true;
  };
