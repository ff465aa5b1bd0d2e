import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { ScreenContainer } from '@/components/ScreenContainer';
import { setErrorSettings } from '@/core/alert';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { ClockingStatus, CovidSurveyAction, NpsTrigger } from '@/core/codes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { isProvided, late } from '@/core/late';
import { Color } from '@/core/theme';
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
import type { ClockOut } from './requests';
import { getClockingView, isStatusKnown } from './selectors';
import { useOperations } from './useOperations';

type Props = ScreenProps & WithAnalytics & WithClockingGeolocation;

function Clocking({ route, navigator, analytics, getCoordinates }: Props) {
  const dispatch = useAppDispatch();
  const texts = useScreenTexts().Clocking;
  const { btn_Edit } = useScreenTexts().Common;
  const view = useAppSelector(getClockingView);
  const isKnown = useAppSelector(isStatusKnown);
  const hasCovidSurvey = useAppSelector((state) => state.userReducer.covidSurveySupported);
  const { canClockOutWithoutComment, canViewTimesheets } = useAppSelector(
    (state) => state.accessLevelPermissionsReducer,
  );
  const { activity, run, refresh, page } = useOperations();
  /** The proposed shift in words, while the person is asked about it. */
  const [proposal, setProposal] = useState<string | null>(null);

  const perform = (work: Parameters<typeof actions.perform>[1]) =>
    run('waiting', () => dispatch(actions.perform(getCoordinates, work)));

  const clockIn = () =>
    perform(async (coordinates) => {
      const startedAt = Date.now();
      const { Status } = await dispatch(actions.startWork(coordinates));
      if (Status === ClockingStatus.notWorking) {
        throw new Error(texts.msg_UnableToStartWork || "You can't start work. Please contact your manager");
      }
      if (Status === ClockingStatus.working) {
        const clockTime = calculateClockTime(Date.now() - startedAt);
        analytics.log(analytics.events.clockingClockedIn, { screen: analytics.screens.clocking, clockTime });
        await dispatch(actions.recordSuccessfulClockIn());
        askAfterClockIn();
      }
    });

  const askAfterClockIn = () => {
    if (hasCovidSurvey) {
      navigator.push({ ..._navPages.CovidSurvey, data: { action: CovidSurveyAction.clockIn } });
    } else if (isProvided('requestNps')) {
      dispatch(late.requestNps(NpsTrigger.clockIn));
    }
  };

  const startBreak = () => perform((coordinates) => dispatch(actions.startBreak(coordinates)));

  const endBreak = () => {
    analytics.log(analytics.events.clockingClockedIn, { screen: analytics.screens.clocking });
    return perform((coordinates) => dispatch(actions.endBreak(coordinates)));
  };

  const clockOut = async (review: ClockOut) => {
    const { events, screens } = analytics;
    analytics.log(events.clockingClockedOut, { screen: screens.clockingRating });
    if (!canClockOutWithoutComment && !review.comments.trim()) {
      dispatch(setErrorSettings(texts.msg_ClockOutCommentIsRequired || 'Clock out comment is required'));
      return null;
    }
    return run('finishing', () =>
      dispatch(
        actions.perform(getCoordinates, async (coordinates) => {
          const { problems, isStillWorking } = await dispatch(actions.endWork({ ...review, coordinates }));
          if (isStillWorking) {
            page.isRefreshDue = true;
            dispatch(setClockOutTab(false));
            dispatch(setErrorSettings('You are not clocked out: your shift is still running.'));
          } else if (!problems) {
            leave();
          }
          return problems;
        }),
      ),
    );
  };

  /** Somebody who has gone on to another page meanwhile stays there. */
  const leave = () => {
    const top = navigator
      .getCurrentRoutes()
      .filter(({ title }) => title !== _navPages.LockScreen.title)
      .at(-1);
    if (page.isOpen && top?.title === route.title) {
      page.isRefreshDue = false;
      navigator.resetTo({ ...(canViewTimesheets ? _navPages.Timesheets : _navPages.ClockingPage) });
    }
  };

  const openShiftEditor = () =>
    run('waiting', async () => {
      await dispatch(actions.getDefaultShiftDetails());
      if (page.isOpen) {
        navigator.push({ ..._navPages.ClockingShiftEditor });
      }
    });

  const resetModal = () => setProposal(null);

  const openTransferEditor = () => {
    resetModal();
    navigator.push({ ..._navPages.ShiftTransferEditor });
  };

  const getShiftTransferData = () =>
    run('waiting', async () => {
      // The request has told by itself why it failed.
      const shift = await dispatch(actions.getTransferDetails()).catch(ErrorExt.log);
      if (!shift || !page.isOpen) {
        return;
      }
      if (shift.RosterItemGuidKey) {
        setProposal(dispatch(actions.getShiftTransferStats()));
      } else {
        openTransferEditor();
      }
    });

  const transferShift = () => {
    resetModal();
    return perform((coordinates) => dispatch(actions.transferShift({ coordinates })));
  };

  const isReviewing = view === 'clockOut';
  const isWaiting = activity !== null;
  return (
    <ScreenContainer
      isFetching={activity === 'fetching' && !isReviewing}
      isWaiting={isReviewing && isWaiting && activity !== 'finishing'}
      isScrollEnabled
      style={styles.content}
      overlayStyle={styles.overlay}
    >
      {!isKnown && <StatusUnknown onRetry={refresh} />}
      {/* A comment that is being written outlives a question that got no answer. */}
      {(isKnown || isReviewing) && (
        <View style={isKnown ? styles.view : styles.hidden}>
          {view === 'clockIn' && (
            <ClockInView isWaiting={isWaiting} onClockIn={clockIn} onChange={openShiftEditor} />
          )}
          {view === 'work' && (
            <WorkView
              isWaiting={isWaiting}
              onWorkEnd={() => dispatch(setClockOutTab(true))}
              onBreakStart={startBreak}
              onBreakEnd={endBreak}
              onTransfer={getShiftTransferData}
            />
          )}
          {isReviewing && <ClockOutReview isLoading={activity === 'finishing'} onClockOut={clockOut} />}
          {/* The big button shows that something runs; nothing else can be pressed meanwhile. */}
          {isWaiting && !isReviewing && <View style={StyleSheet.absoluteFill} />}
        </View>
      )}
      <AlertModal
        visible={proposal !== null}
        hasCloseIcon
        textInModal={`${texts.str_AboutToTransfer || 'You are about to transfer to shift'}:`}
        additionalText={proposal}
        buttonProps={[
          { closeButtonText: btn_Edit || 'Edit', isBordered: true, methodButton: openTransferEditor },
          { closeButtonText: texts.btn_Transfer || 'Transfer', methodButton: transferShift },
        ]}
        onClose={resetModal}
        onRequestClose={resetModal}
      />
    </ScreenContainer>
  );
}

/** Whole seconds; from five on they count alike. */
export const calculateClockTime = (milliseconds: number): string => {
  const seconds = Math.floor(milliseconds / 1000);
  return seconds < 5 ? String(seconds) : '5+';
};

export const ClockingPage = withAnalytics(withClockingGeolocation(Clocking));

const styles = StyleSheet.create({
  content: { paddingTop: 0, paddingHorizontal: 0 },
  view: { flexGrow: 1 },
  hidden: { display: 'none' },
  overlay: { backgroundColor: Color.transparent },
});
