import { isAppAway } from '@/core/appSettings/selectors';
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

const readLink = (url: string): { email: string; code: string } => {
  const { email, code } = parseOnboardingLink(url);
  return { email: toPlain(email), code: toPlain(code) };
};

export const openOnboarding = (url: string): void =>
  navigator.immediatelyResetRouteStack([
    { ..._navPages.LoginPage },
    { ..._navPages.EnterOnboardingCode, pageProps: readLink(url) },
  ]);

/** On each way through an onboarding one of them lies in the stack. */
const beginnings = [
  _navPages.SetPassword,
  _navPages.ValidateOnboardingPassword,
  _navPages.Step1Page,
  _navPages.SigningDocuments,
].map(({ title }) => title);

/** Whether there is work that a new beginning would lose. On the final page everything has been sent. */
const isOnboardingOpen = (): boolean => {
  const titles = navigator.getCurrentRoutes().map(({ title }) => title);
  return (
    titles.at(-1) !== _navPages.OnboardingFinal.title && beginnings.some((each) => titles.includes(each))
  );
};

const isOpenAlready = (url: string, { authorizationReducer }: RootState): boolean => {
  const { email, code } = readLink(url);
  const { onboardingEmail = '', onboardingCode } = authorizationReducer;
  return (
    isOnboardingOpen() && code === onboardingCode && email.toLowerCase() === onboardingEmail.toLowerCase()
  );
};

const links = createLatest();

/** The app may still be on its way to the front, and the lock comes up as it gets there. */
const isInFront = (state: RootState): boolean => !isLocked(state) && !isAppAway(state);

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

/** Anybody can send a link, so it ends no session and no other onboarding unasked. */
const mayLeave = async (state: RootState): Promise<boolean> => {
  const { Account, Common, Navigation, Onboarding } = screenTexts;
  if (isLoggedIn(state)) {
    const pressed = await showAlert(Account.ttl_LeaveForOnboarding, Account.msg_LeaveForOnboarding, [
      { text: Common.btn_Cancel, isCancel: true },
      { text: Navigation.menu_Logout },
    ]);
    return pressed === 1;
  }
  if (isOnboardingOpen()) {
    const pressed = await showAlert(Onboarding.ttl_Onboarding, Onboarding.dlg_QuitWithoutChanges, [
      { text: Common.btn_No, isCancel: true },
      { text: Common.btn_Yes },
    ]);
    return pressed === 1;
  }
  return true;
};

/**
 * Opens the onboarding of a link, after a question when somebody is signed in or fills in another one. People come
 * back by the link to the one that is open, so there it changes nothing. Answers false when it is no onboarding link.
 */
export const proceedToOnboardingWithLink =
  (url: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!getState().appSettingsReducer.regionId || !isOnboardingLink(url)) {
      return false;
    }
    if (isOpenAlready(url, getState())) {
      return true;
    }
    const isNewest = links.ask();
    const wasLoggedIn = isLoggedIn(getState());
    if (wasLoggedIn || isOnboardingOpen()) {
      await untilInFront();
      if (!isNewest() || !(await mayLeave(getState()))) {
        return true;
      }
    }
    if (wasLoggedIn) {
      await dispatch(logout());
    }
    // A session that has just been refused may still be on its way to the login page.
    await whileLoggingOut();
    openOnboarding(url);
    return true;
  };
