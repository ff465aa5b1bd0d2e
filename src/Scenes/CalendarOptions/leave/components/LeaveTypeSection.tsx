/*
 * Lets the user pick the type of leave and shows the hours requested and still available for it.
 * The list comes from the slice and is passed to a selection page; the chosen key goes back
 * through the callback, and new figures reach this section through the store. Both figures turn
 * into '--' when the hours could not be fetched.
 */
import { View } from 'react-native';

import { DisplayField } from '@/components/DisplayField';
import { SelectionField } from '@/components/SelectionField';
import { useAppSelector } from '@/core/hooks';
import { l, useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { formStyles } from '../../formStyles';
import { formatHours, getSelectedShiftType, isFormDisabled } from '../selectors';

interface LeaveTypeSectionProps extends Pick<ScreenProps, 'navigator'> {
  onSelectShiftTypeGuid: (guidKey: string) => unknown;
}

/** Which leave it is, and what is left of it. */
export function LeaveTypeSection({ navigator, onSelectShiftTypeGuid }: LeaveTypeSectionProps) {
  const { AppCommon, LeaveRequest } = useScreenTexts();
  const leave = useAppSelector((state) => state.leaveRequestReducer);
  // Undefined until the loaded types contain the selected key, so the field shows its placeholder
  // while the list is still empty.
  const selectedShiftType = useAppSelector(getSelectedShiftType);
  const isDisabled = useAppSelector(isFormDisabled);

  const openTypes = () =>
    navigator.push({
      ..._navPages.SelectPreloaded,
      navTitle: LeaveRequest.ttl_SelectLeaveType,
      pageProps: {
        data: leave.shiftTypes.map(({ ShiftTypeGuidKey, Name }) => ({
          id: ShiftTypeGuidKey,
          label: Name,
          isSelected: ShiftTypeGuidKey === leave.selectedShiftTypeGuid,
          testID: 'leave-type-item',
        })),
        // The row id is the ShiftTypeGuidKey set above, so it can be passed on as it is.
        onSelect: ({ id }: { id: string }) => onSelectShiftTypeGuid(id),
      },
    });

  // The requested figure is totalRequestedHours, not the requestedHours of this single request. A
  // hidden balance is tested before formatting, so it shows the withheld text even while
  // hoursError is set.
  return (
    <View>
      <SelectionField
        testID="leave-type-button"
        hideErrorField
        placeholder={AppCommon.str_TypeOfLeave}
        value={selectedShiftType?.Name}
        isDisabled={isDisabled}
        goTo={openTypes}
        style={formStyles.field}
      />
      <DisplayField
        testID="requested-hours"
        title={LeaveRequest.lbl_RequestedHours}
        value={formatHours(leave, leave.totalRequestedHours)}
      />
      <DisplayField
        testID="available-hours"
        hasBoldTitle
        title={l.LeaveRequest.lbl_AvailableHours || LeaveRequest.lbl_TotalHours}
        value={leave.isBalanceHidden ? LeaveRequest.str_Withheld : formatHours(leave, leave.availableHours)}
      />
    </View>
  );
}
