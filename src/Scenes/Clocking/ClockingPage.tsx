/*
 * Shows the clock-in view, the work view or the clock-out review, and leads on to other pages when
 * an action has succeeded. The status lives in the store: it is fetched on opening and on return,
 * selectors turn it into the view to show, and the callbacks handed to the views dispatch the
 * actions that change it. The page itself keeps only the proposed shift of a transfer and whether
 * a fetch is running. Several callbacks go on after an await, when the person may have left, so
 * they check that the route is still presented before they navigate.
 */
import { useCallback, useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenContainer } from '@/components/ScreenContainer';
import { isAppAway } from '@/core/appSettings/selectors';
import { ClockingStatus, CovidSurveyAction, NpsTrigger } from '@/core/codes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import { screenTexts } from '@/localisation/l';
import { setClockOutTab } from '@/navigation/actions';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { screenReader } from '@/platform/screenReader';

import * as actions from './actions';
import { ClockInView } from './components/ClockInView';
import { ClockOutReview } from './components/ClockOutReview';
import { StatusUnknown } from './components/StatusUnknown';
import { WorkView } from './components/WorkView';
import { canSettleClockIn, getClockingView, getPressed, isStatusKnown } from './selectors';
import { getDefaultShiftDetails, getTransferDetails, transferShift } from './shiftDetails/actions';
import { TransferDialog } from './shiftDetails/TransferDialog';
import { getClockingStatus } from './status';
import type { ShiftTransferDetails } from './types';

export function ClockingPage({ route, navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const view = useAppSelector(getClockingView);
  const isKnown = useAppSelector(isStatusKnown);
  // True while a pressed action is still running. The container then shows no fetching of its own,
  // and a layer over the views catches further presses.
  const isWaiting = useAppSelector(getPressed) !== null;
  const hasCovidSurvey = useAppSelector((state) => state.userReducer.covidSurveySupported);
  const canViewTimesheets = useAppSelector((state) => state.accessLevelPermissionsReducer.canViewTimesheets);
  const { isFetching, refresh } = useFreshStatus();
  const content = useRef<View>(null);
  useReading(content);
  /** The proposed shift, while the person is asked about it. */
  const [proposal, setProposal] = useState<Partial<ShiftTransferDetails> | null>(null);

  // Serves both the clock-in that was answered and the one that turned out later to have been
  // made. The survey takes precedence; the request for a rating comes only where there is no
  // survey.
  const followClockIn = () => {
    if (hasCovidSurvey) {
      navigator.push({ ..._navPages.CovidSurvey, data: { action: CovidSurveyAction.clockIn } });
    } else {
      dispatch(askForRating(NpsTrigger.clockIn));
    }
  };

  const onClockIn = async () => {
    // The result is true only for a status of working, so a clock-in that is answered with a break
    // leads nowhere.
    if (await dispatch(actions.startWork())) {
      followClockIn();
    }
  };

  const isClockInOpen = useAppSelector(canSettleClockIn);
  // As an effect event it sees the latest hasCovidSurvey and navigator without being a dependency,
  // so the effect below runs when isClockInOpen changes and not at every draw.
  const settleClockIn = useEffectEvent(() => {
    // The action tests the condition against the store once more and returns true only if the
    // person is at work.
    if (dispatch(actions.settleClockIn())) {
      followClockIn();
    }
  });
  useEffect(() => {
    if (isClockInOpen) {
      settleClockIn();
    }
  }, [isClockInOpen]);

  const onClockedOut = () => {
    // Without this check, an answer that comes after the person has moved on would throw them out
    // of the page they are on now.
    if (navigator.isPresented(route)) {
      navigator.resetTo({ ...(canViewTimesheets ? _navPages.Timesheets : _navPages.ClockingPage) });
    }
  };

  const openShiftEditor = async () => {
    // The editor opens only when the default details were obtained, and only if the page is still
    // on show after the wait.
    if ((await dispatch(getDefaultShiftDetails())) && navigator.isPresented(route)) {
      navigator.push({ ..._navPages.ClockingShiftEditor });
    }
  };

  const closeProposal = () => setProposal(null);

  const openTransferEditor = () => {
    closeProposal();
    navigator.push({ ..._navPages.ShiftTransferEditor });
  };

  // There are three ways out: no shift or no page any more ends it, a shift with a roster item key
  // is proposed in the dialog, and one without a key goes straight to the editor.
  const onTransfer = async () => {
    const shift = await dispatch(getTransferDetails());
    if (!shift || !navigator.isPresented(route)) {
      return;
    }
    if (shift.RosterItemGuidKey) {
      setProposal(shift);
    } else {
      openTransferEditor();
    }
  };

  const transferAtOnce = (shift: Partial<ShiftTransferDetails>) => {
    // The dialog closes before the request is sent, so it does not stay open while the answer is
    // awaited.
    closeProposal();
    return dispatch(transferShift(shift));
  };

  // While the review is open, the content stays mounted even if the status is unknown, and neither
  // the container's fetching state nor the layer that catches presses applies.
  const isReviewing = view === 'clockOut';
  return (
    <ScreenContainer
      isFetching={isFetching && !isWaiting && !isReviewing}
      isScrollEnabled
      style={styles.content}
    >
      {!isKnown && <StatusUnknown isLoading={isFetching} onRetry={refresh} />}
      {/* A comment that is being written outlives a question that got no answer. */}
      {(isKnown || isReviewing) && (
        <View ref={content} style={isKnown ? styles.view : styles.hidden}>
          {view === 'clockIn' && <ClockInView onClockIn={onClockIn} onChange={openShiftEditor} />}
          {view === 'work' && (
            <WorkView
              onWorkEnd={() => dispatch(setClockOutTab(true))}
              onBreakStart={() => dispatch(actions.startBreak())}
              onBreakEnd={() => dispatch(actions.endBreak())}
              onTransfer={onTransfer}
            />
          )}
          {isReviewing && <ClockOutReview onClockedOut={onClockedOut} />}
          {/* The pressed button shows that something runs; nothing else can be pressed meanwhile. */}
          {isWaiting && !isReviewing && <View style={StyleSheet.absoluteFill} />}
        </View>
      )}
      <TransferDialog
        shift={proposal}
        onTransfer={transferAtOnce}
        onEdit={openTransferEditor}
        onClose={closeProposal}
      />
    </ScreenContainer>
  );
}

/**
 * Tells who doesn't see the page how the shift stands now, and keeps the keyboard where it was pressed. Only what the
 * service has said is read out: at a sign-out the status is reset, and the shift may run on.
 */
function useReading(content: RefObject<View | null>) {
  const status = useAppSelector((state) => state.clockingReducer.Status);
  const view = useAppSelector(getClockingView);
  const isKnown = useAppSelector(isStatusKnown);
  // What was last told and shown. It is a ref because changing it must not draw the page again,
  // and it starts with the first values so that opening alone counts as no change.
  const shown = useRef({ status, view });
  useEffect(() => {
    const before = shown.current;
    // While the status is unknown, the last one told is kept. If 1 was told and the store falls
    // back to 0 at a sign-out, nothing is read, and a later known 1 is no news either.
    const told = isKnown ? status : before.status;
    shown.current = { status: told, view };
    // View and status change independently: opening the review moves the focus without a word, and
    // a break is read out while the view stays the same.
    if (view !== before.view) {
      screenReader.goOnIn(content.current);
    }
    if (told !== before.status) {
      screenReader.read(screenTexts.Clocking[statusTexts[told]]);
    }
  }, [status, view, isKnown, content]);
}

const statusTexts = {
  [ClockingStatus.notWorking]: 'str_ClockedOut',
  [ClockingStatus.working]: 'str_AtWork',
  [ClockingStatus.onBreak]: 'str_OnBreak',
} as const;

/** Asks for the status when the page opens and whenever the app comes back. */
function useFreshStatus() {
  const dispatch = useAppDispatch();
  const isAway = useAppSelector(isAppAway);
  // It starts as true because the first draw comes before the effect that asks, and would
  // otherwise show an unknown status with nothing loading.
  const [isFetching, setFetching] = useState(true);
  const latest = useLatest();

  const refresh = useCallback(async () => {
    // Requests can overlap when the app goes away and returns quickly. Only the newest one may end
    // the loading state.
    const isLatest = latest.ask();
    setFetching(true);
    // A failure is logged and goes no further, so the loading state still ends and the callers
    // need not catch anything.
    await dispatch(getClockingStatus()).catch(ErrorExt.log);
    if (isLatest()) {
      setFetching(false);
    }
  }, [dispatch, latest]);

  useEffect(() => {
    // Nothing is asked on the way out. On return isAway becomes false, which runs the effect
    // again.
    if (!isAway) {
      void refresh();
    }
  }, [isAway, refresh]);

  return { isFetching, refresh };
}

/**
 * The hidden style takes the content off the screen without unmounting it, which is what keeps a
 * half-written comment.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 0, paddingHorizontal: 0 },
  view: { flexGrow: 1 },
  hidden: { display: 'none' },
});
