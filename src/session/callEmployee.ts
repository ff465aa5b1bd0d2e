import { setErrorSettings } from '@/core/alert';
import { load } from '@/core/api/answer';
import { getAttendanceDetails } from '@/core/attendance/requests';
import { createLatest } from '@/core/helpers/latest';
import type { AttendanceShift, AttendanceShiftDetails } from '@/core/state/attendance';
import type { AppThunk } from '@/core/store';
import { fill } from '@/localisation/fill';
import { screenTexts } from '@/localisation/l';
import { linking } from '@/platform/linking';

/** The number comes from the service: only its digits and a leading "+" reach the dialler. */
const toDialled = (phone?: string | null): string => {
  const digits = (phone ?? '').replace(/\D/g, '');
  return digits && (phone!.trim().startsWith('+') ? `+${digits}` : digits);
};

export const getPhoneNumber = ({ Phone, Mobile }: Pick<AttendanceShiftDetails, 'Phone' | 'Mobile'>): string =>
  toDialled(Phone) || toDialled(Mobile);

/** Opens the phone's dialler, which asks before it calls. */
export const dial =
  (phoneNumber: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      await linking.open(`tel:${toDialled(phoneNumber)}`);
    } catch {
      // A tablet can't call, but the number can be typed into a phone.
      dispatch(setErrorSettings(phoneNumber));
    }
  };

const latestCall = createLatest();

/**
 * Calls the employee of a row in the manager's lists; rows don't have the number. `isWanted` tells whether the
 * person still is where the call was asked for. Never rejects.
 */
export const callEmployee =
  (shift: AttendanceShift, isWanted: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isLatest = latestCall.ask();
    const details = await dispatch(load(getAttendanceDetails(shift))).catch(() => null);
    if (!details || !isLatest() || !isWanted()) {
      return;
    }
    const phoneNumber = getPhoneNumber(details);
    if (phoneNumber) {
      await dispatch(dial(phoneNumber));
    } else {
      dispatch(setErrorSettings(fill(screenTexts.Attendance.msg_NoPhoneNumber, shift.EmployeeName)));
    }
  };
