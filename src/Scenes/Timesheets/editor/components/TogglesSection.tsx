/*
 * Shows whether a timesheet is paid, locked and authorised. Two separate permissions choose the
 * form: a block of three switches that dispatch their changes, or a single authorised row that is
 * only for reading. Both read the same values from the store, so a switch moves once the state has
 * changed.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { ToggleRow } from '@/components/ToggleRow';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

import { setAuthorisedStatus, setLockedStatus, setPaidStatus } from '../actions';
import { getTogglePermissions } from '../permissions';
import { usePermissions } from '../usePermissions';

/** What a manager decides about the timesheet. */
export const TogglesSection = memo(function TogglesSection() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const can = usePermissions(getTogglePermissions);
  // A new object comes out of each run, so `shallowEqual` is what spares a redraw while these four
  // values stay the same.
  const { isPaid, isLocked, isAuthorised, authorisedBy } = useAppSelector(
    ({ timesheetEditorReducer: { isPaid, isLocked, isAuthorised, authorisedBy } }) => ({
      isPaid,
      isLocked,
      isAuthorised,
      authorisedBy,
    }),
    shallowEqual,
  );

  // Each switch sends the opposite of the value last drawn and ignores whatever `onChange` passes:
  // with `isPaid` false, a press dispatches true. The standalone row is disabled and has no
  // `onChange`. Its description is empty unless `authorisedBy` holds a name.
  return (
    <View>
      {can.isToggleSectionVisible && (
        <>
          <ToggleRow
            isUnderlined
            title={TimesheetEditor.lbl_Paid}
            isActive={isPaid}
            isDisabled={can.isPaidToggleDisabled}
            onChange={() => dispatch(setPaidStatus(!isPaid))}
          />
          <ToggleRow
            isUnderlined
            title={TimesheetEditor.lbl_Locked}
            isActive={isLocked}
            isDisabled={can.isLockedToggleDisabled}
            onChange={() => dispatch(setLockedStatus(!isLocked))}
          />
          <ToggleRow
            title={TimesheetEditor.lbl_Authorised}
            isActive={isAuthorised}
            isDisabled={can.isAuthorisedToggleDisabled}
            switcherTestID="authorised-switcher"
            onChange={() => dispatch(setAuthorisedStatus(!isAuthorised))}
          />
        </>
      )}
      {can.isStandaloneAuthorisedToggleVisible && (
        <ToggleRow
          isDisabled
          title={TimesheetEditor.lbl_Authorised}
          description={authorisedBy ? fill(TimesheetEditor.lbl_AuthorisedBy, authorisedBy) : ''}
          isActive={isAuthorised}
        />
      )}
    </View>
  );
});
