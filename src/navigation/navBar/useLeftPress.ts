/*
 * Carries out what the bar's left control stands for and lets the phone's back button share part
 * of it. The function returned here looks up a press by its name and runs it. The guard given to
 * `guardLeaving` asks `getNavBarContent` which press the route has at that moment, and runs it
 * only if it is listed as shared.
 */
import { useCallback, useEffect } from 'react';

import { eventEmitter } from '@/core/emitter';
import { useAppDispatch } from '@/core/hooks';
import type { LeaveDialog } from '@/core/parts';
import { screenTexts } from '@/localisation/l';
import { showAlert } from '@/platform/alert';

import { setRoute } from '../actions';
import { guardLeaving, isAboveStart, resetToLoginPage } from '../back';
import { changeMultiselectMode, chooseDepartment, clearRosterDate, setCalendarView } from '../featureActions';
import { getPresentedRoute, navigator } from '../navigator';
import { _navPages } from '../pages';
import { setClockOutTab } from '../reducer';
import { getNavBarContent, type LeftPress } from './content';

/** What the phone's own back button does as well: the questions before a document is left, and views within a page. */
const sharedPresses: readonly LeftPress[] = [
  'warnAboutUpload',
  'askAboutChanges',
  'askAboutSignature',
  'closeDepartment',
  'closeOffersDay',
  'leaveSearch',
  'leaveSendOffer',
];

/**
 * Listeners hear of the press before the stack changes, while the page being left is still
 * presented.
 */
function goBack() {
  eventEmitter.emit('did-press-navigation-back');
  if (isAboveStart()) {
    resetToLoginPage();
  } else {
    navigator.pop();
  }
}

/**
 * Goes back past whatever was opened after the details, so `Attendance`, `AttendanceDetails`,
 * `NewTimesheetPage`, `SendOfferPage` becomes the first two. With no details open, the presented
 * page gives way to `Attendance` and those below it stay.
 */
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
  void showAlert(Onboarding.ttl_FilesAreUploading, Onboarding.msg_FilesAreUploadingDescription, [
    { text: Common.btn_OK },
  ]);
}

/** Carries out the press on the bar's left control. */
export function useLeftPress(openDrawer: () => void, toggleModal: (name: LeaveDialog) => void) {
  const dispatch = useAppDispatch();
  const press = useCallback(
    (what: LeftPress) => {
      const actions: Record<LeftPress, () => unknown> = {
        openDrawer,
        goBack,
        pop: navigator.pop,
        // Read at the moment of the press, so a callback the page has set since the last drawing
        // counts.
        callback: () => getPresentedRoute().navBarLeftCallback?.(),
        closeDepartment: () => dispatch(chooseDepartment()),
        closeOffersDay: () => dispatch(clearRosterDate()),
        showMonth: () => dispatch(setCalendarView(true)),
        closeClockOutReview: () => dispatch(setClockOutTab(false)),
        // The list below gets its own bar back.
        leaveSearch: () => dispatch(setRoute(getPresentedRoute())),
        leaveSendOffer,
        warnAboutUpload,
        askAboutChanges: () => toggleModal('modalCloseWithoutChanges'),
        askAboutSignature: () => toggleModal('modalCloseWithoutConfirmation'),
      };
      actions[what]();
    },
    [dispatch, openDrawer, toggleModal],
  );

  // A new `openDrawer` or `toggleModal` makes a new `press`, and the guard is registered again so
  // that it runs the current one.
  useEffect(
    () =>
      guardLeaving((route) =>
        dispatch((_dispatch, getState) => {
          const { left, right } = getNavBarContent(route, getState());
          if (right?.kind === 'cancelSelection') {
            dispatch(changeMultiselectMode(false));
            return true;
          }
          // `goBack` is not shared, for one: the guard then returns false and leaves the press to
          // its caller.
          const isShared = !!left && sharedPresses.includes(left.press);
          if (isShared) {
            press(left.press);
          }
          return isShared;
        }),
      ),
    [dispatch, press],
  );
  return press;
}
