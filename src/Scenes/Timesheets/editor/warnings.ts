import { setErrorSettings } from '@/core/alert';
import type { RootState } from '@/core/state';
import type { TimesheetCheck } from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { screenTexts } from '@/localisation/l';

import { getDetailLabel, getDetailRow, isRequired } from './details';
import { getPermissionInput, getShiftTypePermissions } from './permissions';

const hasPlaceInForm = (state: RootState, mode: NewTimesheetPageProps, check: TimesheetCheck): boolean => {
  if (!isRequired(check)) {
    return true;
  }
  if (check === 'ShiftType' && getShiftTypePermissions(getPermissionInput(state, mode)).isShiftTypeVisible) {
    return true;
  }
  const { isVisible, isEnabled } = getDetailRow(state, mode, check);
  return isVisible && isEnabled;
};

/**
 * The first thing that the last check refused and the form can show. A work detail that somebody may not see or
 * choose has no such place: when nothing else is wrong, the alert names it.
 */
export const findWarning =
  (mode: NewTimesheetPageProps): AppThunk<TimesheetCheck | undefined> =>
  (dispatch, getState) => {
    const state = getState();
    const { failedChecks } = state.timesheetEditorReducer;
    const [hidden] = failedChecks;
    const shown = failedChecks.find((check) => hasPlaceInForm(state, mode, check));
    if (!shown && hidden && isRequired(hidden)) {
      dispatch(
        setErrorSettings(
          `${getDetailLabel(screenTexts, hidden)}: ${screenTexts.AppCommon.msg_RequiredField}`,
        ),
      );
    }
    return shown;
  };
