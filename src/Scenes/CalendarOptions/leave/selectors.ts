import { LeaveRequestAction, LeaveRequestHoursSourceType } from '@/core/codes';
import type { RootState } from '@/core/state';
import type { LeaveHoursSource, LeaveRequestState, LeaveShiftType } from '@/core/state/leaveRequest';

/** Older services give the hours of leave by type, and know none of a single request. */
export const carriesOwnHours = (
  { userReducer }: RootState,
  { HasShiftTypeOverride }: LeaveShiftType,
): boolean =>
  !userReducer.leaveRequestedHoursSupported ||
  HasShiftTypeOverride === undefined ||
  HasShiftTypeOverride === null;

export const getSelectedShiftType = ({ leaveRequestReducer: leave }: RootState): LeaveShiftType | undefined =>
  leave.shiftTypes.find(({ ShiftTypeGuidKey }) => ShiftTypeGuidKey === leave.selectedShiftTypeGuid);

export const getSelectedSourceType = ({
  leaveRequestReducer: leave,
}: RootState): LeaveHoursSource | undefined =>
  leave.sourceTypes.find(({ Key }) => Key === leave.selectedSourceTypeKey);

export const isEditingMode = ({ leaveRequestReducer }: RootState): boolean =>
  Boolean(leaveRequestReducer.guidKey);

export const isApproved = ({ leaveRequestReducer }: RootState): boolean =>
  leaveRequestReducer.action === LeaveRequestAction.approved;

/** Approved leave can be changed as long as the employee could also ask to cancel it. */
export const isFormDisabled = (state: RootState): boolean =>
  isApproved(state) &&
  (state.leaveRequestReducer.isCancellationRequested ||
    !state.accessLevelPermissionsReducer.canRequestCancellationForApprovedLeave);

/** What keeps a request from being sent. */
export const getMissing = (state: RootState): 'type' | 'hoursSource' | 'hours' | null => {
  const type = getSelectedShiftType(state);
  if (!type?.ShiftTypeGuidKey) {
    return 'type';
  }
  if (carriesOwnHours(state, type)) {
    return getSelectedSourceType(state) ? null : 'hoursSource';
  }
  return state.leaveRequestReducer.requestedHours === 0 && !type.HasShiftTypeOverride ? 'hours' : null;
};

/** Hours as the form shows them; none while the service has not told those of the latest choice. */
export const formatHours = ({ hoursError }: LeaveRequestState, hours: number): string =>
  hoursError ? '--' : hours.toFixed(2);

export const isCustomHours = ({ leaveRequestReducer }: RootState): boolean =>
  leaveRequestReducer.selectedSourceTypeKey === LeaveRequestHoursSourceType.custom;

/** The same in every language. */
const leaveRequestStatusNames: Record<LeaveRequestAction, string> = {
  [LeaveRequestAction.doNothing]: 'Do nothing',
  [LeaveRequestAction.requested]: 'Requested',
  [LeaveRequestAction.approved]: 'Approved',
  [LeaveRequestAction.preApproved]: 'Pre-approved',
  [LeaveRequestAction.declined]: 'Declined',
  [LeaveRequestAction.unauthorised]: 'Unauthorised',
  [LeaveRequestAction.delete]: 'Delete',
  [LeaveRequestAction.cancelled]: 'Cancelled',
};

export const getStatusName = ({ leaveRequestReducer: { action } }: RootState): string =>
  action === null ? '' : (leaveRequestStatusNames[action] ?? '');
