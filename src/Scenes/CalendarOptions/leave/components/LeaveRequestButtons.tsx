/*
 * Renders the end of the leave form from the store and hands each press back through its
 * callbacks; it dispatches nothing itself. The selectors tell whether the form is locked, what is
 * still missing and whether a stored request is open, and from these follow the hint, the retry
 * button and the state of the two main buttons. A locked form shows neither hint nor retry.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/hooks';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { formStyles } from '../../formStyles';
import { getMissing, isApproved, isEditingMode, isFormDisabled } from '../selectors';

interface LeaveRequestButtonsProps {
  onSave: () => unknown;
  /** Asks for the hours again. */
  onRetry: () => unknown;
  onCancel: () => unknown;
}

/** The end of the form: what can be done with the request, or what it still lacks. */
export function LeaveRequestButtons({ onSave, onRetry, onCancel }: LeaveRequestButtonsProps) {
  const { AppCommon, Common, LeaveRequest } = useScreenTexts();
  const isEditing = useAppSelector(isEditingMode);
  const isDisabled = useAppSelector(isFormDisabled);
  // Checks the type first. Where requested hours are supported, a type with HasShiftTypeOverride
  // false and requestedHours 0 gives 'hours'; with the override null it gives 'hoursSource' until
  // a source is selected.
  const missing = useAppSelector(getMissing);
  const isLeaveApproved = useAppSelector(isApproved);
  const canRequestCancellation = useAppSelector(
    (state) => state.accessLevelPermissionsReducer.canRequestCancellationForApprovedLeave,
  );
  const { isCancellationRequested, startDate, endDate, hoursError } = useAppSelector(
    (state) => state.leaveRequestReducer,
  );

  const isApplyButtonDisabled = isDisabled || missing !== null;
  // The cancel call is built from a start and an end day, so both must be set. Approved leave with
  // a cancellation already requested can't be cancelled again from here.
  const isCancelButtonDisabled = (isLeaveApproved && isCancellationRequested) || !startDate || !endDate;
  const reasons = {
    type: LeaveRequest.msg_SelectType,
    hoursSource: `${AppCommon.str_Hours}: ${AppCommon.str_ChooseValue}`,
    hours: LeaveRequest.msg_NoRequestedHoursForSelectedDates,
  };
  // An hours error outranks a missing value. When it is '' the right side decides, and a null
  // there leaves no hint.
  const reason = hoursError || (missing && reasons[missing]);

  return (
    <View style={formStyles.buttons}>
      {reason && !isDisabled && (
        <Text
          testID="missing"
          variant="small"
          color={Color.darkOrange}
          accessibilityLiveRegion="polite"
          style={styles.missing}
        >
          {reason}
        </Text>
      )}
      {hoursError !== '' && !isDisabled && (
        <Button testID="retry-hours" isBordered text={AppCommon.btn_Retry} onPress={onRetry} />
      )}
      <Button
        testID={isEditing ? 'save' : 'apply-for-leave-button'}
        text={isEditing ? Common.btn_Save : LeaveRequest.btn_ApplyForLeave}
        isDisabled={isApplyButtonDisabled}
        onPress={onSave}
      />
      {isEditing && (!isLeaveApproved || canRequestCancellation) && (
        <Button
          testID="cancel"
          isBordered
          text={LeaveRequest.btn_CancelLeave}
          isDisabled={isCancelButtonDisabled}
          onPress={onCancel}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { textAlign: 'center' },
});
