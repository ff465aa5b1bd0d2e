/*
 * Draws the chosen day's no-shows, unauthorised and authorised timesheets as tabs under a week
 * strip, and lets a manager open, add or generate timesheets. The day, tab, rows and figures live
 * in the store; the page itself keeps just the day it started with and whether a generation is
 * running. Changes go out as actions, which read the day and tab from the store when they run, so
 * a new day or tab has to be dispatched before the reload. While rows are being selected or
 * changed, day, tab and the add button are blocked.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { FloatingAddButton } from '@/components/FloatingAddButton';
import { TabsItemView, TabsView } from '@/components/Tabs';
import { WeekStrip } from '@/components/WeekStrip';
import type { ActionType } from '@/core/actionTypes';
import { DebugError } from '@/core/api/errors';
import { MssPageEnum, NpsTrigger, type TimesheetType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { now, toDay } from '@/core/dates';
import { eventEmitter } from '@/core/emitter';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import { Color, Space } from '@/core/theme';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { useSearchAgain } from '@/session/filters/useSearchAgain';

import * as actions from './actions';
import { TimesheetsView } from './components/TimesheetsView';
import { getOpenRows } from './selectors';

/** The no-shows and the timesheets of a day, for the manager to decide. */
export function TimesheetAuthorisationPage({ navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { TimesheetAuthorisation, TimesheetEditor } = useScreenTexts();
  const data = useAppSelector((state) => state.timesheetAuthorisationReducer);
  const { chosenDay, activeScreen, multiselectMode, summary, timesheetAuthShifts } = data;
  const weekStart = useAppSelector((state) => state.systemSettingsReducer.RostWeekStartDay);
  const canAddEdit = useAppSelector((state) => state.userReducer.addEditTimesheetSupported);
  const can = useAppSelector((state) => state.accessLevelPermissionsReducer);
  /** The today with which the page shows its lists; it stays where somebody has chosen another day. */
  const [startDay, setStartDay] = useState(() => toDay(now()));
  const [isGenerating, setGenerating] = useState(false);
  useSearchAgain(MssPageEnum.timesheetAuth);

  // With no open rows there is nothing to wait for, so an emptied list doesn't count as waiting
  // even while its change is still running.
  const isWaiting =
    getOpenRows(data).length > 0 && (isGenerating || data.changingStatusTA || data.deletingTA);
  // A selection or a running change refers to the rows that show, so the list must not be swapped
  // under it.
  const isSettled = !multiselectMode && !isWaiting;
  const counts = summary[chosenDay];

  // When the date changes, the page follows if it still showed the old day and nothing is being
  // selected. Going from 2024-03-05 to 2024-03-06 with the 5th chosen opens the 6th; with the 1st
  // chosen, or during a selection, the day stays and just its rows and figures are loaded again.
  useToday((today, before) => {
    if (today !== before && chosenDay === before && !multiselectMode) {
      // A new startDay is also a new key for WeekStrip, so React mounts the strip afresh.
      setStartDay(today);
      dispatch(actions.setDateTA(today));
      dispatch(actions.reloadAll());
    } else {
      dispatch(actions.reloadDay());
    }
  });

  // Before anything is drawn, or a list that was never asked for would pass for an empty one.
  useVisit(() => {
    const reload = () => dispatch(actions.reloadAll());
    dispatch(actions.showDay(startDay));
    reload();
    eventEmitter.on('apply-filters-success', reload);
    return () => {
      eventEmitter.off('apply-filters-success', reload);
      // The selection ends first, because showDay leaves the day alone while multiselectMode is
      // set.
      dispatch(actions.changeMultiselectMode(false));
      dispatch(actions.showDay(toDay(now())));
    };
  });

  // The order matters: getShownTimesheets takes day and tab from the store, so asking first would
  // load the list that is being left.
  const change = (action: { type: ActionType }) => {
    dispatch(action);
    dispatch(actions.getShownTimesheets());
  };

  useEffect(() => {
    if (!timesheetAuthShifts[chosenDay]) {
      const error = new DebugError(`There are no lists for ${chosenDay}`);
      CrashReporter.notifyDebug(error, 'ZT-3615', timesheetAuthShifts, chosenDay, activeScreen);
    }
  }, [timesheetAuthShifts, chosenDay, activeScreen]);

  const generate = async (keys: string[]) => {
    setGenerating(true);
    await dispatch(actions.generateTimesheet(keys)).finally(() => setGenerating(false));
  };

  // The caller's pageProps come after onFailure and could replace it. The page object is returned
  // so that a callback can later pop exactly the page that was pushed.
  const openEditor = (pageProps: NewTimesheetPageProps, navTitle?: string) => {
    const page = {
      ..._navPages.NewTimesheetPage,
      ...(navTitle && { navTitle }),
      pageProps: { onFailure: () => dispatch(actions.reloadAfterFailure()), ...pageProps },
    };
    navigator.push(page);
    return page;
  };

  const addTimesheet = () => {
    const page = openEditor({
      isNew: true,
      selectedDate: chosenDay,
      onCreate() {
        navigator.popPage(page);
        dispatch(actions.reloadDay());
        dispatch(askForRating(NpsTrigger.createNewTimesheet));
      },
    });
  };

  const openTimesheet = ({ TimesheetGuidKey: timesheetId }: TimesheetAuthRow) => {
    openEditor(
      {
        isEditMode: true,
        isReadOnlyMode: !can.canEditTimesheetAuthorisation,
        timesheetId,
        // reloadAfterEdit also marks the row as the manager's own change. Without that,
        // authorising it before the new rows arrive would be turned down as changed meanwhile.
        onSave({ isAuthorised }) {
          dispatch(actions.reloadAfterEdit(timesheetId));
          if (isAuthorised) {
            dispatch(askForRating(NpsTrigger.saveAuthorisedTimesheet));
          }
        },
        onDelete: () => dispatch(actions.reloadAll()),
      },
      TimesheetEditor.ttl_EditTimesheet,
    );
  };

  // Success closes that page and loads the rows of whatever day and tab the store holds by then.
  const setEndTime = (timesheetKey: string) => {
    const page = {
      ..._navPages.QuickAuthorisation,
      data: {
        timesheetKey,
        onSuccess() {
          navigator.popPage(page);
          dispatch(actions.getShownTimesheets());
        },
      },
    };
    navigator.push(page);
  };

  return (
    <View testID="root" style={styles.page}>
      {can.canChangeTimesheetAuthorizationDateFilter && (
        <WeekStrip
          key={startDay}
          isStripShown
          chosenDay={chosenDay}
          rostWeekStartDay={weekStart}
          summary={summary}
          isLoading={data.isSummaryLoading}
          onDateSelected={(date) => isSettled && change(actions.setDateTA(toDay(date)))}
          onWeekChanged={(first) => dispatch(actions.getWeeklySummary(first))}
        />
      )}
      <TabsView
        activeTab={activeScreen}
        isEnabled={isSettled}
        onTabPress={(tab) => change(actions.setActiveScreenTA(tab as TimesheetType))}
      >
        <TabsItemView
          testID="no-shows-tab"
          label={TimesheetAuthorisation.tab_NoShows}
          count={counts?.NoShows}
        />
        <TabsItemView
          testID="unauthorised-tab"
          label={TimesheetAuthorisation.tab_UnAuth}
          count={counts?.Unauthorised}
        />
        <TabsItemView
          testID="authorised-tab"
          label={TimesheetAuthorisation.tab_Auth}
          count={counts?.Authorised}
        />
      </TabsView>
      <TimesheetsView
        isWaiting={isWaiting}
        onGenerate={generate}
        onOpen={openTimesheet}
        onSetEndTime={setEndTime}
      />
      {canAddEdit && can.canAddAuthShift && isSettled && (
        <View style={styles.button}>
          <FloatingAddButton
            testID="timesheet-auth-add-button"
            accessibilityLabel={TimesheetEditor.ttl_NewTimesheet}
            onPress={addTimesheet}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  button: { position: 'absolute', right: Space.size2x, bottom: Space.size2x },
});
