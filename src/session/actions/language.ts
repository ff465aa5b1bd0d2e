import { analyticsActions } from '@/core/analytics';
import { hideGlobalLoader, setDeviceLanguage, showGlobalLoader } from '@/core/appActions';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { AppThunk } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { getCurrentInstance } from '../selectors';
import type { Instance } from '../types';
import { setupLocalisation, switchToInstance } from './instances';

/** Changes the language of the app and gets the company's texts in it. */
export const changeLanguage =
  (language: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isLock = ({ title }: { title: string }) => title === _navPages.LockScreen.title;
    const languagePage = navigator
      .getCurrentRoutes()
      .filter((route) => !isLock(route))
      .pop();
    dispatch(showGlobalLoader());
    try {
      await dispatch(setDeviceLanguage(language, true));
      const company = await dispatch(switchToInstance(getCurrentInstance(getState()) as Instance));
      dispatch(setupLocalisation(company.localisationStrings));
      await dispatch(analyticsActions.refreshTraits());
      const pages = _navPages as Record<string, { navTitle?: string } | undefined>;
      navigator.immediatelyResetRouteStack(
        navigator
          .getCurrentRoutes()
          .map((route) => ({ ...route, navTitle: pages[route.title]?.navTitle || route.navTitle })),
      );
      if (languagePage) {
        navigator.popPage(languagePage);
      }
    } catch (error) {
      ErrorExt.log(error);
    } finally {
      dispatch(hideGlobalLoader());
    }
  };
