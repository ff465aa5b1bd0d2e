import type { RootState } from '@/core/state';
import type { AppThunk } from '@/core/store';
import type { NewTimesheetPageProps, TimesheetPayload } from '@/core/timesheets/types';

import { getPermissionInput } from './permissions';
import { validateAttachmentsOnly, validateUserInput } from './validation';

/** Some companies want a timesheet to be authorised again when somebody has changed it. */
const losesAuthorisation = ({
  timesheetEditorReducer: { wasAuthorised },
  userReducer: { isManagerRole },
  accessLevelPermissionsReducer: can,
}: RootState): boolean =>
  wasAuthorised &&
  (isManagerRole
    ? can.canManagerAuthoriseSelf && !can.shouldNotManagerUnauthoriseTimesheetOnEdit
    : can.canEmployeeAuthoriseSelf && !can.shouldNotUnauthoriseTimesheetOnEdit);

/** What a save sends; null when something is wrong with it. */
export const getChanges =
  (mode: NewTimesheetPageProps): AppThunk<TimesheetPayload | null> =>
  (dispatch, getState) => {
    // Of a running shift, too, only the files can be changed. Its end is still open.
    if (mode.isReadOnlyMode || getPermissionInput(getState(), mode).isActive) {
      return dispatch(validateAttachmentsOnly());
    }
    const payload = dispatch(validateUserInput());
    return payload && { ...payload, IsAuthorised: payload.IsAuthorised && !losesAuthorisation(getState()) };
  };
