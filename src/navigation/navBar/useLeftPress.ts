import { useCallback, useEffect } from 'react';

import { eventEmitter } from '@/core/emitter';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import type { LeaveDialog } from '@/core/parts';
import { screenTexts } from '@/localisation/l';
import { showAlert } from '@/platform/alert';

import { setRoute } from '../actions';
import { guardLeaving, isAboveStart, resetToLoginPage } from '../back';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { setClockOutTab } from '../reducer';
import { getNavBarContent, type LeftPress } from './content';
import { chooseDepartment, clearRosterDate, setCalendarView } from '../featureActions';

/** The listed page under the search mode, by the route's `index`. */
const searchedPages = { 1: 'Attendance', 2: 'TimesheetAuthorisation', 3: 'Approvals' } as const;

/** What the phone's own back button does as well: the questions before a document is left, and views within a page. */
const sharedPresses: readonly LeftPress[] = [
  'warnAboutUpload',
  'askAboutChanges',
  'askAboutSignature',
  'closeDepartment',
  'leaveSearch',
  'leaveSendOffer',
];

function goBack() {
  eventEmitter.emit('did-press-navigation-back');
  if (isAboveStart()) {
    resetToLoginPage();
  } else {
    navigator.pop();
  }
}

function leaveSendOffer() {
  const details = navigator.getCurrentRoutes().find(({ title }) => title === 'AttendanceDetails');
  if (details) {
    navigator.popToRoute(details);
  } else {
    navigator.replace({ ..._navPages.Attendance });
  }
}

function warnAboutUpload() {
  const { Onboarding, Common } = screenTexts;
  showAlert(Onboarding.ttl_FilesAreUploading, Onboarding.msg_FilesAreUploadingDescription, [
    { text: Common.btn_OK },
  ]).catch(ErrorExt.log);
}

/** Carries out the press on the bar's left control. */
export function useLeftPress(openDrawer: () => void, toggleModal: (name: LeaveDialog) => void) {
  const dispatch = useAppDispatch();
  const press = useCallback(
    (what: LeftPress) =>
      dispatch(((_dispatch, getState) => {
        const { route } = getState().routerReducer;
        switch (what) {
          case 'openDrawer':
            return openDrawer();
          case 'goBack':
            return goBack();
          case 'pop':
            return navigator.pop();
          case 'callback':
            return route?.navBarLeftCallback?.();
          case 'closeDepartment':
            return void dispatch(chooseDepartment());
          case 'closeOffersDay':
            return void dispatch(clearRosterDate());
          case 'showMonth':
            return void dispatch(setCalendarView(true));
          case 'closeClockOutReview':
            return void dispatch(setClockOutTab(false));
          case 'leaveSearch':
            return void dispatch(
              setRoute({ ..._navPages[searchedPages[route?.index as keyof typeof searchedPages]] }),
            );
          case 'leaveSendOffer':
            return leaveSendOffer();
          case 'warnAboutUpload':
            return warnAboutUpload();
          case 'askAboutChanges':
            return toggleModal('modalCloseWithoutChanges');
          case 'askAboutSignature':
            return toggleModal('modalCloseWithoutConfirmation');
        }
      }) satisfies AppThunk),
    [dispatch, openDrawer, toggleModal],
  );

  useEffect(
    () =>
      guardLeaving((route) =>
        dispatch((_dispatch, getState) => {
          const what = getNavBarContent(route, getState()).left?.press;
          const isShared = what !== undefined && sharedPresses.includes(what);
          if (isShared) {
            press(what);
          }
          return isShared;
        }),
      ),
    [dispatch, press],
  );
  return press;
}
