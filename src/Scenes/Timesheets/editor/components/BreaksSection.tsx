/*
 * Draws the breaks of the timesheet as numbered cards and lets the user add, change or remove
 * them. The list lives in the store and no draft is kept here: each edit is dispatched as an
 * action, and the cards are drawn again from the resulting state. A break is addressed by its GUID
 * key, not by its place in the list. Permissions decide separately whether breaks can be added,
 * edited or marked as paid.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { Card } from '@/components/Card';
import { RoundAddButton } from '@/components/RoundAddButton';
import { ToggleRow } from '@/components/ToggleRow';
import { events } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { TimesheetBreak } from '@/core/state/timesheetEditor';
import { getShift } from '@/core/timesheets/times';
import { useScreenTexts } from '@/localisation/l';

import { addBreak, changeBreak, removeBreak } from '../actions';
import { getBreaksPermissions } from '../permissions';
import { useEditorLog } from '../shell';
import { getBreakMinutes, getClockedBreak } from '../times';
import { usePermissions } from '../usePermissions';

import { DatePicker, Field, FieldWarning, Row, SectionContainer } from './controls';

/**
 * The fresh UUID is what later change and remove actions use to find this break. IsPaid starts as
 * false and not null because the card draws the paid toggle only for a boolean; with null a new
 * break would have no toggle.
 */
const newBreak = (): TimesheetBreak => ({
  TimesheetBreakGuidKey: getRandomUUID(),
  BreakStart: '',
  BreakEnd: '',
  ActualDurationSeconds: null,
  DTABreakStart: '',
  DTABreakEnd: '',
  AdjustedDurationSeconds: null,
  IsPaid: false,
});

/**
 * Titles follow the position while React keys follow the GUID. When the first of three breaks is
 * removed, the former second and third become 1 and 2 but keep their card instances. The index
 * serves as key only for an entry without a GUID.
 */
export const BreaksSection = memo(function BreaksSection() {
  const { AppCommon, TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const log = useEditorLog();
  const breaks = useAppSelector((state) => state.timesheetEditorReducer.breaks);
  const { isBreakAddable } = usePermissions(getBreaksPermissions);

  const add = () => {
    log(events.timesheetBreakAdded);
    dispatch(addBreak(newBreak()));
  };

  return (
    <SectionContainer isEmpty={breaks.length === 0} message={TimesheetEditor.msg_NoTimesheetBreaks}>
      <FieldWarning check="breaks" />
      <View testID="breaks">
        {breaks.map((entry, index) => (
          <BreakCard
            key={entry.TimesheetBreakGuidKey ?? index}
            title={`${AppCommon.str_Break} ${index + 1}`}
            entry={entry}
          />
        ))}
      </View>
      {isBreakAddable && (
        <RoundAddButton testID="addButton" label={TimesheetEditor.btn_AddBreak} onPress={add} />
      )}
    </SectionContainer>
  );
});

const BreakCard = memo(function BreakCard({ title, entry }: { title: string; entry: TimesheetBreak }) {
  const { Common, TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  // The times need only isBreakEditable. The paid toggle needs both flags, so it can be locked
  // while the times are still open.
  const { isBreakEditable, isBreakPaidToggleEnabled } = usePermissions(getBreaksPermissions);
  // The minutes depend on the shift as well as on the break, so they are worked out in a selector.
  // The card is memoised on its props, and a change to the shift alone would otherwise not refresh
  // it. A result of 0 is shown as 0; only null or undefined becomes the N/A text.
  const minutes = useAppSelector((state) => getBreakMinutes(entry, getShift(state.timesheetEditorReducer)));
  // A falsy result hides both clocked fields, the duration and the time row.
  const clocked = getClockedBreak(entry);
  // Each control sends just the field it edits, for example only BreakEnd. Taking the type from
  // changeBreak keeps this helper in step with the action's second parameter.
  const change = (changes: Parameters<typeof changeBreak>[1]) =>
    dispatch(changeBreak(entry.TimesheetBreakGuidKey, changes));

  return (
    <Card
      title={title}
      isReadOnly={!isBreakEditable}
      onRemove={() => dispatch(removeBreak(entry.TimesheetBreakGuidKey))}
    >
      <Row>
        <DatePicker
          mode="time"
          placeholder={TimesheetEditor.lbl_StartTime}
          value={entry.BreakStart}
          isEditable={isBreakEditable}
          onChange={(BreakStart) => change({ BreakStart })}
        />
        <DatePicker
          mode="time"
          placeholder={TimesheetEditor.lbl_EndTime}
          value={entry.BreakEnd}
          isEditable={isBreakEditable}
          onChange={(BreakEnd) => change({ BreakEnd })}
        />
      </Row>
      <Row>
        <Field placeholder={TimesheetEditor.lbl_BreakLength} value={minutes ?? Common.lbl_NA} />
        {clocked && <Field placeholder={TimesheetEditor.lbl_ActualDuration} value={clocked.minutes} />}
      </Row>
      {clocked && (
        <Row>
          <Field placeholder={TimesheetEditor.lbl_ActualTime} value={clocked.time} />
        </Row>
      )}
      {typeof entry.IsPaid === 'boolean' && (
        <ToggleRow
          testID="paidToggle"
          title={TimesheetEditor.lbl_Paid}
          isActive={entry.IsPaid}
          isDisabled={!isBreakEditable || !isBreakPaidToggleEnabled}
          onChange={() => change({ IsPaid: !entry.IsPaid })}
        />
      )}
    </Card>
  );
});
