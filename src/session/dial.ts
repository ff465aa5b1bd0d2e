import { setErrorSettings } from '@/core/alert';
import type { AttendanceShiftDetails } from '@/core/state/attendance';
import type { AppThunk } from '@/core/store';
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
