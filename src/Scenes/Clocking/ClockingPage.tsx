import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenContainer } from '@/components/ScreenContainer';
import { setErrorSettings } from '@/core/alert';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { ClockingStatus, CovidSurveyAction, NpsTrigger } from '@/core/codes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { getParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';
import { useScreenTexts } from '@/localisation/l';
import { setClockOutTab } from '@/navigation/actions';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import * as actions from './actions';
import { ClockInView } from './components/ClockInView';
import { ClockOutReview } from './components/ClockOutReview';
import { StatusUnknown } from './components/StatusUnknown';
import { WorkView } from './components/WorkView';
import { withClockingGeolocation, type WithClockingGeolocation } from './geolocation';
import type { ClockOut, Position } from './requests';
import { getClockingView, isStatusKnown } from './selectors';
import {
  getDefaultShiftDetails,
  getShiftTransferStats,
  getTransferDetails,
  transferShift,
} from './shiftDetails/actions';
import { TransferDialog } from './shiftDetails/TransferDialog';
import { perform } from './status';
import { useOperations } from './useOperations';

type Props = ScreenProps & WithAnalytics & WithClockingGeolocation;

function Clocking({ route, navigator, analytics, getCoordinates }: Props) {
  const dispatch = useAppDispatch();
  const texts = useScreenTexts().Clocking;
  const view = useAppSelector(getClockingView);
  const isKnown = useAppSelector(isStatusKnown);
  const hasCovidSurvey = useAppSelector((state) => state.userReducer.covidSurveySupported);
  const { canClockOutWithoutComment, canViewTimesheets } = useAppSelector(
    (state) => state.accessLevelPermissionsReducer,
  );
  const { isFetching, isWaiting, refresh, run } = useOperations({ navigator, route });
  /** The proposed shift in words, while the person is asked about it. */
  const [proposal, setProposal] = useState<string | null>(null);

  const send = <T,>(work: (coordinates: Position) => AppThunk<Promise<T>>) =>
    dispatch(perform(getCoordinates, work));

  const onClockIn = () =>
    run(async () => {
      let sentAt = 0;
      const status = await send((coordinates) => {
        sentAt = Date.now();
        return actions.startWork(coordinates);
      });
      if (status?.Status === ClockingStatus.notWorking) {
        const refusal = "You can't start work. Please contact your manager";
        dispatch(setErrorSettings(texts.msg_UnableToStartWork || refusal));
      }
      if (status?.Status === ClockingStatus.working) {
        const clockTime = calculateClockTime(Date.now() - sentAt);
        analytics.log(analytics.events.clockingClockedIn, { screen: analytics.screens.clocking, clockTime });
        await dispatch(actions.recordSuccessfulClockIn());
        askAfterClockIn();
      }
    });

  const askAfterClockIn = () => {
    if (hasCovidSurvey) {
      navigator.push({ ..._navPages.CovidSurvey, data: { action: CovidSurveyAction.clockIn } });
    } else {
      const { requestNps } = getParts();
      if (requestNps) {
        dispatch(requestNps(NpsTrigger.clockIn));
      }
    }
  };

  const onBreakStart = () => run(() => send(actions.startBreak));

  const onBreakEnd = () => {
    analytics.log(analytics.events.clockingClockedIn, { screen: analytics.screens.clocking });
    return run(() => send(actions.endBreak));
  };

  const onWorkEnd = () => dispatch(setClockOutTab(true));

  const onClockOut = async (review: ClockOut) => {
    if (!canClockOutWithoutComment && !review.comments.trim()) {
      dispatch(setErrorSettings(texts.msg_ClockOutCommentIsRequired));
      return null;
    }
    return run(async () => {
      const result = await send((coordinates) => actions.endWork({ ...review, coordinates }));
      if (!result) {
        return null;
      }
      const { problems, isStillWorking } = result;
      // Somebody who has left the review in the meantime can't be asked, and must not believe to be done.
      const isLeft = dispatch((_dispatch, getState) => getClockingView(getState()) !== 'clockOut');
      if (isStillWorking || (problems && isLeft)) {
        dispatch(setClockOutTab(false));
        dispatch(setErrorSettings('You are not clocked out: your shift is still running.'));
        void refresh();
      } else if (!problems && navigator.isPresented(route)) {
        navigator.resetTo({ ...(canViewTimesheets ? _navPages.Timesheets : _navPages.ClockingPage) });
      }
      return problems;
    });
  };

  const openShiftEditor = () =>
    run(async () => {
      await dispatch(getDefaultShiftDetails());
      if (navigator.isPresented(route)) {
        navigator.push({ ..._navPages.ClockingShiftEditor });
      }
    });

  const resetModal = () => setProposal(null);

  const openTransferEditor = () => {
    resetModal();
    navigator.push({ ..._navPages.ShiftTransferEditor });
  };

  const onTransfer = () =>
    run(async () => {
      // The request has told by itself why it failed.
      const shift = await dispatch(getTransferDetails()).catch(ErrorExt.log);
      if (shift?.RosterItemGuidKey) {
        setProposal(dispatch(getShiftTransferStats()));
      } else if (shift && navigator.isPresented(route)) {
        openTransferEditor();
      }
    });

  const transferAtOnce = () => {
    resetModal();
    return run(() => send((coordinates) => transferShift({ coordinates })));
  };

  const isReviewing = view === 'clockOut';
  return (
    <ScreenContainer isFetching={isFetching && !isReviewing} isScrollEnabled style={styles.content}>
      {!isKnown && <StatusUnknown isLoading={isFetching} onRetry={refresh} />}
      {/* A comment that is being written outlives a question that got no answer. */}
      {(isKnown || isReviewing) && (
        <View style={isKnown ? styles.view : styles.hidden}>
          {view === 'clockIn' && (
            <ClockInView isWaiting={isWaiting} onClockIn={onClockIn} onChange={openShiftEditor} />
          )}
          {view === 'work' && (
            <WorkView
              isWaiting={isWaiting}
              onWorkEnd={onWorkEnd}
              onBreakStart={onBreakStart}
              onBreakEnd={onBreakEnd}
              onTransfer={onTransfer}
            />
          )}
          {isReviewing && <ClockOutReview isLoading={isWaiting} onClockOut={onClockOut} />}
          {/* The views show by themselves that something runs; nothing else can be pressed meanwhile. */}
          {isWaiting && !isReviewing && <View style={StyleSheet.absoluteFill} />}
        </View>
      )}
      <TransferDialog
        shift={proposal}
        onTransfer={transferAtOnce}
        onEdit={openTransferEditor}
        onClose={resetModal}
      />
    </ScreenContainer>
  );
}

/** Whole seconds; from five on they count alike. */
const calculateClockTime = (milliseconds: number): string => {
  const seconds = Math.floor(milliseconds / 1000);
  return seconds < 5 ? String(seconds) : '5+';
};

export const ClockingPage = withAnalytics(withClockingGeolocation(Clocking));

const styles = StyleSheet.create({
  content: { paddingTop: 0, paddingHorizontal: 0 },
  view: { flexGrow: 1 },
  hidden: { display: 'none' },
});
