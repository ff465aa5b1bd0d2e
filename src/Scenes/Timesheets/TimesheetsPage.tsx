/*
 * Shows the employee's timesheets as a swipeable list with a chart of hours above it, and opens
 * the editor to add, view or change one. Rows, chart days and loading flags come from the store;
 * the page keeps only the chosen pay period and the timesheet awaiting confirmation of its
 * deletion. Visits, editor callbacks and pulls go through the small load functions below, which
 * dispatch thunks whose results return through the selectors. Feature flags and access rights
 * together decide what can be changed.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { EmptyState } from '@/components/EmptyState';
import { FloatingAddButton } from '@/components/FloatingAddButton';
import { Icon } from '@/components/Icon';
import { LoadingContainer } from '@/components/LoadingContainer';
import { SwipeList, type SwipeListHandle } from '@/components/SwipeList';
import { TimesheetListItem } from '@/components/TimesheetListItem';
import { Touchable } from '@/components/Touchable';
import { NpsTrigger, PayPeriod } from '@/core/codes';
import { DateTimeHelper } from '@/core/dates';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import { quietly } from '@/core/quietly';
import { askForRating } from '@/core/rating';
import type { TimesheetListEntry } from '@/core/state/timesheets';
import { Color, Space } from '@/core/theme';
import { setTimesheetData } from '@/core/timesheets/actions';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { getFullName, selectWagestremInterest } from '@/session/selectors';

import * as actions from './actions';
import { PayPeriodChart } from './components/PayPeriodChart';
import { getListState } from './selectors';

/** The employee's own timesheets. */
export function TimesheetsPage({ navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { Common, TimesheetEditor, Timesheets } = useScreenTexts();
  const list = useRef<SwipeListHandle>(null);
  const [period, setPeriod] = useState<PayPeriod>(PayPeriod.current);
  /** The timesheet that the person is asked about. */
  const [deleting, setDeleting] = useState<TimesheetListEntry | null>(null);

  const state = useAppSelector(getListState);
  const data = useAppSelector(({ timesheetsReducer }) => timesheetsReducer);
  const { canAddTimesheet, canEditTimesheet } = useAppSelector(
    ({ accessLevelPermissionsReducer }) => accessLevelPermissionsReducer,
  );
  const {
    UIRefreshSupported: hasChart,
    addEditTimesheetSupported: canChange,
    withdrawEarningsSupported,
    wagestreamInterestSupported,
  } = useAppSelector(({ userReducer }) => userReducer);
  // Only null counts as undecided; any other stored interest, or feedback already sent, hides the
  // button.
  const isUndecidedOnFlexPay = useAppSelector(
    (state) => !state.flexPayReducer.hasSubmittedFeedback && selectWagestremInterest(state) === null,
  );

  // Resolves with false only when the hours could not be had. Without the chart nothing is asked
  // and the answer is true, so callers don't take it for a failure.
  const loadChart = (asked = period) =>
    hasChart ? dispatch(actions.getChartData(asked)) : Promise.resolve(true);
  const renewChart = () => void dispatch(quietly(() => loadChart()));

  // List and hours are asked for side by side, so one can arrive or fail without holding up the
  // other.
  const reload = () => {
    dispatch(actions.fetchInitialTimesheets());
    void loadChart();
  };

  useVisit(reload);

  // Unlike `reload`, this asks for as many rows as are here: with pages, somebody who has scrolled
  // to 30 timesheets gets 30 again, not the first 10.
  const lookAgain = () => {
    dispatch(actions.lookAgain());
    renewChart();
  };
  useToday(lookAgain);

  // The list part does nothing while a first load or another refresh runs; the hours are asked for
  // in any case.
  const refresh = () => {
    dispatch(actions.refreshTimesheets());
    void loadChart();
  };

  // The label changes at once, before the bars arrive. `period` in here is still the value from
  // the render in which the choice was made, which is what a failure goes back to. It does so only
  // while `next` is still shown, so a late failure can't undo a newer choice.
  const selectPeriod = async (next: PayPeriod) => {
    setPeriod(next);
    if (!(await loadChart(next))) {
      // The bars are still those of the period before.
      setPeriod((shown) => (shown === next ? period : shown));
    }
  };

  // The spread makes a new page object for each call. It is returned so that the caller can later
  // close exactly this page.
  const openEditor = (pageProps: NewTimesheetPageProps, navTitle?: string) => {
    const page = { ..._navPages.NewTimesheetPage, ...(navTitle && { navTitle }), pageProps };
    navigator.push(page);
    return page;
  };

  const addTimesheet = () => {
    // A thunk reads the name and key at the moment of the press, so the page needn't subscribe to
    // them. The employee is in the store before the editor opens.
    dispatch((_dispatch, getState) => {
      const employee = {
        EmployeeName: getFullName(getState()),
        EmployeeGuidKey: getState().userReducer.guidKey ?? undefined,
      };
      dispatch(setTimesheetData({ employee }));
    });
    const page = openEditor({
      isNew: true,
      // Closes the editor by its own object, because another page, such as the lock screen, may
      // lie on top by now.
      onCreate: () => {
        navigator.popPage(page);
        reload();
        dispatch(askForRating(NpsTrigger.createNewTimesheet));
      },
      onFailure: lookAgain,
    });
  };

  // The editor opens for everybody; a missing feature or a missing right only makes it read-only.
  const openTimesheet = ({ TimesheetGuidKey: timesheetId }: TimesheetListEntry) => {
    dispatch(setTimesheetData({ timesheetId }));
    const isReadOnlyMode = !canChange || !canEditTimesheet;
    openEditor(
      {
        isEditMode: true,
        isReadOnlyMode,
        timesheetId,
        onSave: reload,
        onDelete: reload,
        onFailure: lookAgain,
      },
      TimesheetEditor.ttl_EditTimesheet,
    );
  };

  // The question and the swiped row close before the request, while `isDeletingTimesheet` covers
  // the wait. The hours are renewed only after the answer, since asking earlier could still count
  // the deleted timesheet. The list needs no reload here, as the thunk sees to it.
  const deleteTimesheet = async ({ TimesheetGuidKey: key }: TimesheetListEntry) => {
    setDeleting(null);
    list.current?.closeRow();
    await dispatch(actions.deleteTimesheet(key));
    renewChart();
    dispatch(askForRating(NpsTrigger.deleteTimesheet));
  };

  // Without an answer there is nothing to say about the hours, least of all that there were none.
  const isChartVisible = hasChart && (data.isLoadingChartData || data.chartItems.length > 0);
  const canAdd = canChange && canAddTimesheet;
  // After an error the handler stays even when the list counts as complete, so that the load can
  // be tried again.
  const isPagingPossible = !data.isAllTimesheetsLoaded || data.hasTimesheetsError;

  return (
    <LoadingContainer testID="root" isLoading={false} isWaiting={data.isDeletingTimesheet}>
      <SwipeList
        ref={list}
        testID="list"
        state={state}
        items={data.timesheets}
        keyExtractor={getKey}
        renderRow={renderRow}
        onRowPress={openTimesheet}
        isSwipeDisabled={!canChange}
        getRowName={getName}
        getActions={(item) => [
          {
            text: Common.btn_Delete,
            icon: Icon.ion.mdClose,
            // Only asks the question; the deletion starts from the dialog's confirm button.
            onPress: () => setDeleting(item),
            staysOpen: true,
          },
        ]}
        actionStyle={styles.action}
        header={
          isChartVisible && state === 'ready' ? (
            <PayPeriodChart
              items={data.chartItems}
              selectedPeriod={period}
              isLoading={data.isLoadingChartData}
              isEarndButtonVisible={withdrawEarningsSupported}
              isFlexPayButtonVisible={wagestreamInterestSupported && isUndecidedOnFlexPay}
              onSelectPeriod={selectPeriod}
              onFlexiblePayPress={() => navigator.push({ ..._navPages.FlexiblePayScreen })}
            />
          ) : null
        }
        empty={
          <EmptyState
            image="timesheets"
            title={Timesheets.ttl_EmptyTimesheets}
            message={Timesheets.msg_EmptyTimesheetsDescription}
          />
        }
        onRetry={reload}
        onRefresh={refresh}
        isRefreshing={data.isRefreshingTimesheets}
        onNextPage={
          isPagingPossible ? () => dispatch(actions.fetchMoreTimesheets(data.timesheets.length)) : undefined
        }
        isLoadingNextPage={data.isFetchingMoreTimesheets}
        hasNextPageFailed={data.hasTimesheetsError}
        withoutSeparators
        skeletonRowHeight={64}
        contentContainerStyle={canAdd && styles.aboveButton}
      />
      {canAdd && (
        <View style={styles.button}>
          <FloatingAddButton
            testID="timesheets-add-button"
            accessibilityLabel={TimesheetEditor.ttl_NewTimesheet}
            onPress={addTimesheet}
          />
        </View>
      )}
      <AlertModal
        visible={deleting !== null}
        nameIcon={Icon.ion.iosAlert}
        iconColor={Color.lightGrey}
        textInModal={TimesheetEditor.dlg_ConfirmTimesheetDelete}
        additionalText={deleting && getName(deleting)}
        onRequestClose={() => setDeleting(null)}
        buttonProps={[
          { closeButtonText: Common.btn_Cancel, methodButton: () => setDeleting(null), isBordered: true },
          { closeButtonText: Common.btn_Confirm, methodButton: () => deleting && deleteTimesheet(deleting) },
        ]}
      />
    </LoadingContainer>
  );
}

/**
 * This and the other helpers below stand outside the component, so they keep their identity from
 * render to render.
 */
const getKey = ({ TimesheetGuidKey }: TimesheetListEntry) => TimesheetGuidKey;

/**
 * The default turns a missing start into null, so both give an empty name. Otherwise the day comes
 * first, for example "Tuesday 27 February" in English, followed by the range of times, or by the
 * start alone while there is no end.
 */
const getName = ({ AdjustedDateTimeStart: start = null, AdjustedDateTimeEnd: end }: TimesheetListEntry) =>
  start === null
    ? ''
    : [
        DateTimeHelper.formatDay(start, 'dddd D MMMM'),
        end ? DateTimeHelper.formatTimeRange(start, end) : DateTimeHelper.formatTime(start),
      ].join(', ');

interface RowProps {
  item: TimesheetListEntry;
  onPress: (item: TimesheetListEntry) => void;
}

/**
 * Drawing is skipped only while `item` and `onPress` both keep their identity. A function made
 * anew for each render would cancel the gain.
 */
const Row = memo(function Row({ item, onPress }: RowProps) {
  // May be absent; the three texts taken from it then fall back to empty ones.
  const { LDR } = item;
  return (
    <Touchable testID="timesheet" onPress={() => onPress(item)} style={styles.row}>
      <TimesheetListItem
        adjustedDateTimeStart={item.AdjustedDateTimeStart ?? null}
        adjustedDateTimeEnd={item.AdjustedDateTimeEnd ?? null}
        location={LDR?.Location ?? ''}
        department={LDR?.Department ?? ''}
        role={LDR?.Role ?? ''}
        status={item.Status}
        isLeaveType={item.IsLeaveType ?? false}
        shiftType={item.ShiftType}
        hasAttachment={item.HasAttachments}
      />
    </Touchable>
  );
});

const renderRow = (item: TimesheetListEntry, onPress: RowProps['onPress']) => (
  <Row item={item} onPress={onPress} />
);

/**
 * `button` floats over the list, so `aboveButton` adds room below the last row: the button's
 * distance from the edge plus space for the button itself. Without it the last timesheet could not
 * be scrolled clear.
 */
const styles = StyleSheet.create({
  row: { backgroundColor: Color.white },
  // In line with the card before it.
  action: { marginVertical: 3 },
  aboveButton: { paddingBottom: Space.size9x + Space.size2x },
  button: { position: 'absolute', right: Space.size2x, bottom: Space.size2x },
});
