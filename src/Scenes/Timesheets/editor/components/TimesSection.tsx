/*
 * Shows when a shift started and ended, and lets those fields be changed where permissions allow
 * it. Values come from the editor's state in the store, and each picker dispatches its change back
 * there, so the section holds no state of its own. The start day takes a longer way than the other
 * three fields, through an action that also learns whether the timesheet is new. Below the pickers
 * come the warning about the dates, the shift type where it may be seen, and the actual time when
 * there is one.
 */
import { memo, useContext } from 'react';
import { View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { FilterType } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { setEndDay, setEndTime, setStartTime } from '../actions';
import { getDateTimePermissions, getShiftTypePermissions } from '../permissions';
import { useEditorShell } from '../shell';
import { updateStartDay } from '../startValues';
import { getActualTime } from '../times';
import { EditorModeContext, usePermissions } from '../usePermissions';

import { DatePicker, Field, FieldWarning, ItemPicker, Row } from './controls';

/** When the shift was. */
export const TimesSection = memo(function TimesSection() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  // Only the start day's change is handed to `waitFor`, together with what its dispatch returns.
  // The start time and both end fields are dispatched and not waited for.
  const { waitFor } = useEditorShell();
  // Where the context doesn't say, the timesheet counts as an existing one.
  const { isNew = false } = useContext(EditorModeContext);
  const can = usePermissions(getDateTimePermissions);
  // The selector builds a new object on each run, so it needs `shallowEqual`: compared by
  // reference, it would redraw the section after every dispatched change, even one that leaves
  // these five values alone.
  const times = useAppSelector(({ timesheetEditorReducer: editor }) => {
    const { startDay, startTime, endDay, endTime } = editor;
    return { startDay, startTime, endDay, endTime, actualTime: getActualTime(editor) };
  }, shallowEqual);
  const { isFutureAllowed } = can;

  return (
    <View>
      <Row>
        <DatePicker
          testID="start-day-picker"
          placeholder={TimesheetEditor.lbl_StartDay}
          value={times.startDay}
          isEditable={can.isStartDayEditable}
          isFutureAllowed={isFutureAllowed}
          onChange={(day) => waitFor(dispatch(updateStartDay(day, isNew)))}
        />
        <DatePicker
          testID="start-time-picker"
          mode="time"
          placeholder={TimesheetEditor.lbl_StartTime}
          value={times.startTime}
          isEditable={can.isStartTimeEditable}
          onChange={(time) => dispatch(setStartTime(time))}
        />
      </Row>
      <Row>
        <DatePicker
          testID="end-day-picker"
          placeholder={TimesheetEditor.lbl_EndDay}
          value={times.endDay}
          isEditable={can.isEndDayEditable}
          isFutureAllowed={isFutureAllowed}
          onChange={(day) => dispatch(setEndDay(day))}
        />
        <DatePicker
          testID="end-time-picker"
          mode="time"
          placeholder={TimesheetEditor.lbl_EndTime}
          value={times.endTime}
          isEditable={can.isEndTimeEditable}
          onChange={(time) => dispatch(setEndTime(time))}
        />
      </Row>
      <FieldWarning check="dates" />
      <ShiftTypeRow />
      {times.actualTime !== '' && (
        <Row>
          <Field placeholder={TimesheetEditor.lbl_ActualTime} value={times.actualTime} />
        </Row>
      )}
    </View>
  );
});

/** For the timesheet of a shift that was worked: a planned type may not be what it is paid as. */
function ShiftTypeRow() {
  const { Common } = useScreenTexts();
  const { navigator } = useEditorShell();
  const { timesheetId } = useContext(EditorModeContext);
  const { isShiftTypeVisible } = usePermissions(getShiftTypePermissions);
  // With no shift type chosen this is undefined, and the picker is drawn without a value.
  const name = useAppSelector((state) => state.timesheetEditorReducer.selectedDetails.ShiftType?.Name);
  // This check has to follow the hooks above, because React needs them called in the same order on
  // each render, whether or not the row is visible.
  if (!isShiftTypeVisible) {
    return null;
  }
  // The page gets no callback. The row shows whatever name `selectedDetails.ShiftType` holds in
  // the store, so a choice appears here once it is written there.
  const openTypes = () => {
    const pageProps = { filterType: FilterType.shiftType, timesheetId, isCreateExistingMode: true };
    navigator.push({ ..._navPages.NewTimesheetDetailsValuesPage, navTitle: Common.lbl_ShiftType, pageProps });
  };
  return (
    <>
      <Row>
        <ItemPicker isEditable placeholder={Common.lbl_ShiftType} value={name} onPress={openTypes} />
      </Row>
      <FieldWarning check="ShiftType" />
    </>
  );
}
