/*
 * Gives attendance tests a ready-made shift and a signed-in user in the shared store.
 */
import '@/slices';

import { AttendanceResponseStatus } from '@/core/codes';
import type { AttendanceShift } from '@/core/state/attendance';
import { store } from '@/core/store';

/**
 * `changes` comes last and so wins. Keys derive from the name: equal names give equal keys.
 */
export const shift = (name: string, changes: Partial<AttendanceShift> = {}): AttendanceShift => ({
  Status: AttendanceResponseStatus.working,
  EmployeeGuidKey: `key of ${name}`,
  EmployeeName: name,
  EmployeeCode: 'H-1',
  HasAvatar: false,
  RosterItemGuidKey: `roster of ${name}`,
  ...changes,
});

/** A manager of a company with all features. */
export function enterCompany() {
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  const { userReducer, accessLevelPermissionsReducer: rights } = store.getState();
  // Written in place without an action, so subscribers aren't notified; call it before rendering.
  Object.assign(userReducer, {
    sessionToken: 'token',
    guidKey: 'key of Mia',
    UIRefreshSupported: true,
    attendanceShiftOffersSupported: true,
  });
  Object.assign(rights, { canSendOffer: true });
}
