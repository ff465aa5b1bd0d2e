/*
 * Shows the rows of the chosen day and tab and connects them with what can be done: open, select,
 * swipe for actions, confirm a deletion. Rows come from the store, are narrowed to the searched
 * employee, and then feed the list, the selection and the counts alike. Selection mode lives in
 * the store, but the selected keys live here, so an effect clears them when the mode ends. Actions
 * on timesheets are dispatched from here, while generating, opening and setting an end time are
 * left to the callbacks of the parent.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { LoadingContainer } from '@/components/LoadingContainer';
import { SwipeList, type SwipeAction, type SwipeListHandle } from '@/components/SwipeList';
import { useThemeColors } from '@/components/theme';
import { MssPageEnum, NpsTrigger, TimesheetType } from '@/core/codes';
import { DateTimeHelper } from '@/core/dates';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import { Color, Space } from '@/core/theme';
import { deleteTA } from '@/core/timesheets/actions';
import { useScreenTexts } from '@/localisation/l';
import { getEmployeeSearch, narrowToEmployee } from '@/session/filters/employeeSearch';

import { authoriseTA, getShownTimesheets, reloadAfterFailure } from '../actions';
import { getListState, getOpenRows, getShiftKey } from '../selectors';
import { SelectionBar } from './SelectionBar';
import { TimesheetAuthEmptyState } from './TimesheetAuthEmptyState';
import { TimesheetAuthListItem } from './TimesheetAuthListItem';

const { noShow, unauthorised } = TimesheetType;

/** Keys of the selected rows, in the order in which they were selected. */
type Selection = ReadonlySet<string>;
/**
 * One shared empty set: setting it again when it is already the state gives React the same
 * reference, so nothing renders. It must not be changed in place.
 */
const nothing: Selection = new Set();

/**
 * Applies from a window width of 390. Below that an action takes a third of the width: 360 gives
 * 120, while 600 would give 200 and is held at 130.
 */
const MAX_ACTION_WIDTH = 130;

interface TimesheetsViewProps {
  isWaiting: boolean;
  onGenerate: (keys: string[]) => Promise<void>;
  /**
   * Called outside selection mode only, and only when rows of this tab can be opened.
   */
  onOpen: (row: TimesheetAuthRow) => void;
  onSetEndTime: (timesheetKey: string) => void;
}

/** The rows of the open tab, of one employee when one was searched for, with what can be done with them. */
export function TimesheetsView({ isWaiting, onGenerate, onOpen, onSetEndTime }: TimesheetsViewProps) {
  const dispatch = useAppDispatch();
  const { Common, TimesheetAuthorisation, TimesheetEditor } = useScreenTexts();
  const { colors } = useThemeColors();
  const { width } = useWindowDimensions();
  const list = useRef<SwipeListHandle>(null);
  // May still hold keys of rows that are no longer shown; use selected below for counting and
  // submitting.
  const [selectedShifts, setSelectedShifts] = useState(nothing);
  /** The timesheet that the person is asked about. */
  const [deleting, setDeleting] = useState<TimesheetAuthRow | null>(null);
  const [isEndMissing, setEndMissing] = useState(false);

  const data = useAppSelector((state) => state.timesheetAuthorisationReducer);
  const { activeScreen: tab, multiselectMode } = data;
  const search = useAppSelector((state) => state.employeeSearchReducer);
  const timeFormat = useAppSelector((state) => state.appSettingsReducer.momentTimeFormat);
  // A no-show has no timesheet to open, so that tab never allows it, whatever the user's access.
  const canOpen = useAppSelector((state) => state.userReducer.addEditTimesheetSupported) && tab !== noShow;
  const { canEditTimesheetAuthorisation, canViewShiftTypeField } = useAppSelector(
    (state) => state.accessLevelPermissionsReducer,
  );

  const loaded = getOpenRows(data);
  // The search slice is wrapped in the shape of a state again for getEmployeeSearch, so the memo
  // can depend on that slice alone and not on the whole store.
  const rows = useMemo(() => {
    const employee = getEmployeeSearch({ employeeSearchReducer: search }, MssPageEnum.timesheetAuth);
    return narrowToEmployee(employee, loaded);
  }, [loaded, search]);
  // Takes the number of rows left after the search, not the number loaded.
  const state = getListState(data, rows.length);
  /** Without those that a refresh took away. */
  const shownKeys = new Set(rows.map((row) => getShiftKey(row, tab)));
  // With a, b and c selected and b gone after a refresh, this gives a and c. The key of b stays in
  // the state, so b is selected again if it comes back.
  const selected = [...selectedShifts].filter((key) => shownKeys.has(key));
  // The length check keeps an empty list from counting as fully selected, as 0 equals 0.
  const isAllSelected = rows.length > 0 && selected.length === rows.length;

  // A row that was swiped open is closed on a change of tab or mode. The keys are dropped only
  // outside selection mode, which also covers the reducer ending the mode after a successful
  // change.
  useEffect(() => {
    list.current?.closeRow();
    if (!multiselectMode) {
      setSelectedShifts(nothing);
    }
  }, [multiselectMode, tab]);

  const press = (row: TimesheetAuthRow) => {
    if (!multiselectMode) {
      if (canOpen) {
        onOpen(row);
      }
      return;
    }
    const key = getShiftKey(row, tab);
    // Works on a copy: changing the current set would keep its reference, so React would not
    // render, and could alter the shared empty set. delete returns false when the key was absent,
    // which makes this a toggle.
    setSelectedShifts((current) => {
      const next = new Set(current);
      if (!next.delete(key)) {
        next.add(key);
      }
      return next;
    });
  };

  const submitSelection = () => {
    const isAuthorising = tab === unauthorised;
    // One selected row without an adjusted end holds back the whole selection: with three selected
    // and one of them open-ended, nothing is dispatched and the notice appears.
    if (rows.some((row) => !row.DTAEnd && selectedShifts.has(getShiftKey(row, tab)))) {
      setEndMissing(true);
    } else {
      void dispatch(authoriseTA(selected, isAuthorising));
    }
  };

  const deleteTimesheet = async (row: TimesheetAuthRow) => {
    // Closes the dialog before the request starts; the row comes in as an argument, so clearing
    // the state doesn't lose it.
    setDeleting(null);
    // A falsy result means that the timesheet was not deleted, so the list is loaded again.
    if (!(await dispatch(deleteTA(getShiftKey(row, tab))))) {
      dispatch(reloadAfterFailure());
    }
    dispatch(askForRating(NpsTrigger.deleteTimesheet));
  };

  /** Whose it is and for when: one person may have several rows. */
  const getRowName = ({ EmployeeName, DTAStart, DTAEnd, DTRStart, DTREnd }: TimesheetAuthRow) => {
    // Start and end are taken as a pair, never mixed. A timesheet begun at 09:00 without an end
    // gives "Ann, 09:00", even when a rostered end is known; without any times only the name
    // remains.
    const [start, end] = DTAStart ? [DTAStart, DTAEnd] : [DTRStart, DTREnd];
    const times = [start, end].map((time) => time && DateTimeHelper.format(time, timeFormat));
    return [EmployeeName, times.filter(Boolean).join(' - ')].filter(Boolean).join(', ');
  };

  // Locked rows and users without the permission get no actions at all. Otherwise the tab decides:
  // generate for a no-show, unauthorise or delete for an authorised row, and authorise or delete
  // for the rest, where a missing end puts setting it in the place of authorising.
  const getActions = (row: TimesheetAuthRow): SwipeAction[] => {
    if (!canEditTimesheetAuthorisation || row.IsLocked) {
      return [];
    }
    const key = getShiftKey(row, tab);
    const positive = { icon: Icon.ion.mdCheckmark, backgroundColor: colors.GREEN };
    if (tab === noShow) {
      return [{ ...positive, text: TimesheetAuthorisation.btn_Generate, onPress: () => onGenerate([key]) }];
    }
    // Only opens the question; the deletion starts from the confirm button of the dialog.
    const remove = { text: Common.btn_Delete, icon: Icon.ion.mdClose, onPress: () => setDeleting(row) };
    if (tab !== unauthorised) {
      const unauthorise = {
        text: TimesheetAuthorisation.btn_Unauthorise,
        icon: Icon.ion.iosRemoveCircleOutline,
        color: Color.darkGrey,
        backgroundColor: Color.lightestGrey,
        onPress: () => dispatch(authoriseTA([key])),
      };
      return [unauthorise, remove];
    }
    return [
      row.DTAEnd
        ? {
            ...positive,
            text: TimesheetAuthorisation.btn_Authorise,
            testID: 'authorise-button',
            onPress: () => dispatch(authoriseTA([key], true)),
          }
        : { ...positive, text: TimesheetAuthorisation.btn_SetEndTime, onPress: () => onSetEndTime(key) },
      remove,
    ];
  };

  // The key of the list joins day and tab, so changing either mounts a new list. Outside selection
  // mode isChecked is undefined, which is what removes the checkbox from the rows. In selection
  // mode swiping is off and the extra space at the bottom goes, as the bar then stands below the
  // list.
  return (
    <LoadingContainer isLoading={false} isWaiting={isWaiting}>
      <SwipeList
        // Each tab and day starts at its top.
        key={`${data.chosenDay}/${tab}`}
        ref={list}
        testID="list"
        state={state}
        items={rows}
        keyExtractor={getRowKey}
        renderRow={(item, onPress) => (
          <TimesheetAuthListItem
            item={item}
            onPress={onPress}
            isChecked={multiselectMode ? selectedShifts.has(getShiftKey(item, tab)) : undefined}
            isArrowVisible={canOpen}
            hasShiftType={canViewShiftTypeField}
            timeFormat={timeFormat}
          />
        )}
        onRowPress={press}
        getRowName={getRowName}
        getActions={getActions}
        actionWidth={Math.min(width / 3, MAX_ACTION_WIDTH)}
        isSwipeDisabled={multiselectMode}
        empty={<TimesheetAuthEmptyState tab={tab} />}
        onRefresh={() => dispatch(getShownTimesheets())}
        isRefreshing={state === 'ready' && data.gettingTimesheetAuthByDate}
        skeletonRowHeight={180}
        contentContainerStyle={!multiselectMode && styles.aboveButton}
      />
      {multiselectMode && (
        <SelectionBar
          tab={tab}
          selected={selected.length}
          isAllSelected={isAllSelected}
          onToggleAll={() => setSelectedShifts(isAllSelected ? nothing : shownKeys)}
          onSubmit={submitSelection}
        />
      )}
      <AlertModal
        visible={deleting !== null}
        nameIcon={Icon.ion.iosAlert}
        textInModal={TimesheetEditor.dlg_ConfirmTimesheetDelete}
        additionalText={deleting && getRowName(deleting)}
        onRequestClose={() => setDeleting(null)}
        buttonProps={[
          { closeButtonText: Common.btn_Cancel, methodButton: () => setDeleting(null), isBordered: true },
          { closeButtonText: Common.btn_Confirm, methodButton: () => deleting && deleteTimesheet(deleting) },
        ]}
      />
      <AlertModal
        visible={isEndMissing}
        nameIcon={Icon.ion.iosAlert}
        textInModal={TimesheetAuthorisation.msg_TimesheetsMissingInformation}
        onRequestClose={() => setEndMissing(false)}
        buttonProps={[{ closeButtonText: Common.btn_OK, methodButton: () => setEndMissing(false) }]}
      />
    </LoadingContainer>
  );
}

/**
 * The timesheet key goes first when a row has both. With || an empty key also falls through to the
 * roster item.
 */
const getRowKey = ({ TimesheetGuidKey, RosterItemGuidKey }: TimesheetAuthRow) =>
  TimesheetGuidKey || RosterItemGuidKey || '';

const styles = StyleSheet.create({ aboveButton: { paddingBottom: Space.size9x + Space.size2x } });
