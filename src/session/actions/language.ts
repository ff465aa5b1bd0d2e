/*
 * Sets the new language first, then asks for the current company again, so that its texts, the
 * analytics traits and the titles of open pages follow in that order.
 */
import { analyticsActions } from '@/core/analytics';
import { setDeviceLanguage, underLoader } from '@/core/appActions';
import { CrashReporter } from '@/core/crashReporter';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { getCurrentInstance } from '../selectors';
import type { Instance } from '../types';
import { setupLocalisation, switchToInstance } from './instances';

const isLock = ({ title }: Route) => title === _navPages.LockScreen.title;

/** Changes the language of the app and gets the company's texts in it. Never rejects. */
export const changeLanguage = (language: string) =>
  underLoader(async (dispatch, getState) => {
    // Noted before the first wait, so a page opened meanwhile is not the one closed at the end. A
    // lock screen on top is skipped.
    const languagePage = navigator
      .getCurrentRoutes()
      .filter((route) => !isLock(route))
      .pop();
    try {
      await dispatch(setDeviceLanguage(language, true));
      const company = await dispatch(switchToInstance(getCurrentInstance(getState()) as Instance));
      dispatch(setupLocalisation(company.localisationStrings));
      await dispatch(analyticsActions.refreshTraits());
      const pages = _navPages as Record<string, { navTitle?: string } | undefined>;
      // Open routes carry their own copy of the title. One without a title in `_navPages` keeps
      // what it has.
      navigator.immediatelyResetRouteStack(
        navigator
          .getCurrentRoutes()
          .map((route) => ({ ...route, navTitle: pages[route.title]?.navTitle || route.navTitle })),
      );
      if (languagePage) {
        navigator.popPage(languagePage);
      }
    } catch (error) {
      // A failed step skips those after it, so the language page stays open.
      CrashReporter.notifyDefect(error);
    }
  });
