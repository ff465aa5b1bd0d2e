/*
 * Lets an employee put together the details of a shift field by field, and hands the whole
 * selection to onSubmit. The form works on its own copy of the loaded details. A field opens the
 * ShiftDetails page with two callbacks: one loads the choices, the other brings the chosen item
 * back into the copy through choose. What is visible, disabled or read-only follows anew from the
 * copy at each drawing.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { ScreenContainer } from '@/components/ScreenContainer';
import { SelectionField } from '@/components/SelectionField';
import { now, toServer } from '@/core/dates';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import type { ShiftDetails } from '../types';

import { choose, detailNames, getChoices, getConfig, getLabels, type DetailName } from './fields';
import type { ShiftDetailsData } from './ShiftDetails';

interface ClockingShiftDetailsFormProps extends Pick<ScreenProps, 'navigator'> {
  /** Whether this form offers the shift type, where the employee may see it. */
  isShiftTypeAllowed: boolean;
  isLoading?: boolean;
  /** May answer a promise: until it settles, further presses are ignored. */
  onSubmit: (selection: ShiftDetails) => unknown;
}

/** Where and as what somebody works. It starts from the details that the page's opener has loaded. */
export function ClockingShiftDetailsForm({
  navigator,
  isShiftTypeAllowed,
  isLoading = false,
  onSubmit,
}: ClockingShiftDetailsFormProps) {
  const dispatch = useAppDispatch();
  const texts = useScreenTexts();
  const loaded = useAppSelector((state) => state.clockingShiftTransferReducer);
  const can = useAppSelector((state) => state.accessLevelPermissionsReducer);
  const employeeKey = useAppSelector((state) => state.userReducer.guidKey) ?? '';
  const timesheetKey = useAppSelector((state) => state.clockingReducer.Timesheet.TimesheetGuidKey) ?? '';

  // Runs once, when the form mounts: details that reach the store later don't show here, so they
  // must be loaded before. The times and the roster key stay behind and are no part of what is
  // submitted.
  const [details, setDetails] = useState<ShiftDetails>(() => {
    const { Location, Department, Role, Area, Event, Function, ShiftType } = loaded;
    return { Location, Department, Role, Area, Event, Function, ShiftType };
  });
  const context = { can, employeeKey, timesheetKey };
  const config = getConfig(details, context);

  const labels = getLabels(texts);
  const openChoices = (name: DetailName) => {
    // An empty start counts as missing too; the choices are then asked for as of now.
    const date = loaded.DTRStart || toServer(now());
    const data: ShiftDetailsData = {
      action: () => dispatch(getChoices(name, details, { employeeKey, timesheetKey, date })),
      // Goes by the details at the time the choice comes back, not by those of the drawing that
      // opened the list.
      onSelect: (item) => setDetails((current) => choose(current, name, item, context)),
    };
    navigator.push({ ..._navPages.ShiftDetails, navTitle: labels[name], data });
  };

  // The shift type needs both the config's consent and a form that offers it. A field left out
  // here keeps its value in details and is still submitted.
  const shown = detailNames.filter(
    (name) => config[name].isVisible && (name !== 'ShiftType' || isShiftTypeAllowed),
  );

  // A department and a role must have names before Next can be pressed; the other fields may stay
  // empty.
  return (
    <ScreenContainer isScrollEnabled isWaiting={isLoading}>
      {shown.map((name) => (
        <SelectionField
          key={name}
          testID={`shift-details-${name}`}
          placeholder={labels[name]}
          value={details[name]?.Name}
          isDisabled={config[name].isDisabled}
          isReadOnly={config[name].isReadOnly}
          valueCanBeMoreThanLine
          goTo={() => openChoices(name)}
        />
      ))}
      <Button
        testID="shift-details-next"
        text={texts.Common.btn_Next}
        isDisabled={!details.Department?.Name || !details.Role?.Name}
        onPress={() => onSubmit(details)}
        style={styles.next}
      />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({ next: { marginVertical: Space.size3x } });
